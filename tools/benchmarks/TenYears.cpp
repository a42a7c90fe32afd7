#include <cmath>

#include "game/data/Customer.h"
#include "game/data/Region.h"
#include "game/map/ShopMap.h"
#include "tests/game/BusyGame.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

constexpr int kTicks = 546'000;  // of ten years

// As many guests as there is room for, on both maps.
class Town : public BusyGame {
 public:
  Town() {
    game.player_->EventFlagOn(FLAG_MAP_CHANGE);
    for (const Ref<ShopMap>& map : game.player_->GetShopMaps()) {
      for (const Ref<StoreInfo>& store : map->stores_) {
        if (store->menu_.IsEmpty()) store->AddMenu(MakeRamen());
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
      if (GetGuests().Size() % 4 < 2) {
        guest.GoStore(*map->stores_[0]);
      } else {
        guest.Home();
      }
    }
  }
};

Town& GetTown() {
  static Town& town = *new Town;
  return town;
}

Seconds PlayTenYears() {
  constexpr int kGuests = 200;
  Town& town = GetTown();
  return Time([&] {
    for (int tick = 0; tick < kTicks; tick++) {
      town.FillUp(kGuests);
      Steward::Tick();
    }
  });
}

// What it costs at least: people who follow a way, wait, and look for the next one.
struct Walker {
  PointF place;
  Vector<Point> way;
  int next = 0, wait = 0;
};

Seconds PlayWalkers() {
  constexpr int kWalkers = 200, kWait = 40;
  ShopMap& map = *GetTown().game.player_->mainShopMap_;
  std::vector<Walker> walkers(kWalkers);
  return Time([&] {
    for (int tick = 0; tick < kTicks; tick++) {
      for (Walker& walker : walkers) {
        if (walker.wait-- > 0) continue;
        if (walker.next >= walker.way.Size()) {
          walker.way =
              map.MoveStart(Route::C3TYPE_DEFAULT, Point(walker.place), map.GetAppearPos(), -1);
          walker.next = 0;
          walker.wait = kWait;
          continue;
        }
        const PointF leg = PointF(walker.way[walker.next]) - walker.place;
        const float distance = std::sqrt(leg.Dot(leg));
        if (distance < HumanBase::BASE_SPEED) {
          walker.place = PointF(walker.way[walker.next++]);
        } else {
          const float share = HumanBase::BASE_SPEED / distance;
          walker.place = {walker.place.X + leg.X * share, walker.place.Y + leg.Y * share};
        }
      }
    }
    Use(walkers);
  });
}

const Benchmark kTenYears(Benchmark::Unit::Milliseconds,
                          {{"ten_years", PlayTenYears}, {"ten_years_walkers", PlayWalkers}});

}  // namespace
}  // namespace brothwick
