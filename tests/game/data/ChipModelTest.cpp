/*
 * Checks how a building's parameters are raised, priced, saved and fitted to a changed table, and
 * which pairs of buildings make a combo. MakeBuilding parses one row for both tests and hands out
 * separate copies, so each test can change types, ids and limits freely.
 */
#include <gtest/gtest.h>

#include "game/data/BuildCombo.h"
#include "game/data/ChipModel.h"
#include "tests/game/data/TestRow.h"

namespace brothwick::data {
namespace {

// A place to visit, with a fee of 10 to 100.
ChipModel MakeBuilding(int id = 4) {
  auto building = MakeRow<ChipModel>(
      u"0 風呂 6 0 16 -1 -1 -1 1 1 0 1 1 0 2 0 500 20 300 1 5 0 5 2 9 1 9 0 3 10 100 5 20 1 3 0 1 "
      u"2 "
      u"30 30 1 7 湯");
  // The row says id 0; a different id lets two buildings from the same row be told apart.
  building.id_ = id;
  return building;
}

TEST(ChipModelTest, RaisingAParameterGetsDearer) {
  ChipModel bath = MakeBuilding();
  EXPECT_TRUE(bath.IsVisitChip() && !bath.IsRotate());
  bath.LvupParam(ChipModel::PARAM_EFFECT_USAGEFEE);
  bath.LvupParam(ChipModel::PARAM_EFFECT_USAGEFEE);
  EXPECT_EQ(bath.GetLvupCost(ChipModel::PARAM_EFFECT_USAGEFEE), 6);
  EXPECT_EQ(bath.GetLvupCost(ChipModel::PARAM_EFFECT_AREA), 0);  // has none to begin with
  EXPECT_EQ(bath.GetLvupCost(ChipModel::PARAM_EFFECT_POINT_GET_INTERVAL), 4);
  for (int i = 0; i < 9; i++) bath.LvupParam(ChipModel::PARAM_EFFECT_USAGEFEE);
  EXPECT_EQ(bath.GetParam(ChipModel::PARAM_EFFECT_USAGEFEE), 100);
  // At the maximum the cost is 0, the same answer as for a parameter without a range, so 0 means
  // that nothing can be raised, not that it is free.
  EXPECT_EQ(bath.GetLvupCost(ChipModel::PARAM_EFFECT_USAGEFEE), 0);
  EXPECT_EQ(bath.GetRunningCost(), 20);
  bath.LvupParam(ChipModel::PRAMA_EFFECT_EXERCISE);
  EXPECT_EQ(bath.GetRunningCost(), 45);

  // The table has changed since the game was saved.
  ChipModel loaded = MakeBuilding();
  // The saved fee of 100 has to come down to the new maximum of 50. The area was saved as 0 before
  // the table gave it a range, so it must start from the new default of 2.
  loaded.param_[ChipModel::PARAM_EFFECT_USAGEFEE].max = 50;
  loaded.param_[ChipModel::PARAM_EFFECT_AREA] = {.value = 2, .def = 2, .max = 4};
  LoadRow(loaded, SaveRow(bath));
  EXPECT_EQ(loaded.GetParam(ChipModel::PARAM_EFFECT_USAGEFEE), 50);
  EXPECT_EQ(loaded.GetParam(ChipModel::PARAM_EFFECT_AREA), 2);
  EXPECT_EQ(loaded.GetRunningCost(), 45);
}

TEST(BuildComboTest, NeedsTwoDifferentBuildings) {
  const auto combo = MakeRow<BuildCombo>(u"0 湯上がり 1 2 2 2 -2 2 -2 9 30");
  ChipModel bath = MakeBuilding(), machine = MakeBuilding(9);
  bath.buildSubType_ = 2;
  // The order of the two buildings must not matter, but one building cannot fill both places.
  EXPECT_TRUE(combo.Combo(bath, machine) && combo.Combo(machine, bath));
  EXPECT_FALSE(combo.Combo(bath, bath));
  machine.buildType_ = ChipModel::BUILD_TYPE_ATM;
  EXPECT_FALSE(combo.Combo(bath, machine));
}

}  // namespace
}  // namespace brothwick::data
