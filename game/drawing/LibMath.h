#pragma once

#include <algorithm>
#include <cstdint>
#include <iterator>
#include <optional>
#include <span>
#include <utility>

#include "runtime/compat/Vector.h"

// Chance, shares and comparisons, as tables and rules need them.
namespace brothwick::Lib {

// Chance draws from one source. The same seed brings the same game.
void SetSeed(int64_t seed);

int Random(int range);                // 0 to range - 1; 0 for an empty range
int GetRand(int bound, int other);    // between the two, both included, whichever is larger
Vector<int> GetRandTable(int count);  // 0 to count - 1 in any order

// For what is only looked at, such as bubbles. However much of it there is, the dice of the game
// fall as if there had been none.
int GetShowRand(int bound, int other);

// The place of a weight, drawn as often as it weighs among them all; none when they weigh nothing.
std::optional<int> RandomChoice(std::span<const int> weights);

// `now` as a percentage of `max`: 0 to 100.
constexpr int GetRatio(int64_t now, int64_t max) {
  if (now <= 0 || max <= 0) return 0;
  return static_cast<int>(std::min<int64_t>(now * 100 / max, 100));
}

// The value times a random percentage. It keeps its sign: what is something never becomes nothing.
int GetRatioValue(int value, int minRatio, int maxRatio);

// An amount that flies in pieces: a large one in few large pieces, each with its sign.
Vector<int> SplitAmount(int amount);
float GetPieceScale(int piece);  // of its picture

// Of whole degrees, to four places: a right angle is exactly 1.
float Sin(int angle);
inline float Cos(int angle) { return Sin(angle + 90); }

// Eases from the start to the end and back again.
int Easing2(int start, int end, int length, int frame, int edging);

// One of so many equal parts between two edges.
struct Span {
  int left, right;
  friend bool operator==(const Span&, const Span&) = default;
};
constexpr Span GetEvenlyDivisionArea(Span area, int spacing, int index, int count) {
  const int width = (area.right - area.left - spacing * (count - 1)) / count;
  const int left = area.left + index * (spacing + width);
  return {left, count == 1 ? area.right : left + width};
}

// Puts the better ones first. Whoever depends on the order of equal ones needs this very sort: it
// may exchange them.
template <class List, class IsBetter>
void ExchangeSort(List&& list, IsBetter isBetter) {
  const auto end = std::end(list);
  for (auto i = std::begin(list); i != end; ++i) {
    for (auto j = end - 1; j != i; --j) {
      if (isBetter(*j, *i)) std::swap(*i, *j);
    }
  }
}

// How a table writes that a number must compare with a value: the number stands on the left.
enum Comparison : int {
  COMPARA_OVER_UP,
  COMPARA_OVER,
  COMPARA_UNDER,
  COMPARA_LESS,
  COMPARA_EQUAL,
  COMPARA_NOT_EQUAL
};

constexpr bool Comp(int64_t number, Comparison sign, int64_t value) {
  switch (sign) {
    case COMPARA_OVER_UP: return number < value;
    case COMPARA_OVER: return number <= value;
    case COMPARA_UNDER: return number >= value;
    case COMPARA_LESS: return number > value;
    case COMPARA_EQUAL: return number == value;
    case COMPARA_NOT_EQUAL: return number != value;
  }
  return false;
}

}  // namespace brothwick::Lib
