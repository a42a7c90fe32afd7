/*
 * Draws random whole numbers from one shared generator and scales values by a random percentage.
 */
#include "game/shell/LibNumbers.h"

#include <cstdlib>

#include "runtime/compat/JRandom.h"

namespace brothwick::Lib {

int Random(int range) {
  static JRandom random;
  return range == 0 ? 0 : random.NextInt(std::abs(range));
}

int GetRand(int bound, int other) {
  const auto [low, high] = std::minmax(bound, other);
  return low + Random(high - low + 1);
}

int GetRatioValue(int value, int minRatio, int maxRatio) {
  const int scaled = value * GetRand(minRatio, maxRatio);
  // Keeps a small result from vanishing: 3 at 20 percent is 60, which gives 1.
  if (value != 0 && std::abs(scaled) < 100) return value < 0 ? -1 : 1;
  return scaled / 100;
}

}  // namespace brothwick::Lib
