/*
 * Makes repeatable random numbers with a Mersenne Twister, seeded by the clock unless FixSeed came
 * first.
 */
#include "runtime/compat/JRandom.h"

#include <limits>
#include <optional>

#include "runtime/compat/JSystem.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick {
namespace {

std::optional<int64_t> fixedSeed;

}  // namespace

JRandom::JRandom() : JRandom(fixedSeed ? *fixedSeed : JSystem::CurrentTimeMillis()) {}

int32_t JRandom::NextInt() {
  // The remainder keeps the result below the largest int32_t: a raw 4,294,967,295 gives 1.
  return static_cast<int32_t>(random_() % std::numeric_limits<int32_t>::max());
}

int32_t JRandom::NextInt(int32_t end) { return Remainder(NextInt(), end); }

void JRandom::FixSeed(int64_t seed) { fixedSeed = seed; }

}  // namespace brothwick
