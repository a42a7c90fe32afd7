/*
 * Checks which frame shows a part of the shop when the shop is seen the other way round.
 */
#include <gtest/gtest.h>
#include <vector>

#include "game/data/StoreParts.h"

namespace brothwick::data {
namespace {

TEST(StorePartsTest, TurnsShopsRound) {
  // The place in the list is the frame before the turn. Turning twice leads back: counter frame 0
  // becomes 3 and 3 becomes 0, while 4 and 6 stay.
  struct {
    StoreParts::Type type;
    std::vector<int> frames;  // that show the same the other way round
  } cases[] = {
      {StoreParts::TYPE_COUNTER, {3, 2, 1, 0, 4, 7, 6, 5}},
      {StoreParts::TYPE_ENTRANCE, {3, 2, 1, 0}},
      {StoreParts::TYPE_TICKET, {6, 7, 4, 5, 2, 3, 0, 1}},
      {StoreParts::TYPE_FLOOR, {0}},
  };
  for (const auto& c : cases) {
    for (int i = 0; i < static_cast<int>(c.frames.size()); i++) {
      EXPECT_EQ(StoreParts::GetReverseFrame(c.type, i), c.frames[i]) << c.type << ' ' << i;
    }
  }
}

}  // namespace
}  // namespace brothwick::data
