/*
 * Runs the same work over the game's Vector and over std::vector, so that the two figures differ
 * by the list alone. The two Add functions hide the different names for appending.
 */
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

void Add(Vector<Point>& list, Point point) { list.AddElement(point); }
void Add(std::vector<Point>& list, Point point) { list.push_back(point); }

// What the game does with its lists all day: gather things, pick them by index, walk over them.
template <class List>
Seconds TimeForEachElement() {
  constexpr int kRounds = 1000, kElements = 1000;
  const auto findNearest = [] {
    for (int round = 0; round < kRounds; ++round) {
      List customers;
      for (int i = 0; i < kElements; ++i) Add(customers, {i * 7 % 100, i * 13 % 100});
      int nearest = 0;
      for (int i = 0; i < kElements; ++i) {
        // Since round is an index as well, kRounds must not exceed kElements.
        const Point way = customers[i] - customers[round];
        if (i != round && way.Dot(way) < customers[nearest].H) nearest = i;
      }
      // Writes the result of the search into the list, so that Use keeps the search too.
      for (Point& customer : customers) customer.H += nearest;
      Use(customers);
    }
  };
  // A million elements in all: 5 ms come out as 5 ns for each.
  return Time(findNearest) / (kRounds * kElements);
}

const Benchmark kCheckedList(Benchmark::Unit::Nanoseconds,
                             {{"checked_list", TimeForEachElement<Vector<Point>>},
                              {"std_vector", TimeForEachElement<std::vector<Point>>}});

}  // namespace
}  // namespace brothwick
