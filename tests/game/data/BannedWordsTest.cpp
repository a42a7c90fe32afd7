#include <gtest/gtest.h>

#include "game/data/BannedWords.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(BannedWordsTest, RefusesWhatHurtsAndNothingElse) {
  const TestHost host;
  constexpr StringView kHurtful[] = {
      u"Shit Ramen",    u"SHIT!",          u"ｆｕｃｋ",     u"MotherFuckers",  u"Ramen for bitches",
      u"Nigger Noodle", u"slutスープ",     u"うんこ屋",     u"ウンコラーメン", u"ｳﾝｺ味",
      u"麺屋ちんこ",    u"死ねラーメン",   u"みんな死ね！", u"セックス軒",     u"ｷﾝﾀﾏ",
      u"強姦魔の店",    u"気違いラーメン",
  };
  for (const StringView name : kHurtful) {
    EXPECT_NE(BannedWords::FindFault(name), u"") << ToUtf8(name);
  }
  constexpr StringView kHarmless[] = {
      u"Scunthorpe",
      u"Penistone Broth",
      u"Slutsk",
      u"Essex",
      u"エセックス",
      u"Bitchu Ramen",
      u"Shitamachi",
      u"Yamashita",
      u"Fukushima",
      u"Shitake Soup",
      u"Cumin & Spice",
      u"Saltwater Prawn",
      u"Cocktail Shrimp",
      u"Rape Blossom",
      u"金卵ラーメン",
      u"きんたまごラーメン",
      u"くりとりすーぷ",
      u"にぼしねぎ",
      u"必死ねぎラーメン",
      u"特売春キャベツ",
      u"羽毛唐揚げ",
      u"ヌードル",
      u"かいうんこんぶ",
      u"さんまんこってり",
      u"チンチン",
      u"こんぶすーぷ",
      u"支那そば",
      u"朝鮮人参スープ",
      u"Snigger",
      u"Grape Analysis",
      u"Japan",
      u"パチンコ",
      u"シネマ軒",
      u"雰囲気違い",
      u"ちびっこ",
      u"うんちく",
      u"放射精度",
      u"",
  };
  for (const StringView name : kHarmless) {
    EXPECT_EQ(BannedWords::FindFault(name), u"") << ToUtf8(name);
  }
}

TEST(BannedWordsTest, AListMayBeAnything) {
  const struct {
    StringView list, name;
    bool isIn;
  } cases[] = {
      {u"", u"a", false},           {u"、 、_、", u"a b", false},
      {u"ab、cd、", u"xcdx", true}, {u"ab、cd\n", u"cd", false},  // only the separator ends a word
      {u"893、", u"店893", true},
  };
  for (const auto& [list, name, isIn] : cases) {
    EXPECT_EQ(BannedWords(list).IsIn(name), isIn) << ToUtf8(list);
  }
}

}  // namespace
}  // namespace brothwick
