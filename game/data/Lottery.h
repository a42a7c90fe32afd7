#pragma once

#include "game/drawing/LibMath.h"

namespace brothwick::data {

// Asks one after the other, round by round, whether its chance is hit, and gives the place of the
// first one that is; the last one if nobody has any luck. Chances are per cent and need not make a
// whole.
template <class GetChance>
int DrawLot(int count, int rounds, GetChance getChance) {
  for (int i = 0; i < count * rounds; i++) {
    if (Lib::Random(101) < getChance(i % count)) return i % count;
  }
  return count - 1;
}

}  // namespace brothwick::data
