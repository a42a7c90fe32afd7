/*
 * Checks the lists that stand in for plain C++ containers: Vector, which grows, and Array, whose
 * length is fixed. Both test every index they are given and throw instead of reading outside.
 */
#include <gtest/gtest.h>

#include "runtime/compat/Vector.h"

namespace brothwick {
namespace {

TEST(Vector, AWrongIndexThrowsAndChangesNothing) {
  Vector<int> list{1, 2, 3};
  EXPECT_THROW(list[3], IndexOutOfRangeException);
  EXPECT_THROW(list[-1], IndexOutOfRangeException);
  // The value comes first and the index second: 4 is past the end of three items, where 3 would
  // append.
  EXPECT_THROW(list.InsertElementAt(9, 4), IndexOutOfRangeException);
  EXPECT_THROW(list.RemoveElementAt(3), IndexOutOfRangeException);
  EXPECT_THROW(list.IndexOf(1, 4), IndexOutOfRangeException);
  EXPECT_THROW(list.SetSize(-1), IndexOutOfRangeException);
  EXPECT_THROW(Vector<int>().FirstElement(), IndexOutOfRangeException);
  EXPECT_THROW(Vector<int>().LastElement(), IndexOutOfRangeException);
  EXPECT_EQ(list, (Vector<int>{1, 2, 3}));
}

TEST(Vector, ALoopOverAListThatShrinksThrows) {
  Vector<int> list{1, 2, 3};
  // The loop looks at the list again at each step, so after the clearing its next element is
  // missing and it throws.
  EXPECT_THROW(for (const int element
                    : list) if (element == 2) list.RemoveAllElements(),
               IndexOutOfRangeException);
}

TEST(Vector, GrowsByDoublingFromFour) {
  Vector<int> list;
  Vector<int> capacities{list.Capacity()};
  for (int i = 0; i < 9; ++i) {
    list.AddElement(i);
    // Notes a capacity only when it changes, which happens at the first, fifth and ninth element.
    if (capacities.LastElement() != list.Capacity()) capacities.AddElement(list.Capacity());
  }
  EXPECT_EQ(capacities, (Vector<int>{0, 4, 8, 16}));
  list.SetElementAt(7, 8);
  list.TrimToSize();
  EXPECT_EQ(list.ElementAt(8), 7);
}

TEST(Vector, FindsFromBothEnds) {
  const Vector<int> list{7, 8, 7};
  EXPECT_EQ(list.IndexOf(7), 0);
  EXPECT_EQ(list.IndexOf(7, 1), 2);
  EXPECT_EQ(list.LastIndexOf(7), 2);
  EXPECT_EQ(list.LastIndexOf(9), -1);
  EXPECT_EQ(list.IndexOf(9), -1);
}

TEST(Array, ChecksItsIndexesAndCopiesItsItems) {
  Array<int> row{1, 2, 3};
  const Array<int> copy = row;
  row[0] = 5;
  EXPECT_EQ(copy, (Array<int>{1, 2, 3}));
  EXPECT_THROW(row[3], IndexOutOfRangeException);
  EXPECT_THROW(Array<int>(-1), IndexOutOfRangeException);
  EXPECT_EQ(Array<int>(2), (Array<int>{0, 0}));
  // The sizes run from the outermost inward: two arrays of one row with three zeros.
  EXPECT_EQ(MakeArray<int>(2, 1, 3), (Array<Array<Array<int>>>{{{0, 0, 0}}, {{0, 0, 0}}}));
}

}  // namespace
}  // namespace brothwick
