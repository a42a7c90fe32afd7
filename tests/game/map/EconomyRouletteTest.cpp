/*
 * Feeds ProEconomy with chosen times of night, frame by frame, and checks when an economy comes
 * out of the wheel. The wheel must first be filled shortly after eleven and then be shown for long
 * enough after one.
 */
#include "game/data/Economy.h"
#include "tests/game/SmallCompany.h"

namespace brothwick {
namespace {

class EconomyRouletteTest : public SmallCompany {
 protected:
  EconomyRouletteTest() {
    data::FillTable(game_.economyList_,
                    {u"0 節約 1 0 0 0 3 15 1 1", u"1 給料日 1 1 8 0 50 2 20 1 2",
                     u"2 春風 1 2 3 4 0 50 4 20 1 3", u"3 ブーム 2 0 4 50 19 0 1 4"});
  }

  // So many frames at a time of night.
  void Run(int hour, int minute, int frames) {
    // The clock stands still within a call; only the number of frames grows.
    for (int i = 0; i < frames; i++) {
      player_.economy_.ProEconomy({1, 8, hour * TIME_HOUR + minute * TIME_MINUTE});
    }
  }
};

TEST_F(EconomyRouletteTest, TheWheelIsFilledAtElevenAndStopsAfterOne) {
  constexpr int kShow = 21 + 81;
  player_.EventFlagOn(FLAG_OPEN_ECONOMY_OK);
  Run(23, 10, 1);
  Run(1, 0, kShow + 1);
  EXPECT_FALSE(player_.economy_.GetEconomy()) << "too late for that night";
  // 23:09 is early enough to fill the wheel, where 23:10 above was not. After 102 frames it still
  // turns, and one more ends it, even at 1:30.
  Run(23, 9, 2);
  Run(1, 9, kShow);
  EXPECT_FALSE(player_.economy_.GetEconomy());
  Run(1, 30, 1);
  ASSERT_TRUE(player_.economy_.GetEconomy());
  EXPECT_EQ(player_.economy_.GetEconomy()->name_, u"給料日")
      << "the others weigh nothing, come in spring, or ask for a higher rank";
  EXPECT_EQ(GetEvents(), std::vector{2});
}

TEST_F(EconomyRouletteTest, StandsStillWhereNothingCanHappen) {
  Run(23, 0, 1);
  Run(1, 0, 200);
  EXPECT_FALSE(player_.economy_.GetEconomy()) << "nobody has opened it yet";
  player_.EventFlagOn(FLAG_OPEN_ECONOMY_OK);
  // This was the only economy that could win, so now the wheel has nothing to offer.
  game_.economyList_[1]->ratio_ = 0;
  Run(23, 0, 2);
  Run(1, 0, 200);
  EXPECT_FALSE(player_.economy_.GetEconomy());
}

}  // namespace
}  // namespace brothwick
