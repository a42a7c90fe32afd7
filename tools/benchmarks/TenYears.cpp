/*
 * Measures ten years of play with a steady crowd, and the memory that is in use after one year and
 * after ten. Beside the game's own ticks stands a bare model of people who only walk and wait, run
 * for as many ticks on the same map. The figures work on the shared town and change it.
 */
#include <cmath>
#include <malloc.h>

#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/Town.h"

namespace brothwick {
namespace {

constexpr int kGuests = 200;
constexpr int kTicks = 546'000;  // of ten years

Seconds PlayTenYears() {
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
        // The count runs on below zero while somebody walks, which still means that he doesn't
        // wait. It is set again with the next way.
        if (walker.wait-- > 0) continue;
        // A new walker has an empty way, so he asks for one in his first tick.
        if (walker.next >= walker.way.Size()) {
          walker.way =
              map.MoveStart(Route::C3TYPE_DEFAULT, Point(walker.place), map.GetAppearPos(), -1);
          walker.next = 0;
          walker.wait = kWait;
          continue;
        }
        const PointF leg = PointF(walker.way[walker.next]) - walker.place;
        const float distance = std::sqrt(leg.Dot(leg));
        // With less than a step to go he is put right on the point. This keeps him from
        // overshooting it, and a distance of 0 from being a divisor below.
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

// What the game holds after so many years, on a morning before anybody comes.
Seconds MeasureMemory(int years) {
  Town& town = GetTown();
  // Runs until the year has passed: for 1 it stops as soon as the date shows year 2.
  while (town.game.date_.year <= years) {
    town.FillUp(kGuests);
    Steward::Tick();
  }
  // Counts the bytes handed out by malloc, as kilobytes. Seconds merely carries the number.
  return Seconds(static_cast<double>(mallinfo2().uordblks) / 1024);
}

// Apart from the next one on purpose: main runs each Benchmark in its own process, so the two
// don't share a heap.
const Benchmark kMemory(Benchmark::Unit::Kilobytes,
                        {{"ten_years_memory", [] { return MeasureMemory(10); }}});
const Benchmark kFirstMemory(Benchmark::Unit::Kilobytes,
                             {{"first_year_memory", [] { return MeasureMemory(1); }}});
const Benchmark kTenYears(Benchmark::Unit::Milliseconds,
                          {{"ten_years", PlayTenYears}, {"ten_years_walkers", PlayWalkers}});

}  // namespace
}  // namespace brothwick
