/*
 * Checks that bits fill each byte from the lowest upwards, and what happens at the ends of both
 * streams.
 */
#include <gtest/gtest.h>

#include "kit/framework/BitStreams.h"

namespace brothwick {
namespace {

TEST(BitStreams, BeginWithTheLowestBit) {
  BitArrayOutputStream out;
  // The first eight bits give 1 + 4 + 8 + 128 = 0x8D. The 3 is written as a single 1, which makes
  // the second byte 2.
  for (const int bit : {1, 0, 1, 1, 0, 0, 0, 1, 0, 3}) out.Write(bit);
  EXPECT_EQ(out.Size(), 1);
  EXPECT_EQ(out.BitCount(), 10);
  EXPECT_EQ(out.ToByteArray(), (ByteArray{0x8D, 2}));
  EXPECT_EQ(out.ToByteArray(), (ByteArray{0x8D, 2})) << "no empty byte is added";
  out.Write(1);
  // Taking the bytes closed the half-filled one, so this bit begins a third; otherwise the second
  // would have become 6.
  EXPECT_EQ(out.ToByteArray(), (ByteArray{0x8D, 2, 1}));

  // Reading starts at byte 1, whose value 5 gives 1, 0, 1 from below.
  BitArrayInputStream in({0xFF, 5}, 1);
  for (const int bit : {1, 0, 1}) EXPECT_EQ(in.Read(), bit);
  // Five of the eight bits are left, so Skip reports 5 and not 9.
  EXPECT_EQ(in.Skip(9), 5);
  EXPECT_EQ(in.Read(), -1);
}

}  // namespace
}  // namespace brothwick
