#pragma once

#include <array>

#include "runtime/compat/Vector.h"

namespace brothwick {

// What the noodle machine makes of a dough: twenty strokes, four of which hit it. Together they
// change its flavour and its firmness. Some strokes also bring soul points, thanks to the brine.
class Kneading {
 public:
  static constexpr int kStrokes = 20, kHits = 4;

  struct Stroke {
    int value = 0;  // above 0 for a good one
    bool hasPoints = false;
  };
  struct Hit {
    int stroke = 0;  // its place
    int soulPoints = 0;
  };

  // So many strokes of a hundred are good, and none has a higher value than the spread. A brine
  // puts soul points on so many of them, at least and at most; without one the array is empty.
  Kneading(int hitRate, int spread, const Array<int>& brinePoints);

  const std::array<Stroke, kStrokes>& GetStrokes() const { return strokes_; }
  const std::array<Hit, kHits>& GetHits() const { return hits_; }  // one after another
  int GetSum() const;                                              // of the values that have hit
  int GetSoulPoints() const;                                       // in all

 private:
  void MarkPoints(Vector<int> good, const Array<int>& brinePoints);

  std::array<Stroke, kStrokes> strokes_;
  std::array<Hit, kHits> hits_;
};

}  // namespace brothwick
