#include <gtest/gtest.h>

#include "runtime/compat/OutputStream.h"

namespace brothwick {
namespace {

TEST(ByteArrayOutputStream, CollectsBytes) {
  ByteArrayOutputStream out;
  out.Write(0x3E3);  // of which the low 8 bits count
  out.Write(ByteArray{0x80, 0x81, 0x82, 0x83}, 1, 2);
  EXPECT_EQ(out.Size(), 3);
  EXPECT_EQ(out.ToString(), u"あ");
  out.Reset();
  EXPECT_EQ(out.ToByteArray(), ByteArray());
}

}  // namespace
}  // namespace brothwick
