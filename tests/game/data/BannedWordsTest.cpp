/*
 * Checks the word filter for names in three ways: the built-in list through FindFault, masking
 * through Mask, and odd lists through IsIn. FindFault needs no list from the caller and answers
 * with an empty text for a harmless name. The other tests pass their own list, in which 、 ends a
 * word and _ marks an edge where the word must not go on.
 */
#include <gtest/gtest.h>

#include "game/data/BannedWords.h"
#include "runtime/util/StringUtil.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(BannedWordsTest, RefusesWhatHurtsAndNothingElse) {
  const TestHost host;
  constexpr StringView kHurtful[] = {
      u"Shit Ramen",    u"SHIT!",          u"ｆｕｃｋ",     u"MotherFuckers",  u"Ramen for bitches",
      u"Nigger Noodle", u"slutスープ",     u"うんこ屋",     u"ウンコラーメン", u"ｳﾝｺ味",
      u"麺屋ちんこ",    u"死ねラーメン",   u"みんな死ね！", u"セックス軒",     u"ｷﾝﾀﾏ",
      u"強姦魔の店",    u"気違いラーメン", u"BigAsshole",   u"集団強姦",       u"お前死ね"};
  for (const StringView name : kHurtful) {
    EXPECT_NE(BannedWords::FindFault(name), u"") << ToUtf8(name);
  }
  // These names contain a banned piece within a longer word, or look or sound close to one. They
  // guard against a filter that simply searches for substrings.
  constexpr StringView kHarmless =
      u"Scunthorpe, Penistone Broth, Slutsk, Essex, エセックス, Bitchu Ramen, Shitamachi, "
      u"Yamashita, Fukushima, Shitake Soup, Cumin & Spice, Saltwater Prawn, Cocktail Shrimp, "
      u"Rape Blossom, 金卵ラーメン, きんたまごラーメン, くりとりすーぷ, にぼしねぎ, "
      u"必死ねぎラーメン, 特売春キャベツ, 羽毛唐揚げ, ヌードル, かいうんこんぶ, "
      u"さんまんこってり, チンチン, こんぶすーぷ, 支那そば, 朝鮮人参スープ, Snigger, "
      u"Jap Chae, Miyeok Gook, Kike, Grape Analysis, Japan, パチンコ, シネマ軒, 雰囲気違い, "
      u"ちびっこ, うんちく, 放射精度";
  for (const String& name : StringUtil::Split(kHarmless, u",")) {
    EXPECT_EQ(BannedWords::FindFault(name), u"") << ToUtf8(name);
  }
}

TEST(BannedWordsTest, MasksThemLetterByLetter) {
  const BannedWords words(u"fuck、_slut_、_ぎゃー、_死ね_、");
  // A star replaces one UTF-16 unit, not one visible letter. The half-width ｷﾞｬｰ has four units
  // because its voice mark stands alone, and the four bold letters take two units each, which
  // makes eight stars.
  const struct {
    StringView name, masked;
  } cases[] = {
      {u"MotherFuckers", u"Mother****ers"},
      {u"Slut ｓｌｕｔ Slutsk", u"**** **** Slutsk"},
      {u"ｷﾞｬｰ味", u"****味"},
      {u"ギャー死ね!", u"*****!"},
      {u"にぼしねぎ_", u"にぼしねぎ_"},
      {u"𝐟𝐮𝐜𝐤", u"********"},
      {u"", u""},
  };
  for (const auto& [name, masked] : cases) {
    EXPECT_EQ(words.Mask(name), masked) << ToUtf8(name);
  }
}

TEST(BannedWordsTest, AListMayBeAnything) {
  // Blank entries and a lone _ must not become words, because an empty word would be found in any
  // name.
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
