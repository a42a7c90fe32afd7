/*
 * Reads the pairs of buildings that go together and tells whether two given models make up such a
 * pair.
 */
#include "game/data/BuildCombo.h"

#include "game/data/ChipModel.h"
#include "game/data/PairRule.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void BuildCombo::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  firstFind_ = columns.GetFlag();
  types_ = columns.GetDoubleArray();
  popular_ = columns.GetInt();
}

void BuildCombo::NewGame() {
  new_ = Lib::YES;
  find_ = firstFind_;
}

bool BuildCombo::Combo(const ChipModel& m1, const ChipModel& m2) const {
  // Two buildings of one model don't count, even if both places would accept them.
  if (m1.id_ == m2.id_) return false;
  return IsPair(m1, m2, [this](int place, const ChipModel& building) {
    if (building.buildType_ == ChipModel::BUILD_TYPE_ATM) return false;
    // Either is enough: the category in the first number or the very model in the second.
    return types_[place][0] == building.buildSubType_ || types_[place][1] == building.id_;
  });
}

}  // namespace brothwick::data
