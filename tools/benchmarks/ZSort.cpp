/*
 * Compares the game's ZSortList with a plain stable sort of as many integers, per frame. Both take
 * their depths from GetDepth, so they start from the same disorder.
 */
#include <algorithm>

#include "game/map/ZSortList.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

constexpr int kRecords = 1500, kFrames = 1000;

// 7919 and 2500 share no factor, so the 1500 depths all differ: 0, 419, 838 and so on.
int GetDepth(int record) { return record * 7919 % 2500; }  // a crowded map, cell by cell

Seconds SortMap() {
  ZSortList list;
  for (int i = 0; i < kRecords; i++) {
    list.InsertGameObject({GetDepth(i), 0, 0, Ptr<MapFigure>()});
  }
  const auto sort = [&] {
    for (int frame = 0; frame < kFrames; frame++) list.Zsort();
  };
  return Time(sort) / kFrames;
}

Seconds SortPlainKeys() {
  std::vector<int> depths(kRecords);
  const auto sort = [&] {
    for (int frame = 0; frame < kFrames; frame++) {
      // Filled anew each time, because the sort leaves the depths in order.
      for (int i = 0; i < kRecords; i++) depths[i] = GetDepth(i);
      std::ranges::stable_sort(depths);
      Use(depths);
    }
  };
  return Time(sort) / kFrames;
}

const Benchmark kZSort(Benchmark::Unit::Microseconds,
                       {{"zsort", SortMap}, {"zsort_plain", SortPlainKeys}});

}  // namespace
}  // namespace brothwick
