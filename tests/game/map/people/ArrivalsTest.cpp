/*
 * Checks how many guests an hour brings and when they come. DrawNumber gives the number for one
 * map; Process fills the lists of coming guests from it when an hour begins, and counts their
 * minutes down with each minute. The setup swaps the customer and region tables for single rows,
 * so that the expected numbers rest on known values.
 */
#include "game/data/Customer.h"
#include "game/map/people/Arrivals.h"
#include "tests/game/BusyGame.h"
#include "tests/game/SmallCompany.h"

namespace brothwick {
namespace {

class ArrivalsTest : public SmallCompany {
 protected:
  ArrivalsTest() {
    data::FillTable(game_.customerList_,
                    {u"0 学生 0 0 0 0 0 1 3 800 3 5 3 3 2 0 4 30 0 25 0 腹へった -1 0"});
    data::FillTable(game_.regionList_, {u"0 駅前 1 0 0 0 0 100 0 100 0 0 2 45 25 0 -1 0 5"});
    SetGuests(8);
  }

  void SetGuests(int known) {
    data::Region& region = player_.GetRegion();
    region.customer_.RemoveAllElements();
    for (int i = 0; i < known; i++) region.customer_.AddElement({Lib::YES, 0});
    region.NewGame();
  }
};

TEST_F(ArrivalsTest, AnHourBringsAsManyGuestsAsTheRegionHasSpirit) {
  struct {
    const char* name;
    // Only the lane is asked with the value of there: 200 changes nothing, 201 cuts its 5 guests
    // to 1.
    int hour, known, lv, vibrancy, there;
    int street, lane;
  } cases[] = {
      {"the last hour", 20, 8, 1, 100, 0, 8, 5},
      {"too late", 21, 8, 1, 100, 0, 0, 0},
      {"a little tired", 12, 8, 1, 99, 0, 6, 3},
      {"few people, a little tired", 12, 3, 1, 99, 0, 0, 0},
      {"nobody", 12, 0, 1, 100, 0, 0, 0},
      {"grown guests", 12, 8, 12, 100, 0, 10, 6},
      {"great guests", 12, 8, 40, 100, 0, 12, 7},
      {"a full lane", 12, 8, 1, 100, 200, 8, 5},
      {"more than that", 12, 8, 1, 100, 201, 8, 1},
  };
  for (const auto& c : cases) {
    game_.date_ = {1, 4, c.hour * TIME_HOUR};
    SetGuests(c.known);
    game_.customerList_[0]->lv_ = c.lv;
    data::Region& region = player_.GetRegion();
    // SetGuests starts the region anew at a vibrancy of 100, so adding the difference gives the
    // wanted value: -1 makes 99.
    region.AddVibrancy(c.vibrancy - 100);
    EXPECT_EQ(Arrivals::DrawNumber(region, ShopMap::MODE_MAIN, 0), c.street) << c.name;
    EXPECT_EQ(Arrivals::DrawNumber(region, ShopMap::MODE_MUSEUM, c.there), c.lane) << c.name;
  }
}

TEST_F(ArrivalsTest, EveryOtherGuestOfTheStreetIsPassingBy) {
  player_.EventFlagOn(FLAG_MAP_CHANGE);
  // The hour fills the lists; the later call with the minute alone just counts down.
  Arrivals::Process({.minute = true, .hour = true});
  const Vector<data::ComingGuest>& coming = player_.customerStack_;
  ASSERT_EQ(coming.Size(), 8);
  for (int i = 0; i < coming.Size(); i++) {
    EXPECT_EQ(coming[i].isPassingBy, i % 2 == 1);
    // Eight guests in 60 minutes lie 7 apart, rounded down, so the first comes after 12 to 22
    // minutes and the last after 19 to 29.
    EXPECT_GE(coming[i].minutes, 60 / 8 + 5 + i);
    EXPECT_LE(coming[i].minutes, 60 / 8 + 15 + i);
  }
  const int first = coming[0].minutes;
  Arrivals::Process({.minute = true});
  EXPECT_EQ(coming[0].minutes, first - 1);
  const auto& regulars = player_.GetRegion().customerStack_;
  // The regulars go into the region's own list, as many as the lane gets in the test above.
  EXPECT_EQ(regulars.Size(), 5);
  EXPECT_FALSE(std::ranges::any_of(regulars, &data::ComingGuest::isPassingBy));
}

// They grow tired of the shop from the first hour on.
TEST(RegionArrivalsTest, EveryRegionHasGuestsForAShopThatHasJustMovedThere) {
  BusyGame busy;
  busy.game.date_ = {1, 4, 12 * TIME_HOUR};
  for (const auto& region : busy.game.regionList_) {
    // One point less already costs guests: above, three known ones then bring nobody.
    region->AddVibrancy(-1);
    EXPECT_GT(Arrivals::DrawNumber(*region, ShopMap::MODE_MAIN, 0), 0) << region->id_;
  }
}

}  // namespace
}  // namespace brothwick
