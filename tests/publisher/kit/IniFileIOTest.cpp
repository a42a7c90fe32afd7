/*
 * Checks the reader and writer of ini files: what it takes from untidy text, what it refuses to
 * write, and that a written file reads back the same. Sections, keys and values all come out in
 * lower case.
 */
#include <gtest/gtest.h>

#include "host/Files.h"
#include "publisher/kit/IniFileIO.h"
#include "runtime/util/Exception.h"
#include "tests/AssetHost.h"

namespace brothwick {
namespace {

TEST(IniFileIOTest, ReadsWhatMakesSense) {
  IniFileIO settings;
  // The first "name" wins over the second. A line with two equals signs is dropped, and "x=[y]"
  // opens the section y, which is why ratio is found there and not under main. The second [main]
  // adds to the first.
  settings.OpenBuffer(AsBytes(
      "\xEF\xBB\xBF top = 1\r\n[Main]\nName = Big Bowl \nName=2\nempty=\na=b=c\n; note\nx=[y]\n"
      "ratio=1.5\n[main]\nYes=TRUE\n"));
  const struct {
    StringView section, key;
    std::optional<String> text;
  } cases[] = {
      {u"", u"top", u"1"},      {u"MAIN", u"NAME", u"big bowl"},
      {u"main", u"empty", u""}, {u"main", u"a", {}},
      {u"main", u"x", {}},      {u"y", u"ratio", u"1.5"},
      {u"main", u"ratio", {}},  {u"main", u"yes", u"true"},
      {u"no", u"name", {}},
  };
  for (const auto& [section, key, text] : cases) {
    EXPECT_EQ(settings.ReadString(section, key), text) << ToUtf8(key);
  }
  EXPECT_TRUE(settings.ReadBool(u"main", u"yes"));
  EXPECT_FALSE(settings.ReadBool(u"main", u"name"));
  EXPECT_EQ(settings.ReadInt(u"", u"top"), 1);
  // 1.5 is no whole number, and -1 is the answer then.
  EXPECT_EQ(settings.ReadInt(u"y", u"ratio"), -1);
  EXPECT_EQ(settings.ReadFloat(u"y", u"ratio"), 1.5);
}

TEST(IniFileIOTest, WhatItWritesComesBack) {
  AssetHost host;
  const std::string path = host.GetFiles().GetDataFolder() + "/Config/soup";
  IniFileIO settings;
  settings.Write(u"S1", u"A", u"1");
  settings.Write(u"S2", u"B", u"Salt");
  settings.Write(u"S1", u"C", u"");
  settings.Write(u"S1", u"a", u"2");
  // Each of these would read back as something else, such as "[b]" as a section or "a=" as a key
  // with another value.
  const struct {
    StringView section, key, value;
  } cases[] = {{u"", u"a", u"1"},   {u"s]", u"a", u"1"},  {u"s", u"a=", u"1"},
               {u"s", u" a", u"1"}, {u"s", u"a", u"[b]"}, {u"s", u"a", u"1\n[t]"}};
  for (const auto& [section, key, value] : cases) {
    EXPECT_THROW(settings.Write(section, key, value), ArgumentException) << ToUtf8(value);
  }
  settings.CreateFile(path);
  const auto bytes = host.GetFiles().Read(path);
  // The later "a" has not replaced the 1.
  EXPECT_EQ(std::string(bytes->begin(), bytes->end()), "[s1]\na=1\nc=\n[s2]\nb=salt\n");
  IniFileIO again;
  EXPECT_FALSE(again.OpenFile(path + "2"));
  EXPECT_TRUE(again.OpenFile(path));
  EXPECT_EQ(again.ReadString(u"S2", u"B"), u"salt");
}

TEST(IniFileIOTest, KnowsTheVersion) {
  AssetHost host;
  EXPECT_FALSE(LoadVersionSetting());
  host.assets.files["GameSetting/Version"] = "[Version]\nVersion=1.2.3B";
  EXPECT_EQ(LoadVersionSetting(), u"1.2.3b");
}

}  // namespace
}  // namespace brothwick
