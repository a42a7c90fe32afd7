#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/Town.h"

namespace brothwick {
namespace {

// A tick of one guest among so many. It must not depend on their number.
Seconds MoveGuests(int guests) {
  constexpr int kTicks = 2000;
  Town& town = GetTown();
  town.game.date_ = {1, 4, 12 * TIME_HOUR};
  Seconds spent(0);
  for (int tick = 0; tick < kTicks; tick++) {
    town.FillUp(guests);
    town.game.player_->MapFrame();
    spent += Time([] { People::GetInstance().Tick(); });
  }
  for (const Ref<ShopMap>& map : town.game.player_->GetShopMaps()) {
    People::GetInstance().RemoveCustomers(*map);
  }
  return spent / kTicks / guests;
}

const Benchmark kGuestTick(Benchmark::Unit::Nanoseconds,
                           {{"guest_tick_50", [] { return MoveGuests(50); }},
                            {"guest_tick_200", [] { return MoveGuests(200); }},
                            {"guest_tick_800", [] { return MoveGuests(800); }}});

}  // namespace
}  // namespace brothwick
