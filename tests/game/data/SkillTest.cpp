/*
 * Builds skills and names from single table lines and checks what they tell the player and how
 * strongly they work. Each line passes through MakeRow, which loads it and starts a new game on
 * the row, and then the getters are asked. The explanations have numbered gaps that are filled
 * with the row's own values.
 */
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "framework/text/TranslationTable.h"
#include "game/data/ClerkSkill.h"
#include "game/data/FinishSkill.h"
#include "game/data/RamenSkill.h"
#include "game/data/RankWords.h"
#include "game/data/StoreEquip.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

TEST(RamenSkillTest, TellsItsValues) {
  TestHost host;
  const auto makeSkill = [](StringView type) {
    // Type 5 puts the 3 and the 8 into both gaps. Type 10 shows the 3 as 30 and leaves <1>
    // standing.
    return MakeRow<RamenSkill>(u"0 匠 1 " + String(type) + u" 3 8 0 99 <0>と<1>");
  };
  EXPECT_EQ(makeSkill(u"5").GetExplain(), u"3と8");
  EXPECT_TRUE(makeSkill(u"5").IsRallyOK());
  EXPECT_EQ(makeSkill(u"10").GetExplain(), u"30と<1>") << "a dash counts in tenths";
  EXPECT_FALSE(makeSkill(u"10").IsRallyOK());
}

// The table of texts knows them with their gaps.
TEST(SkillTest, ExplainsItselfInThePlayersLanguage) {
  TestHost host;
  Config::LANGUAGE = Language::ENGLISH;
  TranslationTable texts;
  texts.Add(u"<0>%早い", u"<0>% faster");
  Language::SetTranslateTable(std::move(texts), {});
  EXPECT_EQ(MakeRow<RamenSkill>(u"0 匠 1 5 3 8 0 99 <0>%早い").GetExplain(), u"3% faster");
  // The clerk's 10 and 5 give 10 + 3 × 5 = 25 for the argument 3.
  EXPECT_EQ(MakeRow<ClerkSkill>(u"0 足 2 1 10 5 <0>%早い").GetExplain(3), u"25% faster");
  EXPECT_EQ(
      MakeRow<StoreEquip>(u"0 棚 3 0 7 -1 -1 0 1 0 5 6 0 0 1 20 100 0 0 0 <0>%早い").GetExplain(),
      u"7% faster");
}

TEST(FinishSkillTest, WorksBestWithAnAbleClerk) {
  TestHost host;
  struct {
    const char* name;
    StringView line;
    int ramen;
    float value;
  } cases[] = {
      {"points", u"0 技 0 30 4 100 0 50 0 よい", 500, 27},
      {"a share of the price", u"0 技 6 20 1 80 よい", 500, 100},
      {"nobody is able", u"0 技 0 30 2 0 40 よい", 500, 0},
      {"nothing counts", u"0 技 0 30 0 よい", 500, 0},
  };
  for (const auto& c : cases) {
    const auto skill = MakeRow<FinishSkill>(c.line);
    // Each wanted ability counts up to its full share: 80 of 100 is 0.8 and 60 of 50 counts as 1,
    // so 30 × 0.9 = 27. Without a wanted ability the value is 0.
    EXPECT_EQ(skill.GetAverageValue(c.ramen, {80, 0, 60, 0}), c.value) << c.name;
    const int drawn = skill.GetValue(c.ramen, {80, 0, 60, 0});
    // The drawn value lies about a fifth around the average, but never under 5: 21 to 32 for 27,
    // and exactly 5 for 0.
    EXPECT_GE(drawn, std::max(5, static_cast<int>(c.value * 0.79f))) << c.name;
    EXPECT_LE(drawn, std::max(5, static_cast<int>(c.value * 1.21f))) << c.name;
  }
}

TEST(RankWordsTest, HasAFewWordsForEachRank) {
  TestHost host;
  // A bar parts the ranks, <br> the words within one rank.
  const auto row = MakeRow<RamenName>(u"0 2|あっさり|ほのか<br>やさしい");
  EXPECT_EQ(row.GetWords(0), (Vector<String>{u"あっさり"}));
  EXPECT_EQ(row.GetWords(1), (Vector<String>{u"ほのか", u"やさしい"}));
}

}  // namespace
}  // namespace brothwick::data
