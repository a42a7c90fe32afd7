/*
 * Covers reading and writing of ini settings and the small settings files packed with the program.
 * IniFileIO lowers the case of sections, keys and values, so lookups ignore case and text comes
 * back in small letters. Writing refuses whatever would read back differently, which keeps a file
 * and its settings in step. Absent values are told apart from empty ones.
 */
#include <gtest/gtest.h>

#include "host/Files.h"
#include "kit/publisher/IniFileIO.h"
#include "kit/publisher/PackagedSettings.h"
#include "runtime/util/Exception.h"
#include "tests/AssetHost.h"

namespace brothwick {
namespace {

TEST(IniFileIOTest, ReadsWhatMakesSense) {
  IniFileIO settings;
  // The byte order mark is skipped, and top lands in the nameless section before the first header.
  // The first Name wins over the second, a line with two equals signs is dropped, and a second
  // [main] continues the first. The line x=[y] counts as a header, which is why ratio belongs to
  // y.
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
  // Text other than true reads as false rather than failing.
  EXPECT_FALSE(settings.ReadBool(u"main", u"name"));
  EXPECT_EQ(settings.ReadInt(u"", u"top"), 1);
  // A fraction is not an integer, and -1 stands for a value that can't be read.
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
  settings.WriteBool(u"S3", u"bool", true);
  settings.WriteInt(u"S3", u"int", -7);
  settings.WriteFloat(u"S3", u"real", 1.5);
  // Each of these would come back changed: a bracketed value would open a section, a line break
  // would start a new line, and a second equals sign would spoil the key.
  const struct {
    StringView section, key, value;
  } cases[] = {{u"", u"a", u"1"},   {u"s]", u"a", u"1"},  {u"s", u"a=", u"1"},
               {u"s", u" a", u"1"}, {u"s", u"a", u"[b]"}, {u"s", u"a", u"1\n[t]"}};
  for (const auto& [section, key, value] : cases) {
    EXPECT_THROW(settings.Write(section, key, value), ArgumentException) << ToUtf8(value);
  }
  settings.CreateFile(path);
  const auto bytes = host.GetFiles().Read(path);
  // Sections and keys keep the order of their first writing. The second write to a leaves the 1 in
  // place, as the first Name does when reading.
  EXPECT_EQ(std::string(bytes->begin(), bytes->end()),
            "[s1]\na=1\nc=\n[s2]\nb=salt\n[s3]\nbool=true\nint=-7\nreal=1.5\n");
  IniFileIO again;
  EXPECT_FALSE(again.OpenFile(path + "2"));
  EXPECT_TRUE(again.OpenFile(path));
  EXPECT_EQ(again.ReadString(u"S2", u"B"), u"salt");
}

TEST(PackagedSettingsTest, SayWhatTheProgramIs) {
  AssetHost host;
  const struct {
    std::optional<String> (*read)();
    const char *file, *content;
    StringView said;
  } cases[] = {
      {PackagedSettings::LoadVersionSetting, "GameSetting/Version", "[Version]\nVersion=1.2.3B",
       u"1.2.3b"},
      {PackagedSettings::ReadSettingInResFolder, "GameSetting/Setting.txt", "https://s/\r\nmore",
       u"https://s/"},
      {PackagedSettings::ReadSettingInResFolder, "GameSetting/Setting.txt", "", u""},
      {PackagedSettings::ReadSDKPlatform, "SDKPlatform", "noodles", u"noodles"},
  };
  for (const auto& [read, file, content, said] : cases) {
    // Emptying the assets first lets each reader meet a missing file, which gives no value. The
    // empty Setting.txt gives an empty text instead, and of several lines only the first is
    // returned, without its carriage return.
    host.assets.files.clear();
    EXPECT_EQ(read(), std::nullopt) << file;
    host.assets.files[file] = content;
    EXPECT_EQ(read(), said) << file;
  }
}

}  // namespace
}  // namespace brothwick
