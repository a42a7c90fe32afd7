/*
 * Supplies random numbers, and small calculations for amounts and movements. There are two dice:
 * GetShowRand has its own, so that effects don't shift the sequence which the other random
 * functions share. SetSeed starts both from the same seed.
 */
#include "game/drawing/LibMath.h"

#include <array>
#include <cmath>
#include <cstdlib>
#include <numeric>

#include "framework/render/Graph.h"
#include "runtime/compat/JRandom.h"
#include "runtime/math/FastMath.h"

namespace brothwick::Lib {

namespace {

JRandom& GetDice() {
  static JRandom random;
  return random;
}

// Of shows alone.
JRandom& GetShowDice() {
  static JRandom random;
  return random;
}

// Both bounds are included and may come in either order: 5 and 2 give 2 to 5.
int Throw(JRandom& dice, int bound, int other) {
  const auto [low, high] = std::minmax(bound, other);
  return low + dice.NextInt(high - low + 1);
}

}  // namespace

void SetSeed(int64_t seed) { GetDice() = GetShowDice() = JRandom(seed); }

// NextInt needs a positive bound, so zero is answered without a throw and a negative range counts
// as its size.
int Random(int range) { return range == 0 ? 0 : GetDice().NextInt(std::abs(range)); }

int GetRand(int bound, int other) { return Throw(GetDice(), bound, other); }
int GetShowRand(int bound, int other) { return Throw(GetShowDice(), bound, other); }

Vector<int> GetRandTable(int count) {
  Vector<int> table;
  for (int i = 0; i < count; i++) table.AddElement(i);
  // Swapping keeps each number from 0 to count - 1 in the table exactly once.
  for (int& place : table) std::swap(place, table[Random(count)]);
  return table;
}

// With weights 2, 3 and 5, a throw of 4 passes the first, leaves 2 and falls into the second. A
// weight of 0 is never chosen, and if all are 0 there is no choice.
std::optional<int> RandomChoice(std::span<const int> weights) {
  int place = Random(std::accumulate(weights.begin(), weights.end(), 0));
  for (size_t i = 0; i < weights.size(); i++) {
    if (place < weights[i]) return static_cast<int>(i);
    place -= weights[i];
  }
  return std::nullopt;
}

// Takes the largest size that fits each time: 68 gives 50, 10, 5, 1, 1, 1 and -30 gives -25, -5.
// The size 1 ensures that one is found.
Vector<int> SplitAmount(int amount) {
  constexpr std::array kSizes = {50, 25, 10, 5, 1};
  Vector<int> pieces;
  for (int left = std::abs(amount); left > 0;) {
    const int size = *std::ranges::find_if(kSizes, [left](int s) { return s <= left; });
    left -= size;
    pieces.AddElement(amount < 0 ? -size : size);
  }
  return pieces;
}

float GetPieceScale(int piece) {
  switch (std::abs(piece)) {
    case 50: return 3;
    case 25: return 2;
    case 10: return 1.5f;
    default: return 1;
  }
}

float Sin(int angle) {
  constexpr float kPlaces = 10000;
  return std::round(FastMath::Sin(static_cast<float>(angle % 360)) * kPlaces) / kPlaces;
}

// Goes from start to end and back. With an odd length the way back gets the extra frame: 5 is
// split into 2 and 3.
int Easing2(int start, int end, int length, int frame, int edging) {
  const int half = length / 2;
  if (frame <= half) return Graph::Easing(start, end, half, frame, edging);
  return Graph::Easing(end, start, length - half, frame - half, -edging);
}

int GetRatioValue(int value, int minRatio, int maxRatio) {
  const int scaled = value * GetRand(minRatio, maxRatio);
  // Keeps a small value from vanishing: 5 at 10 percent is 50 / 100, which would be cut to 0, and
  // gives 1.
  if (value != 0 && std::abs(scaled) < 100) return value < 0 ? -1 : 1;
  return scaled / 100;
}

}  // namespace brothwick::Lib
