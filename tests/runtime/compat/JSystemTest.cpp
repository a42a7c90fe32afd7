#include <gtest/gtest.h>

#include "runtime/compat/JSystem.h"

namespace brothwick {
namespace {

TEST(JSystemTest, CopiesOverlappingRanges) {
  Array<int> list{1, 2, 3, 4};
  JSystem::Arraycopy(list, 0, list, 1, 3);
  EXPECT_EQ(list, (Array<int>{1, 1, 2, 3}));
  JSystem::Arraycopy(list, 1, list, 0, 3);
  EXPECT_EQ(list, (Array<int>{1, 2, 3, 3}));
}

TEST(JSystemTest, CopiesNothingOutsideAnArray) {
  const Array<int> from{1, 2, 3};
  Array<int64_t> to(3);
  constexpr int kLargest = std::numeric_limits<int>::max();
  const struct {
    int fromIndex, toIndex, length;
  } wrong[] = {{0, 0, 4}, {2, 0, 2}, {0, 2, 2}, {-1, 0, 1}, {0, 0, -1}, {1, 1, kLargest}};
  for (const auto& [fromIndex, toIndex, length] : wrong) {
    EXPECT_THROW(JSystem::Arraycopy(from, fromIndex, to, toIndex, length), Exception);
  }
  EXPECT_EQ(to, Array<int64_t>(3));
  JSystem::Arraycopy(from, 3, to, 3, 0);
}

}  // namespace
}  // namespace brothwick
