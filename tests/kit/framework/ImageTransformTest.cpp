/*
 * Checks how position, scale, rotation and the picture's own offsets combine into a fixed-point
 * matrix, in which 4096 is one. Each case compares the whole matrix and the point in whole pixels
 * that GetPoint derives from it.
 */
#include <gtest/gtest.h>

#include "kit/framework/ImageTransform.h"

namespace brothwick {

// Stands outside the unnamed namespace because GoogleTest looks for it in the namespace of the
// type it prints.
void PrintTo(const ImageTransform::Fixed& f, std::ostream* out) {
  *out << f.a << ' ' << f.b << ' ' << f.x << ' ' << f.c << ' ' << f.d << ' ' << f.y;
}

namespace {

TEST(ImageTransform, ScalesTurnsAndMoves) {
  constexpr int kOne = 4096;
  const struct {
    const char* name;
    ImageTransform transform;
    ImageTransform::Fixed fixed;
    Point point;
  } cases[] = {
      {"as it is", {}, {kOne, 0, 0, 0, kOne, 0}, {0, 0}},
      {"moved",
       {.x = 10, .y = 20, .localX = 5},
       {kOne, 0, 15 * kOne, 0, kOne, 20 * kOne},
       {15, 20}},
      {"a quarter turn",
       {.rotate = 90, .localX = 3, .imageX = 4},
       {0, -kOne, 0, kOne, 0, 7 * kOne},
       {0, 7}},
      {"the picture alone is larger",
       {.x = -1, .scaleX = 2, .scaleY = 0.5f, .localX = 1, .localY = -3, .imageScaleX = 3},
       {6 * kOne, 0, kOne, 0, kOne / 2, -kOne * 3 / 2},
       {1, -1}},
      {"too far", {.x = 1 << 20}, {kOne, 0, 0x7FFFFFFF, 0, kOne, 0}, {0x7FFFFFFF / kOne, 0}},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(c.transform.GetTransform(), c.fixed) << c.name;
    EXPECT_EQ(c.transform.GetPoint(), c.point) << c.name;
  }
}

}  // namespace
}  // namespace brothwick
