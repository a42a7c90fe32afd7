/*
 * Sets up a busy game for the benchmarks: the stands on the player's maps get something to sell,
 * two clerks and soup. FillUp then brings guests up to a wanted number, and has to be called again
 * as time goes on, since it only fills the gaps of that moment. GetTown hands out one town per
 * process, so what one figure has played is still there for the next.
 */
#pragma once

#include "game/data/ClerkModel.h"
#include "game/data/Customer.h"
#include "game/data/Region.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {

// As many guests as there is room for, on both maps.
class Town : public BusyGame {
 public:
  Town() {
    game.player_->EventFlagOn(FLAG_MAP_CHANGE);
    for (const Ref<ShopMap>& map : game.player_->GetShopMaps()) {
      for (const Ref<StoreInfo>& store : map->stores_) {
        if (store->menu_.IsEmpty()) store->AddMenu(MakeRamen());
        for (int clerk = 2; store->clerk_.Size() < 2; clerk++) {
          // The number of clerks so far becomes the category of the next, so an empty stand gets 0
          // and 1.
          const int category = store->clerk_.Size();
          store->AddClerk(game.clerkList_[clerk]->clerk_).mainCategory_ =
              static_cast<HumanClerk::Category>(category);
        }
        store->SoupCharge();
      }
    }
  }

  // By day somebody takes the place of everybody who leaves.
  void FillUp(int guests) {
    if (game.date_.IsNightTime()) return;
    const auto known = game.player_->GetRegion().GetEnableCustomer();
    while (GetGuests().Size() < guests) {
      const Ref<ShopMap>& map =
          GetGuests().Size() % 2 == 0 ? game.player_->mainShopMap_ : game.player_->museumShopMap_;
      HumanCustomer& guest = People::GetInstance().AddCustomer(*known[Lib::Random(known.Size())],
                                                               *map, map->GetAppearPos());
      const bool isOpen = !map->stores_.IsEmpty();  // a branch that nobody looks after closes
      // The new guest is counted by now. Of four in a row, the first and the last go to a stand
      // and the two between go home, which gives each map one of both kinds.
      if (isOpen && GetGuests().Size() % 4 < 2) {
        guest.GoStore(*map->stores_[0]);
      } else {
        guest.Home();
      }
    }
  }
};

inline Town& GetTown() {
  static Town& town = *new Town;
  return town;
}

}  // namespace brothwick
