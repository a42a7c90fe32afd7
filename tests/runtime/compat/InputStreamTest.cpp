/*
 * Checks that Reset returns to the mark as often as it is called, and that reading at the end
 * gives -1.
 */
#include <gtest/gtest.h>

#include "runtime/compat/InputStream.h"

namespace brothwick {
namespace {

TEST(ByteArrayInputStream, ReturnsToItsMark) {
  ByteArrayInputStream in(ByteArray{1, 2, 3});
  in.Mark();
  EXPECT_EQ(in.Read(), 1);
  EXPECT_EQ(in.Available(), 2);
  EXPECT_EQ(in.Read(), 2);
  in.Reset();
  EXPECT_EQ(in.Read(), 1);
  in.Reset();
  EXPECT_EQ(in.Skip(10), 3);
  ByteArray buffer(2);
  EXPECT_EQ(in.Read(buffer), -1);
  // Offset 1 plus 2 bytes passes the buffer's end.
  EXPECT_THROW(in.Read(buffer, 1, 2), IndexOutOfRangeException);
}

}  // namespace
}  // namespace brothwick
