#include <gtest/gtest.h>

#include "runtime/compat/JRandom.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

// Stored games and recorded plays depend on this very sequence.
TEST(JRandom, TheSameSeedGivesTheSameNumbersForEver) {
  JRandom random(1);
  EXPECT_EQ(random.NextInt(), 1791095845);
  EXPECT_EQ(random.NextInt(), 2135392492);
  random.SetSeed(1 + (int64_t{1} << 32));  // only the low half counts
  EXPECT_EQ(random.NextInt(), 1791095845);
}

TEST(JRandom, StaysBelowItsEnd) {
  JRandom random(5);
  for (int i = 0; i < 1000; ++i) {
    const int face = random.NextInt(6);
    EXPECT_TRUE(face >= 0 && face < 6);
  }
  EXPECT_EQ(random.NextInt(1), 0);
  EXPECT_THROW(random.NextInt(0), DivideByZeroException);
}

TEST(JRandom, AFixedSeedServesGeneratorsWithoutTheirOwn) {
  JRandom::FixSeed(1);
  EXPECT_EQ(JRandom().NextInt(), JRandom(1).NextInt());
}

}  // namespace
}  // namespace brothwick
