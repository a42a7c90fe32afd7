/*
 * Gives pieces of one item to a clerk and checks what he gains, what that adds to his salary and
 * how many pieces leave the stock. The fixture fills the clerk table with two rows and the item
 * table with one. Clerks are copied from their rows, so what one case does to a clerk doesn't
 * reach the next, but the item is shared and its stock is set anew before use. Luck depends on the
 * seed, so the tests search seeds or count over a range of them.
 */
#include <gtest/gtest.h>

#include "game/data/ClerkModel.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibMath.h"
#include "game/player/ClerkItems.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick {
namespace {

// A piece adds four to cooking and one to the stamina, up to 20 of each.
class ClerkItemsTest : public testing::Test {
 protected:
  static constexpr int kStock = 50;

  ClerkItemsTest() {
    data::FillTable(game_.clerkList_, {u"0 店番 30 31 32 0 -1 -1 0 0 3 500 40 30 40 100 500 0 -1",
                                       u"1 助っ人 30 31 32 2 0 1 0 0 3 500 40 30 40 100 500 0 -1"});
    data::FillTable(
        game_.itemList_,
        {u"0 手ぬぐい 0 0 50 1 0 0 600 0 -1 -1 20 4 2 4 4 2 0 0 2 0 0 2 1 1 0 0 0 0 x"});
  }

  data::ItemData& GetItem() { return *game_.itemList_[0]; }

  // The first time that luck is with him, or not.
  ClerkItemGain Use(int pieces, bool isGreat, Clerk& clerk) {
    // Tries seeds from 0 upwards until the luck is as asked. Each try restores the stock and works
    // on a copy of the clerk, so a wrong roll leaves no trace. The loop has no other end: don't
    // ask for a great result that can't occur, such as one that ends at a limit.
    data::ItemData& item = GetItem();
    for (int seed = 0;; seed++) {
      Lib::SetSeed(seed);
      // Adding the difference brings the stock back to 50: after three pieces were used it is 47,
      // and 3 are added.
      item.Add(kStock - item.GetNum());
      Clerk better = clerk;
      const ClerkItemGain gain = UseClerkItem(item, pieces, better);
      if (gain.isGreat != isGreat) continue;
      clerk = better;
      return gain;
    }
  }

  // Declared before game_, so the host is constructed before AppData::GetInstance() is called.
  TestHost host_;
  AppData& game_ = AppData::GetInstance();
};

TEST_F(ClerkItemsTest, MakeAClerkBetterUpToTheirLimitAndAreUsedNoFurther) {
  enum { kClerk, kWorker };
  struct Case {
    StringView name;
    int clerk, cooking, stamina;  // what items have done for him before
    int pieces;
    bool isGreat;
    int moreCooking, moreStamina, used;
  };
  // From 18, cooking takes 2 more, but three pieces are used because stamina still rises. With
  // stamina at 15, the fifth of 99 pieces reaches 20 and the rest stay in stock. A worker's limit
  // is 10: three pieces give him 4 + 4 + 2 cooking, and stamina goes from 8 to 10. A value already
  // above the limit, like 25, isn't lowered.
  constexpr Case kCases[] = {
      {u"every piece counts", kClerk, 0, 0, 3, false, 12, 3, 3},
      {u"a lucky one three times", kClerk, 0, 0, 1, true, 12, 3, 1},
      {u"up to the limit", kClerk, 18, 0, 3, false, 2, 3, 3},
      {u"not beyond it", kClerk, 20, 25, 3, false, 0, 0, 0},
      {u"half as far for a worker", kWorker, 0, 8, 3, false, 10, 2, 3},
      {u"as long as they help at all", kClerk, 18, 15, 99, false, 2, 5, 5},
  };
  for (const Case& use : kCases) {
    SCOPED_TRACE(ToUtf8(use.name));
    Clerk clerk(*game_.clerkList_[use.clerk]);
    clerk.addParam_[PARAM_COOK] = use.cooking;
    clerk.addPhysical_ = use.stamina;
    const int salary = clerk.salary_;
    const ClerkParams more{use.moreCooking, 0, 0, use.moreStamina};
    const ClerkItemForecast forecast = ForeseeClerkItem(GetItem(), use.pieces, clerk);
    // A plain use has to match the lower end of the forecast, a great one the upper end.
    EXPECT_EQ((use.isGreat ? forecast.most : forecast.least).params, more);
    EXPECT_EQ(Use(use.pieces, use.isGreat, clerk).params, more);
    EXPECT_EQ(clerk.addParam_[PARAM_COOK], use.cooking + use.moreCooking);
    EXPECT_EQ(clerk.addPhysical_, use.stamina + use.moreStamina);
    // A point gained in either value raises the salary by 5, so 12 cooking and 3 stamina cost 75
    // more.
    EXPECT_EQ(clerk.salary_, salary + 5 * (use.moreCooking + use.moreStamina));
    EXPECT_EQ(GetItem().GetNum(), kStock - use.used);
  }
}

TEST_F(ClerkItemsTest, NoMoreAreUsedThanThereAre) {
  Clerk clerk(*game_.clerkList_[0]);
  GetItem().SetNum(2);
  // Two pieces give 2 * 4 = 8 without luck, and a lucky use may give more, hence no exact value.
  EXPECT_GE(UseClerkItem(GetItem(), 99, clerk).params[PARAM_COOK], 8);
  EXPECT_EQ(GetItem().GetNum(), 0);
}

// One that is at its limit already takes nothing from the others.
TEST_F(ClerkItemsTest, NothingIsGreatThatEndsAtALimit) {
  // At 19 a single point fills cooking, so the use ends at a limit and none of the 100 seeds may
  // be great. At 20 cooking has no part in it any more, and stamina, starting from 0, leaves room
  // for luck.
  const auto countGreat = [this](int cooking) {
    int count = 0;
    for (int seed = 0; seed < 100; seed++) {
      GetItem().SetNum(1);
      Lib::SetSeed(seed);
      Clerk clerk(*game_.clerkList_[0]);
      clerk.addParam_[PARAM_COOK] = cooking;
      count += UseClerkItem(GetItem(), 1, clerk).isGreat;
    }
    return count;
  };
  EXPECT_EQ(countGreat(19), 0);
  EXPECT_GT(countGreat(20), 0);
}

}  // namespace
}  // namespace brothwick
