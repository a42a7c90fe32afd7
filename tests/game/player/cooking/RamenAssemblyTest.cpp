/*
 * Tests how noodles and soup become a ramen. Building a RamenAssembly takes or buys both parts,
 * Strike() and AddMatchBonus() raise its values, Complete() enters it in the book, the log and the
 * records, and Finish() lets a clerk change it once more. Mix() of the assembly does the strikes
 * and the bonus in one go. The tests replace the tables of the game, so the formulas, the match,
 * the skill and the words for names are known beforehand.
 */
#include <set>

#include "game/data/ClerkModel.h"
#include "game/data/Compati.h"
#include "game/data/RankWords.h"
#include "game/drawing/LibMath.h"
#include "game/player/cooking/RamenAssembly.h"
#include "runtime/compat/JString.h"
#include "tests/game/company/recipes/TestRecipes.h"

namespace brothwick {
namespace {

using data::FinishSkill;
using data::RamenCalc;

// Chance moves nothing that is worth a single point, so each property of the noodles adds exactly
// one to the value of its place.
class RamenAssemblyTest : public RecipesTest {
 protected:
  RamenAssemblyTest() {
    Lib::SetSeed(1);
    SetFormulas(u"1|0,1 1|1,1 1|2,1 0 1|3,1");
    data::FillTable(game_.clerkList_, {u"0 店番 30 31 32 0 -1 -1 0 0 3 500 40 30 40 100 500 0 -1"});
    data::FillTable(game_.ramenNameList_,
                    {u"0 9|濃|濃|濃|濃|濃|濃|濃|濃|濃", u"1 9|香|香|香|香|香|香|香|香|香",
                     u"2 9|大|大|大|大|大|大|大|大|大", u"3 9|光|光|光|光|光|光|光|光|光"});
  }

  // All eight rows are alike, so it doesn't matter which value of the soup strikes. Each list
  // belongs to a property of the noodles and starts with its number of gains: 1|0,1 gives the
  // first value a single point, and 0 gives nothing.
  void SetFormulas(StringView lists) {
    const String line = u"0 " + String(lists);
    data::FillTable(game_.ramenCalcList_, {line, line, line, line, line, line, line, line});
  }

  // From 0 to 3.
  void SetMatch(int match) {
    // One row makes a match of 1 or 2, depending on its last number; the best match takes two
    // rows. The old rows have to go, or an earlier case would still count.
    auto& rows = game_.compatiList_;
    switch (match) {
      case 0: return data::FillTable(rows, {});
      case 1: return data::FillTable(rows, {u"0 0 2 1 3"});
      case 2: return data::FillTable(rows, {u"0 0 2 1 4"});
      default: return data::FillTable(rows, {u"0 0 2 1 4", u"1 2 1 1 4"});
    }
  }

  // Only builds the assembly from a packet of each kind: nothing has been struck yet, and all
  // values are 0. The packets are already used up or paid for, though.
  RamenAssembly Mix() {
    return {MakeRef<NoodlesRecipe>(NoodlesRecipe::Open(*game_.instandNoodlesList_[0])),
            MakeRef<SoupRecipe>(SoupRecipe::Open(*game_.instantSoupList_[0]))};
  }

  Player& player_ = *game_.player_;
};

// The strikes bring each value to 8. The bonus then adds 2 to one value more than the match says,
// each time another one, so a match of 2 leaves 8, 10, 10 and 10.
TEST_F(RamenAssemblyTest, CountsEveryPoint) {
  struct {
    int match;
    std::array<int, PARAM_END> params;  // the least one first
    // A bonus earns a fifth of its sum, cut to a whole number: 3 x 2 / 5 is 1, but 2 x 2 / 5 is 0.
    // Single points from the strikes earn nothing.
    int exp;
  } cases[] = {
      {0, {8, 8, 8, 10}, 0},
      {1, {8, 8, 10, 10}, 0},
      {2, {8, 10, 10, 10}, 1},
      {3, {10, 10, 10, 10}, 1},
  };
  for (const auto& c : cases) {
    SetMatch(c.match);
    RamenAssembly assembly = Mix();
    const RamenAssembly::Mixture mixture = assembly.Mix();
    EXPECT_EQ(mixture.bonus.Size(), c.match + 1);
    std::array<int, PARAM_END> told{};
    const auto count = [&](const Vector<RamenAssembly::Gain>& gains) {
      for (const auto& [param, amount] : gains) told[param] += amount;
    };
    for (const auto& strikes : mixture.strikes) std::ranges::for_each(strikes, count);
    count(mixture.bonus);
    // Chance picks the values that get the bonus, so they are sorted before they are compared with
    // the case.
    std::array params = assembly.GetRamen()->param_;
    EXPECT_EQ(params, told) << "a window shows nothing else";
    std::ranges::sort(params);
    EXPECT_EQ(params, c.params) << c.match;
    EXPECT_EQ(assembly.GetExp(), c.exp) << c.match;
  }
}

TEST_F(RamenAssemblyTest, AGoodMatchRaisesMoreAndHigher) {
  struct {
    // The bonus is 5 percent of the value, and 5 more for each step of the match, give or take a
    // fifth: 100 points at a match of 1 give 10, so 8 to 12. It is held at 200 before chance moves
    // it, which is why 9999 gives 160 to 240 at any match.
    int match, worth, least, most;
  } cases[] = {{0, 100, 4, 6},   {1, 100, 8, 12},     {2, 100, 12, 18},
               {3, 100, 16, 24}, {0, 9999, 160, 240}, {3, 9999, 160, 240}};
  for (const auto& c : cases) {
    SetMatch(c.match);
    // A hundred strikes of one point make 100; with 20000 the first one already reaches the limit
    // of 9999.
    SetFormulas(c.worth == 100 ? u"4|0,1|1,1|2,1|3,1 0 0 0 0"
                               : u"4|0,20000|1,20000|2,20000|3,20000 0 0 0 0");
    int least = 9999, most = 0;
    for (int i = 0; i < 300; i++) {
      RamenAssembly assembly = Mix();
      for (int n = 0; n < 100; n++) assembly.Strike(PARAM_SALT, RamenCalc::NOODLES_FLAVOR);
      ASSERT_EQ(assembly.GetRamen()->param_[PARAM_VOLUME], c.worth);
      const Vector<RamenAssembly::Gain> gains = assembly.AddMatchBonus();
      ASSERT_EQ(gains.Size(), c.match + 1);
      for (const RamenAssembly::Gain& gain : gains) {
        least = std::min(least, gain.amount);
        most = std::max(most, gain.amount);
      }
    }
    EXPECT_EQ(std::pair(least, most), std::pair(c.least, c.most)) << c.match << " of " << c.worth;
  }
}

// The noodles sell for 150 and cost 40, the soup for 250 and 60. Whoever cooks is as able as it
// takes.
TEST_F(RamenAssemblyTest, AClerkGivesTheLastTouch) {
  struct {
    FinishSkill::Type type;
    // The effect is a percentage, moved by up to a fifth: 10 percent of the price of 150 + 250 =
    // 400 is 40, so 32 to 48. A change is never smaller than 5, so 4 percent of 100 always gives
    // 5.
    int effect, least, most;  // of what it is worth
    RamenParam param;         // PARAM_END: it moves a main value
  } cases[] = {
      {FinishSkill::TYPE_DEPTH_UP, 30, 24, 36, PARAM_DEPTH},
      {FinishSkill::TYPE_FLAVOR, 4, 5, 5, PARAM_FLAVOR},
      {FinishSkill::TYPE_VOLUME_UP, 10, 8, 12, PARAM_VOLUME},
      {FinishSkill::TYPE_VOLUME_DOWN, 50, -60, -40, PARAM_VOLUME},
      {FinishSkill::TYPE_CHARISMA, 10, 8, 12, PARAM_CHARISMA},
      {FinishSkill::TYPE_DIFFICULT, 10, 8, 12, PARAM_END},
      {FinishSkill::TYPE_SALE_PRICE_UP, 10, 32, 48, PARAM_END},
      {FinishSkill::TYPE_SALE_PRICE_DOWN, 5, 16, 24, PARAM_END},
      {FinishSkill::TYPE_MAIN_FLAVOR, 10, 8, 12, PARAM_END},
      {FinishSkill::TYPE_CHARM_UP, 10, 8, 12, PARAM_END},
      {FinishSkill::TYPE_COST_PRICE_DOWN, 20, 16, 24, PARAM_END},
  };
  const Clerk& clerk = game_.clerkList_[0]->clerk_;
  for (const auto& c : cases) {
    const String line =
        u"0 技 " + JString::ValueOf(c.type) + u" " + JString::ValueOf(c.effect) + u" 1 500 よい";
    data::FillTable(game_.finishSkillList_, {line});
    int least = 9999, most = -9999;
    for (int i = 0; i < 300; i++) {
      RamenAssembly assembly = Mix();
      // This raises the volume alone, to 100. That depth and charisma gain as well shows that the
      // share isn't taken from the value that is moved.
      for (int n = 0; n < 100; n++) assembly.Strike(PARAM_SALT, RamenCalc::NOODLES_WATER);
      assembly.Complete();
      // It has to be asked before Finish(), which changes the ramen it is reckoned from.
      const int expected = RamenAssembly::GetExpectedTouch(*assembly.GetRamen(), clerk);
      const std::array before = assembly.GetRamen()->param_;
      const Vector<RamenAssembly::Gain> gains = assembly.Finish(clerk);
      const RamenRecipe& ramen = *assembly.GetRamen();
      const bool isMain = c.param == PARAM_END;
      ASSERT_EQ(gains.Size(), isMain ? 0 : 1) << c.type;
      // Main values aren't told as gains; their change is kept by the type of the skill.
      const int change =
          isMain ? ramen.finishEffect_[c.type] : ramen.param_[c.param] - before[c.param];
      // The strikes came one point at a time and earned nothing, so all experience is from the
      // touch. A loss earns none.
      ASSERT_EQ(assembly.GetExp(), isMain ? 0 : std::max(change, 0) / 5) << c.type;
      least = std::min(least, change);
      most = std::max(most, change);
      // The forecast is the middle of the range, without chance: 24 and 36 make 30. Only its size
      // is compared, not its sign.
      ASSERT_EQ(std::abs(expected), std::max(std::abs(c.least + c.most) / 2, 5)) << c.type;
    }
    EXPECT_EQ(std::pair(least, most), std::pair(c.least, c.most)) << c.type;
  }
}

TEST_F(RamenAssemblyTest, TeachesTheCompany) {
  // The first time these two meet brings research points of its own. That has to be over before
  // the points are read below.
  Mix();
  SetFormulas(u"1|0,100 1|1,20000 0 0 0");
  const int before = player_.GetResearchPoint();
  player_.managementRank_ = 90;
  const int64_t missing = player_.GetManagementNextExp();
  RamenAssembly assembly = Mix();
  const int depth = assembly.Strike(PARAM_SALT, RamenCalc::NOODLES_FLAVOR)[0].amount;
  // A value brings research points when it passes certain marks.
  EXPECT_EQ(player_.GetResearchPoint(), before + 2) << "30 and 80 of " << depth;
  const int flavor = assembly.Strike(PARAM_SALT, RamenCalc::NOODLES_TEXTURE)[0].amount;
  EXPECT_EQ(player_.GetResearchPoint(), before + 10);
  EXPECT_EQ(assembly.GetExp(), depth / 5 + flavor / 5);
  EXPECT_EQ(player_.GetManagementNextExp(), missing - assembly.GetExp()) << "It counts at once";
  // The flavor is at 9999 already, so a further strike passes no mark and brings no points.
  assembly.Strike(PARAM_SALT, RamenCalc::NOODLES_TEXTURE);
  EXPECT_EQ(player_.GetResearchPoint(), before + 10);
  EXPECT_EQ(assembly.GetRamen()->param_, (std::array{depth, 9999, 0, 0}));
}

TEST_F(RamenAssemblyTest, TakesWhatItIsMadeOf) {
  const int64_t money = player_.GetMoney();
  const int points = player_.GetResearchPoint();
  data::InstantNoodles& packet = *game_.instandNoodlesList_[0];
  // With one packet in stock the first bowl uses it up, and the second has to buy noodles as well
  // as soup: 50 the first time, then 100.
  packet.SetNum(1);
  Mix();
  EXPECT_EQ(packet.GetNum(), 0);
  EXPECT_EQ(player_.GetMoney(), money - 50) << "only the soup had to be bought";
  EXPECT_EQ(player_.GetResearchPoint(), points + 5) << "nobody knew how they go together";
  Mix();
  EXPECT_EQ(packet.GetNum(), 0);
  EXPECT_EQ(player_.GetMoney(), money - 150);
  EXPECT_EQ(player_.GetResearchPoint(), points + 5);

  const Ref<NoodlesRecipe> noodles = MakeRef<NoodlesRecipe>();
  const Ref<SoupRecipe> soup = MakeRef<SoupRecipe>();
  player_.noodlesRecipes_ = {MakeRef<NoodlesRecipe>(), noodles};
  player_.soupRecipe_ = {soup, MakeRef<SoupRecipe>()};
  // The constructor alone takes the recipes out of the book. Home-made parts cost nothing here,
  // and the others stay.
  RamenAssembly(noodles, soup);
  EXPECT_EQ(player_.GetMoney(), money - 150);
  EXPECT_EQ(player_.noodlesRecipes_.Size(), 1);
  EXPECT_FALSE(player_.noodlesRecipes_.Contains(noodles));
  EXPECT_FALSE(player_.soupRecipe_.Contains(soup));
}

TEST_F(RamenAssemblyTest, TheCompanyRemembersTheLastFifty) {
  for (int i = 0; i < 51; i++) {
    RamenAssembly assembly = Mix();
    // Round i makes a depth of i, so the record that it finds is from the round before, i - 1. The
    // old records must not yet include the new ramen.
    EXPECT_EQ(assembly.GetOldRecords()[PARAM_DEPTH], std::max(i - 1, 0));
    for (int n = 0; n < i; n++) assembly.Strike(PARAM_SALT, RamenCalc::NOODLES_FLAVOR);
    assembly.Complete();
    EXPECT_EQ(player_.logRamenRecipe_.LastElement()->GetName(), assembly.GetRamen()->GetName());
    EXPECT_EQ(player_.ramenRecipe_.LastElement(), assembly.GetRamen());
  }
  EXPECT_EQ(player_.logRamenRecipe_.Size(), 50);
  // The first ramen, with a depth of 0, has left the log. The book still has all 51.
  EXPECT_EQ(player_.logRamenRecipe_[0]->param_[PARAM_DEPTH], 1);
  EXPECT_EQ(player_.newRecordParam_.ramen[PARAM_DEPTH], 50);
  EXPECT_EQ(player_.count_[COUNT_CREATE_RAMEN], 51);
  EXPECT_EQ(player_.ramenRecipe_.Size(), 51);
}

// Two of four words, in either order, say all that these can be called.
TEST_F(RamenAssemblyTest, NoTwoAreCalledTheSameWhileThereAreWords) {
  // Four words in ordered pairs make 4 x 3 = 12 names. Only 29 ramen are cooked, so the log of
  // fifty hasn't dropped a name.
  std::set<String> names;
  const auto cook = [&] {
    RamenAssembly assembly = Mix();
    assembly.Complete();
    names.insert(assembly.GetRamen()->GetName());
  };
  for (int i = 0; i < 8; i++) cook();
  EXPECT_EQ(names.size(), 8);
  player_.ramenRecipe_.RemoveAllElements();  // the log knows them, too
  cook();
  EXPECT_EQ(names.size(), 9);
  for (int i = 0; i < 20; i++) cook();
  // Once all names are taken they may come again, but cooking still has to end.
  EXPECT_LE(names.size(), 12);
}

// The book, the log and the records know the ramen before its last touch, and follow it.
TEST_F(RamenAssemblyTest, TheLastTouchIsRememberedToo) {
  data::FillTable(game_.finishSkillList_, {u"0 技 3 50 1 500 よい"});
  RamenAssembly assembly = Mix();
  for (int n = 0; n < 100; n++) assembly.Strike(PARAM_SALT, RamenCalc::NOODLES_WATER);
  assembly.Complete();
  EXPECT_EQ(player_.newRecordParam_.ramen[PARAM_VOLUME], 100);
  const int loss = assembly.Finish(game_.clerkList_[0]->clerk_)[0].amount;
  EXPECT_LT(loss, 0);
  EXPECT_EQ(player_.logRamenRecipe_.LastElement()->param_[PARAM_VOLUME], 100 + loss);
  // The record goes down with the ramen that set it, instead of keeping the 100 from before the
  // touch.
  EXPECT_EQ(player_.newRecordParam_.ramen[PARAM_VOLUME], 100 + loss);
  EXPECT_EQ(player_.logRamenRecipe_.LastElement()->GetName(), player_.ramenRecipe_[0]->GetName());
  // Finish() changes the ramen that is already counted and doesn't count another.
  EXPECT_EQ(player_.count_[COUNT_CREATE_RAMEN], 1);
}

}  // namespace
}  // namespace brothwick
