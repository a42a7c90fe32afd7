/*
 * Checks the status that UIException carries, -1 unless one is given, and its name without the
 * namespace.
 */
#include <gtest/gtest.h>

#include "kit/framework/UIException.h"

namespace brothwick {
namespace {

TEST(UIException, TellsItsStatus) {
  EXPECT_EQ(UIException().GetStatus(), -1);
  EXPECT_EQ(UIException(UIException::BUSY_RESOURCE).GetStatus(), 3);
  EXPECT_EQ(TypeName(UIException()), u"UIException");
}

}  // namespace
}  // namespace brothwick
