#pragma once

#include <cstdint>
#include <random>

namespace brothwick {

// The dice of the game. The same seed gives the same numbers on every machine.
class JRandom {
 public:
  JRandom();  // begins with the clock, or with what FixSeed said
  explicit JRandom(int64_t seed) { SetSeed(seed); }

  void SetSeed(int64_t seed) { random_.seed(static_cast<uint32_t>(seed)); }

  int32_t NextInt();             // 0 to 2,147,483,646
  int32_t NextInt(int32_t end);  // from 0 to below `end`

  // For runs that must be repeatable: the seed of all generators that are made without one.
  static void FixSeed(int64_t seed);

 private:
  std::mt19937 random_;
};

}  // namespace brothwick
