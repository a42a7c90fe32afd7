/*
 * Checks the arithmetic of cooking: formulas in table rows, what noodles add to a soup, how well
 * both go together, and how instant products are described. A RamenFormula is parsed once, with
 * errors thrown at that point, and then evaluated with soup and noodle values. RamenCalc sums such
 * formulas for one parameter, and Compati rates a pair from the rows of the shared table.
 */
#include <gtest/gtest.h>

#include "game/data/Compati.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/RamenCalc.h"
#include "game/data/SoupMaterial.h"
#include "runtime/compat/Numbers.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestTables.h"

namespace brothwick::data {
namespace {

constexpr SoupParams kSoup = {250, 0, 0, 0, 0, 0, 40, 0};

// Formulas are postfix: "s6,n0,2,*,+" is 40 + 15 * 2 = 70. The first field is the kind of noodle
// property it belongs to; asked for kind 1, "0,s0" gives 0. Division truncates towards zero, so -7
// / 2 is -3, and dividing by zero gives 0. The smallest int divided by -1 stays as it is, which
// plain C++ division would leave undefined. Empty fields and spaces are skipped.
TEST(RamenFormulaTest, CalculatesWithWholeNumbers) {
  const NoodlesParams noodles = {
      .flavor = 15, .waterRatio = 35, .thickType = THICK_TYPE_EX_THICK, .shapeType = 0};
  struct {
    StringView script;
    int value;
  } cases[] = {
      {u"1,s6,n0,2,*,+", 70},
      {u"1,s0", 250},
      {u"1,n3", 3},
      {u"1,n5", 1},
      {u"1,n6", 5},
      {u"1,n4", 1},
      {u"1,10,0,/", 0},
      {u"1,-7,2,%", -1},
      {u"1,-7,2,/", -3},
      {u"1,7,-2,-", 9},
      {u"1,,s6", 40},
      {u"1, 5 , 3 ,-", 2},
      {u"0,s0", 0},
      {u"1,-2147483648,-1,/", JInteger::MIN_VALUE},
      {u"", 0},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(RamenFormula(c.script).Analysis(1, kSoup, noodles), c.value) << ToUtf8(c.script);
  }
  // A missing formula, a kind that is no number, an index past the eight soup values or the noodle
  // values, and an operator short of operands all fail in the constructor, before any calculation.
  for (const StringView wrong : {u"1", u"x,s0", u"1,s8", u"1,n7", u"1,2,+", u"1,s0,n"}) {
    EXPECT_THROW(RamenFormula{wrong}, FormatException) << ToUtf8(wrong);
  }
}

TEST(RamenCalcTest, TheFormOfNoodlesIsThicknessAndShape) {
  TestHost host;
  const auto row = MakeRow<RamenCalc>(u"0 2|0,s0|0,s0 0 0 1|1,s6 2|1,s6|2,-5");
  // Two formulas of 250 each are added up.
  EXPECT_EQ(row.GetSum(PARAM_DEPTH, RamenCalc::NOODLES_FLAVOR, kSoup, {}), 500);
  EXPECT_EQ(row.GetSum(PARAM_FLAVOR, RamenCalc::NOODLES_FORM, kSoup, {}), 80);
  const Vector<RamenCalc::Gain> gains = row.GetParam(RamenCalc::NOODLES_FORM, kSoup, {});
  ASSERT_EQ(gains.Size(), 1);
  EXPECT_EQ(gains[0].param, PARAM_FLAVOR);
  // The gain varies by up to a tenth around the sum of 80, so only its range is sure.
  EXPECT_TRUE(gains[0].amount >= 72 && gains[0].amount <= 88) << gains[0].amount;
}

// The last number of a row is the mark, and those between id and mark say what it applies to. Rows
// for other noodles are ignored, and a later row for the same pair replaces the earlier one: 4,
// then 0, gives level 0.
TEST(CompatiTest, RatesNoodlesAndSoupByTheMarksOfTheirProperties) {
  struct {
    const char* name;
    std::initializer_list<StringView> rows;
    int level;
  } cases[] = {
      {"nothing known", {}, 0},
      {"nothing said", {u"0 0 2 1 2"}, 0},
      {"bad and good", {u"0 0 2 1 0", u"1 1 0 1 4"}, 1},
      {"good and fair", {u"0 0 2 1 3", u"1 1 0 1 1", u"2 2 1 1 3"}, 2},
      {"perfect", {u"0 0 2 1 4", u"1 2 1 1 4"}, 3},
      {"the last row counts", {u"0 0 2 1 4", u"1 0 2 1 0"}, 0},
      {"other noodles", {u"0 0 3 1 4", u"1 1 1 1 4", u"2 2 0 1 4"}, 0},
  };
  for (const auto& c : cases) {
    FillTable(AppData::GetInstance().compatiList_, c.rows);
    EXPECT_EQ(Compati::GetCompati({}, PARAM_SOY_SAUCE), c.level) << c.name;
  }
}

// The label and the percentage are separate scales: 普通 goes with 0 as well as with 83.
TEST(InstantNoodlesTest, KnowsHowLongNoodlesBoil) {
  TestHost host;
  struct {
    int water, thick;
    StringView label;
    int percent;
  } cases[] = {
      {4, 2, u"普通", 0},   {4, 4, u"普通", 83}, {0, 4, u"短い", 72},
      {8, 4, u"最長", 100}, {0, 0, u"最速", 0},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(InstantNoodles::GetBoilTime(c.water, c.thick), c.label);
    EXPECT_EQ(InstantNoodles::GetBoilTimeRatio(c.water, c.thick), c.percent) << c.water;
  }
}

TEST(InstantSoupTest, IsAlwaysOnSaleWithoutBeingHeld) {
  const auto soup = MakeRow<InstantSoup>(u"0 粉末 80 0 5 1 2 250 60 8 10 40 40 5 90 0 0 0");
  EXPECT_EQ(soup.GetFeatureIndex(), PARAM_MISO);
  EXPECT_EQ(soup.GetNum(), 0);
  EXPECT_EQ(soup.stockFlag_, Lib::YES);
}

}  // namespace
}  // namespace brothwick::data
