/*
 * Checks the arithmetic, sorting and random helpers with small inputs whose results can be worked
 * out by hand. Tests that draw numbers fix the seed first, so that they give the same result on
 * each run.
 */
#include <array>
#include <gtest/gtest.h>
#include <set>

#include "game/drawing/LibMath.h"
#include "runtime/compat/JRandom.h"

namespace brothwick::Lib {
namespace {

TEST(LibMath, AShareStaysBetweenNothingAndAll) {
  struct {
    // Shares beyond the ends are cut to 0 and 100, and a maximum of zero gives 0 instead of a
    // division by zero.
    int64_t now, max;
    int ratio;
  } cases[] = {{50, 200, 25}, {300, 200, 100}, {0, 100, 0}, {5, 0, 0}, {-1, 10, 0}};
  for (const auto& c : cases) EXPECT_EQ(GetRatio(c.now, c.max), c.ratio) << c.now;
}

TEST(LibMath, AScaledValueNeverBecomesNothing) {
  JRandom::FixSeed(1);
  // Half of 1 would round down to nothing, so 1 is kept; in the same way -0.3 becomes -1, but a
  // real 0 stays 0.
  EXPECT_EQ(GetRatioValue(1, 50, 50), 1);
  EXPECT_EQ(GetRatioValue(-3, 10, 10), -1);
  EXPECT_EQ(GetRatioValue(0, 50, 150), 0);
  EXPECT_EQ(GetRatioValue(1000, 110, 110), 1100);
}

TEST(LibMath, DrawsEveryNumberBetweenTheBounds) {
  JRandom::FixSeed(1);
  std::set<int> drawn;
  // The bounds come in the wrong order on purpose, and both belong to the range.
  for (int i = 0; i < 1000; i++) drawn.insert(GetRand(5, 2));
  EXPECT_EQ(drawn, (std::set<int>{2, 3, 4, 5}));
  EXPECT_EQ(Random(0), 0);
}

TEST(LibMath, AnExchangeSortMayTurnEqualOnesRound) {
  using Entry = std::pair<int, char>;
  struct {
    Vector<Entry> list, sorted;
  } cases[] = {
      {{{5, 'a'}, {5, 'b'}, {9, 'c'}}, {{9, 'c'}, {5, 'b'}, {5, 'a'}}},
      {{{3, 'a'}, {3, 'b'}, {3, 'c'}}, {{3, 'a'}, {3, 'b'}, {3, 'c'}}},
      {{{1, 'a'}, {2, 'b'}, {3, 'c'}, {2, 'd'}}, {{3, 'c'}, {2, 'b'}, {2, 'd'}, {1, 'a'}}},
      {{}, {}},
  };
  for (auto& c : cases) {
    ExchangeSort(c.list, [](const Entry& a, const Entry& b) { return a.first > b.first; });
    EXPECT_EQ(c.list, c.sorted);
  }
}

TEST(LibMath, ShufflesAllPlaces) {
  JRandom::FixSeed(1);
  Vector<int> table = GetRandTable(50);
  EXPECT_FALSE(std::ranges::is_sorted(table));
  std::ranges::sort(table.Span());
  for (int i = 0; i < 50; i++) EXPECT_EQ(table[i], i);
  EXPECT_TRUE(GetRandTable(0).IsEmpty());
}

TEST(LibMath, TurnsExactly) {
  EXPECT_EQ(Sin(30), 0.5f);
  EXPECT_EQ(Sin(45), 0.7071f);
  EXPECT_EQ(Sin(-90), -1);
  EXPECT_EQ(Sin(450), 1);
  EXPECT_EQ(Cos(90), 0);
  EXPECT_EQ(Cos(180), -1);
}

TEST(LibMath, ChoosesByWeight) {
  JRandom::FixSeed(1);
  int chosen[3] = {};
  for (int i = 0; i < 1000; i++) chosen[*RandomChoice(std::array{1, 0, 3})]++;
  EXPECT_EQ(chosen[1], 0);
  // Weight 3 out of 4 makes 750 of 1000 draws.
  EXPECT_NEAR(chosen[2], 750, 50);
  EXPECT_EQ(RandomChoice(std::array{0, 0}), std::nullopt);
  EXPECT_EQ(RandomChoice({}), std::nullopt);
}

TEST(LibMath, GoesThereAndBack) {
  EXPECT_EQ(Easing2(0, 100, 21, 0, 100), 0);
  EXPECT_EQ(Easing2(0, 100, 21, 10, 100), 100);
  EXPECT_EQ(Easing2(0, 100, 21, 21, 100), 0);
}

TEST(LibMath, DividesEvenly) {
  // Two gaps of 10 leave 80, or 26 for each of three parts, so the middle one runs from 36 to 62.
  EXPECT_EQ(GetEvenlyDivisionArea({0, 100}, 10, 1, 3), (Span{36, 62}));
  EXPECT_EQ(GetEvenlyDivisionArea({5, 100}, 10, 0, 1), (Span{5, 100}));
}

}  // namespace
}  // namespace brothwick::Lib
