#include "game/map/Route.h"

#include "game/map/ShopMap.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/Town.h"

namespace brothwick {
namespace {

constexpr int kWays = 2000;

// Across the pavement before the main shop, about a hundred open cells.
Seconds FindWays() {
  ShopMap& map = *GetTown().game.player_->mainShopMap_;
  Vector<Point> ends;
  for (int i = 0; i < kWays + 1; i++) ends.AddElement(map.GetAppearPos());
  return Time([&] {
           for (int i = 0; i < kWays; i++) {
             Use(map.MoveStart(Route::C3TYPE_DEFAULT, ends[i], ends[i + 1], -1));
           }
         }) /
         kWays;
}

const Benchmark kRoute(Benchmark::Unit::Microseconds, {{"route", FindWays}});

}  // namespace
}  // namespace brothwick
