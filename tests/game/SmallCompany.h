#pragma once

#include <gtest/gtest.h>

#include "game/data/FixEvent.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick {

// A company with two empty maps, and a story of ten events that say nothing.
class SmallCompany : public testing::Test {
 protected:
  SmallCompany() {
    player_.mainShopMap_ = MakeRef<ShopMap>();
    player_.museumShopMap_ = MakeRef<ShopMap>();
    player_.museumShopMap_->mode_ = ShopMap::MODE_MUSEUM;
    for (int event = 0; event < 10; event++) {
      game_.eventList_.AddElement(std::make_unique<data::FixEvent>());
      game_.eventList_[event]->id_ = event;
    }
  }

  // Those that have begun, the first one first.
  std::vector<int> GetEvents() const {
    std::vector<int> events;
    for (const DelayEvent& event : player_.delayEventStock_) {
      events.insert(events.begin(), event.eventID_);
    }
    return events;
  }

  TestHost host_;
  AppData& game_ = AppData::GetInstance();
  Player& player_ = *(game_.player_ = std::make_unique<Player>());
};

}  // namespace brothwick
