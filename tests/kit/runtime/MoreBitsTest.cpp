#include <gtest/gtest.h>

#include "kit/runtime/MoreBits.h"

namespace brothwick {
namespace {

TEST(BitUtil, JoinsAndSplits) {
  EXPECT_EQ(BitUtil::Join(uint8_t{128}, uint8_t{1}), -32767);
  EXPECT_EQ(BitUtil::Join(int8_t{-1}, int8_t{-1}), -1);
  EXPECT_EQ(BitUtil::Join(int16_t{1}, int16_t{-1}), 131071);
  EXPECT_EQ(BitUtil::Join(1, -1), 8589934591);
  const auto [high, low] = BitUtil::Split(int64_t{-2});
  EXPECT_EQ(high, -1);
  EXPECT_EQ(low, -2);
  EXPECT_EQ(BitUtil::Split(int16_t{-2}).high, -1);
  EXPECT_EQ(BitUtil::Split(int16_t{-2}).low, -2);
  EXPECT_EQ(BitUtil::Split(-65536).high, -1);
  EXPECT_EQ(BitUtil::Split(-65536).low, 0);
}

TEST(BitUtil, SetsFlags) {
  EXPECT_TRUE(BitUtil::Check(6, 2));
  EXPECT_FALSE(BitUtil::Check(6, 9));
  EXPECT_EQ(BitUtil::On(int64_t{1} << 40, 1), (int64_t{1} << 40) + 1);
  EXPECT_EQ(BitUtil::Off(7, 2), 5);
  EXPECT_EQ(BitUtil::Bit(33), 2);
}

}  // namespace
}  // namespace brothwick
