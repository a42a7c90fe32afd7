/*
 * Checks that angles are degrees, not radians.
 */
#include <gtest/gtest.h>

#include "runtime/math/FastMath.h"

namespace brothwick {
namespace {

TEST(FastMath, CalculatesInDegrees) { EXPECT_EQ(FastMath::Sin(30), 0.5f); }

}  // namespace
}  // namespace brothwick
