/*
 * Checks how the shop's fame and charisma are worked out: added fame melts away with the ticks, a
 * part of the interior raises its own value by a percentage, and fame stays between 0 and 999. The
 * constructor takes the first ramen off the menu and fixes the base fame, so that GetFame shows
 * only what was added.
 */
#include <gtest/gtest.h>

#include "game/data/StoreData.h"
#include "game/data/StoreParts.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

struct Step {
  int tick, fame;
  friend bool operator==(const Step&, const Step&) = default;
};

class StoreInfoParamsTest : public testing::Test, protected BusyGame {
 protected:
  StoreInfoParamsTest() {
    shop_.RemoveMenu(shop_.menu_[0]);
    game.storeDataList_[shop_.dataModelID_]->popularBase_ = kWorth;
  }

  int GetFame() const { return shop_.GetStoreParam(STORE_PARAM_POPULAR) - kWorth; }

  // Notes just the ticks at which fame changed, counted from 1, so a change too many or at the
  // wrong time makes the lists differ.
  Vector<Step> Watch(int ticks) {
    Vector<Step> steps;
    for (int tick = 1; tick <= ticks; tick++) {
      const int before = GetFame();
      shop_.Process();
      if (GetFame() != before) steps.AddElement({tick, GetFame()});
    }
    return steps;
  }

  static constexpr int kWorth = 100;  // of the shop by itself
  StoreInfo& shop_ = GetShop();
};

// A gain of more than a tenth begins to melt at once, a small one keeps for hours.
TEST_F(StoreInfoParamsTest, FameMeltsTheFasterTheMoreThereIs) {
  // Each step takes a tenth, rounded down, and one more: 100 loses 11, 89 loses 9, 10 loses 2. The
  // pauses grow as fame shrinks: 40, 80, 80, 160 and 320 ticks in the first case.
  const struct {
    int gain;
    Vector<Step> steps;
  } cases[] = {{100, {{1, 89}, {41, 80}, {121, 71}, {201, 63}, {361, 56}, {681, 50}}},
               {11, {{1, 9}}},
               {10, {{10'240, 8}}},
               {1, {{10'240, 0}}},
               {0, {}}};
  for (const auto& [gain, steps] : cases) {
    // Takes away what the case before has left, so that each gain starts from nothing.
    shop_.AddStoreParam(STORE_PARAM_POPULAR, -999);
    shop_.Process();
    shop_.AddStoreParam(STORE_PARAM_POPULAR, gain);
    // Without any step to wait for, 30,000 ticks have to pass unchanged, far more than the 10,240
    // a small gain keeps.
    EXPECT_EQ(Watch(steps.IsEmpty() ? 30'000 : steps.LastElement().tick), steps) << gain;
  }
}

// Each value has parts of its own that raise it by so many per cent.
TEST_F(StoreInfoParamsTest, TheInteriorRaisesWhatItSays) {
  using data::StoreParts;
  // Other parts must not raise anything, or the values read first would not be the plain ones.
  for (const auto& part : game.storePartsList_) part->effectValue_ = 0;
  StoreParts& part = *game.storePartsList_[shop_.pattern_[0]];
  const auto getParams = [&] {
    return std::pair(shop_.GetStoreParam(STORE_PARAM_POPULAR),
                     shop_.GetStoreParam(STORE_PARAM_CHARISMA));
  };
  const auto [popular, charisma] = getParams();
  part.effectValue_ = 50;
  part.effectType_ = StoreParts::EFFECT_TYPE_POPULAR;
  EXPECT_EQ(getParams(), std::pair(popular * 3 / 2, charisma));
  part.effectType_ = StoreParts::EFFECT_TYPE_CHARRISMA;
  EXPECT_EQ(getParams(), std::pair(popular, charisma * 3 / 2));
}

TEST_F(StoreInfoParamsTest, NobodyIsMoreFamousThanThat) {
  shop_.AddStoreParam(STORE_PARAM_POPULAR, 5000);
  EXPECT_EQ(shop_.GetStoreParam(STORE_PARAM_POPULAR), 999);
  // Written past AddStoreParam, so the lower limit has to hold when the value is read.
  shop_.effectPopular_ = -9000;
  EXPECT_EQ(shop_.GetStoreParam(STORE_PARAM_POPULAR), 0);
}

}  // namespace
}  // namespace brothwick
