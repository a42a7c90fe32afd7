/*
 * Rolls the whole outcome of a kneading in the constructor, first the strokes, then the soul
 * points on good ones, then the hits, so that the sums read from it later never change.
 */
#include "game/player/cooking/Kneading.h"

#include <algorithm>

#include "game/drawing/LibMath.h"

namespace brothwick {
namespace {

int TakeAny(Vector<int>& places) {
  const int taken = Lib::Random(places.Size());
  const int place = places[taken];
  places.RemoveElementAt(taken);
  return place;
}

}  // namespace

Kneading::Kneading(int hitRate, int spread, const Array<int>& brinePoints) {
  Vector<int> all, good;
  for (int i = 0; i < kStrokes; i++) {
    const int value = Lib::GetRatioValue(spread, 50, 100);
    const bool isGood = Lib::Random(100) < hitRate;
    strokes_[i].value = isGood ? value : -value;
    all.AddElement(i);
    if (strokes_[i].value > 0) good.AddElement(i);
  }
  if (brinePoints.Length() > 0) MarkPoints(std::move(good), brinePoints);
  for (Hit& hit : hits_) {
    // Taken from the shrinking list, so the four hits land on four different strokes.
    hit.stroke = TakeAny(all);
    if (strokes_[hit.stroke].hasPoints) hit.soulPoints = Lib::GetRand(8, 12);
  }
}

// Four good strokes stay as they are.
void Kneading::MarkPoints(Vector<int> good, const Array<int>& brinePoints) {
  constexpr int kPlain = 4;
  // With 6 good strokes and a draw of 3 only 2 are marked; with fewer than four the count is
  // negative and the loop doesn't run.
  const int count = std::min(Lib::GetRand(brinePoints[0], brinePoints[1]), good.Size() - kPlain);
  for (int i = 0; i < count; i++) strokes_[TakeAny(good)].hasPoints = true;
}

int Kneading::GetSum() const {
  int sum = 0;
  for (const Hit& hit : hits_) sum += strokes_[hit.stroke].value;
  return sum;
}

int Kneading::GetSoulPoints() const {
  int sum = 0;
  for (const Hit& hit : hits_) sum += hit.soulPoints;
  return sum;
}

}  // namespace brothwick
