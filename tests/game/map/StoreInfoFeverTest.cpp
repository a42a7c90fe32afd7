/*
 * Takes a shop from a full gauge through the announcement into a fever and out again. Process
 * moves the first steps on by ticks, while OneHourProcess uses the fever up by hours.
 */
#include <gtest/gtest.h>

#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class StoreInfoFeverTest : public testing::Test, protected BusyGame {
 protected:
  void Process(int ticks) {
    for (int i = 0; i < ticks; i++) shop_.Process();
  }

  StoreInfo& shop_ = GetShop();
};

TEST_F(StoreInfoFeverTest, AFullGaugeWaitsForItsLastSpark) {
  // 790 + 5 + 100 would be 895, but the gauge stops at 800.
  for (const int point : {790, 5, 100}) shop_.AddPopular(point);
  EXPECT_EQ(shop_.popularValue_, 800);
  // The full gauge holds for 20 ticks and gives way on the 21st; the announcement lasts 40 more,
  // and the fever begins on the 41st.
  Process(20);
  EXPECT_EQ(shop_.popularStep_, StoreInfo::GAUGE);
  Process(1);
  EXPECT_EQ(shop_.popularStep_, StoreInfo::ANNOUNCEMENT);
  shop_.AddPopular(1);
  const int popularity = shop_.GetStoreParam(STORE_PARAM_POPULAR);
  Process(40);
  EXPECT_FALSE(shop_.IsFever());
  Process(1);
  EXPECT_TRUE(shop_.IsFever());
  EXPECT_GT(shop_.GetStoreParam(STORE_PARAM_POPULAR), popularity);
  for (const Ptr<HumanClerk>& clerk : shop_.clerk_) EXPECT_EQ(clerk->auraLv_, 1);
}

TEST_F(StoreInfoFeverTest, AFeverBringsGuestsForSixHoursOfTheDay) {
  shop_.ExeFever();
  const int before = GetGuests().Size();
  // These hours bring no guests and use up none of the six.
  for (const int hour : {23, 0, 3, 6}) {
    game.date_.second = hour * TIME_HOUR;
    shop_.OneHourProcess();
  }
  EXPECT_EQ(GetGuests().Size(), before) << "it rests at night";
  for (const int hour : {7, 8, 12, 13, 14, 15}) {
    EXPECT_TRUE(shop_.IsFever());
    game.date_.second = hour * TIME_HOUR;
    shop_.OneHourProcess();
  }
  EXPECT_FALSE(shop_.IsFever());
  // One or two guests for each of the six hours.
  EXPECT_GE(GetGuests().Size(), before + 6);
  EXPECT_LE(GetGuests().Size(), before + 12);
  EXPECT_EQ(GetGuests()[before]->GetVisitStore(), Ptr<StoreInfo>(&shop_));
  shop_.AddPopular(7);
  EXPECT_EQ(shop_.popularValue_, 7) << "the gauge fills again";
}

}  // namespace
}  // namespace brothwick
