#include <gtest/gtest.h>
#include <random>

#include "kit/runtime/ArrayUtil.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using Row = std::pair<int, int>;

int CompareFirst(const Row& a, const Row& b) { return a.first - b.first; }

TEST(ArrayUtil, SortsStably) {
  Vector<Row> list{{3, 0}, {1, 0}, {3, 1}, {1, 1}, {2, 0}};
  ArrayUtil::Sort(list.Span(), CompareFirst);
  EXPECT_EQ(list, (Vector<Row>{{1, 0}, {1, 1}, {2, 0}, {3, 0}, {3, 1}}));
}

TEST(ArrayUtil, QuickSortKeepsToItsSteps) {
  Vector<Row> list{{2, 0}, {1, 0}, {2, 1}, {1, 1}, {1, 2}};
  ArrayUtil::QuickSort(list.Span(), CompareFirst);
  EXPECT_EQ(list, (Vector<Row>{{1, 2}, {1, 0}, {1, 1}, {2, 1}, {2, 0}}));

  std::mt19937 random(1);
  for (int length = 0; length < 60; ++length) {
    Vector<int> numbers;
    for (int i = 0; i < length; ++i) numbers.AddElement(static_cast<int>(random() % 20));
    Vector<int> sorted = numbers;
    std::ranges::sort(sorted.Span());
    ArrayUtil::QuickSort(numbers.Span());
    EXPECT_EQ(numbers, sorted);
  }
}

TEST(ArrayUtil, SortsTextsAsDictionariesDo) {
  const TestHost host;
  Vector<std::optional<String>> list{u"Zest", u"apple", std::nullopt, u"Bean", u"émincé", u"flour"};
  ArrayUtil::Sort(list.Span());
  EXPECT_EQ(list, (Vector<std::optional<String>>{std::nullopt, u"apple", u"Bean", u"émincé",
                                                 u"flour", u"Zest"}));
}

TEST(ArrayUtil, FindsTheFirst) {
  const Vector<Row> list{{3, 0}, {1, 0}, {1, 1}};
  EXPECT_EQ(ArrayUtil::Search(list.Span(), Row{1, 9}, CompareFirst), 1);
  EXPECT_EQ(ArrayUtil::Search(list.Span(), Row{1, 1}), 2);
  EXPECT_EQ(ArrayUtil::Search(list.Span(), 2, [](Row row, int key) { return row.first == key; }),
            -1);
}

TEST(ArrayUtil, CopiesOverlappingRanges) {
  Array<int> list{1, 2, 3, 4};
  ArrayUtil::Arraycopy(list, 0, list, 1, 3);
  EXPECT_EQ(list, (Array<int>{1, 1, 2, 3}));
  ArrayUtil::Arraycopy(list, 1, list, 0, 3);
  EXPECT_EQ(list, (Array<int>{1, 2, 3, 3}));
}

TEST(ArrayUtil, CopiesNothingOutsideAnArray) {
  const Array<int> from{1, 2, 3};
  Array<int64_t> to(3);
  constexpr int kLargest = std::numeric_limits<int>::max();
  const struct {
    int fromIndex, toIndex, length;
  } wrong[] = {{0, 0, 4}, {2, 0, 2}, {0, 2, 2}, {-1, 0, 1}, {0, 0, -1}, {1, 1, kLargest}};
  for (const auto& [fromIndex, toIndex, length] : wrong) {
    EXPECT_THROW(ArrayUtil::Arraycopy(from, fromIndex, to, toIndex, length), Exception);
  }
  EXPECT_EQ(to, Array<int64_t>(3));
  ArrayUtil::Arraycopy(from, 3, to, 3, 0);
}

TEST(ArrayUtil, ExpandsAndCuts) {
  const Array<int> array{1, 2, 3};
  EXPECT_EQ(ArrayUtil::Expand(array, 2), (Array<int>{1, 2}));
  EXPECT_EQ(ArrayUtil::Expand(array, 5), (Array<int>{1, 2, 3, 0, 0}));
}

}  // namespace
}  // namespace brothwick
