/*
 * Builds small bowl shapes as bytes and asks ToppingGrid where a topping may lie. Places outside
 * the shape are moved in or get no answer, and a size that disagrees with the number of cells must
 * throw.
 */
#include <gtest/gtest.h>

#include "game/player/cooking/ToppingGrid.h"

namespace brothwick {
namespace {

// Eight bytes come before the cells, with the width in the fourth and the height in the eighth, so
// both must stay below 256. The cells follow row by row, 1 for an 'x'.
ByteArray MakeArea(int width, int height, std::string_view cells) {
  ByteArray area(8 + static_cast<int>(cells.size()));
  area[3] = static_cast<uint8_t>(width);
  area[7] = static_cast<uint8_t>(height);
  for (size_t i = 0; i < cells.size(); i++) area[8 + static_cast<int>(i)] = cells[i] == 'x';
  return area;
}

TEST(ToppingGridTest, KeepsToppingsInTheBowl) {
  const ToppingGrid grid(MakeArea(7, 5,
                                  "..xxx.."
                                  ".xxxxx."
                                  "xxxxxxx"
                                  ".xxxxx."
                                  "..xxx.."));
  const struct {
    const char* name;
    Point wanted, found;
  } cases[] = {{"a free place", {1, 1}, {1, 1}},
               {"beside the bowl", {40, 2}, {6, 2}},
               {"below it", {3, 500}, {3, 4}},
               {"in a corner that is cut off", {0, 0}, {1, 1}},
               {"far off to the upper right", {303, -298}, {4, 1}}};
  // The far place is 300 to the right of the middle {3, 2} and 300 above it. The diagonal between
  // them passes {5, 0}, which is cut off, and then reaches {4, 1}.
  for (const auto& c : cases) EXPECT_EQ(grid.FindNearest(c.wanted), c.found) << c.name;
  EXPECT_FALSE(grid.IsAllowed({7, 2}));
  EXPECT_FALSE(grid.IsAllowed({0, 0}));
}

// Seen from {9, 0}, the one allowed cell lies beyond the middle of the row.
TEST(ToppingGridTest, MayHaveNoRoomOnTheWay) {
  EXPECT_EQ(ToppingGrid(MakeArea(3, 1, "x..")).FindNearest({9, 0}), std::nullopt);
}

TEST(ToppingGridTest, RefusesASizeThatTheBytesDoNotFill) {
  EXPECT_ANY_THROW(ToppingGrid(MakeArea(0, 2, "xx")));
  EXPECT_ANY_THROW(ToppingGrid(MakeArea(2, 2, "xxx")));
}

}  // namespace
}  // namespace brothwick
