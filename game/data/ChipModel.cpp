/*
 * Holds a model of the map with its table columns, its raised parameters and the rules for raising
 * them. DataLoad sets the default and the maximum of a parameter, NewGame returns its value to the
 * default, and LvupParam raises it by kRules. Only values and the added upkeep are saved, as the
 * limits come from the table. GetLvupCost derives the price from how far a value has moved from
 * its default.
 */
#include "game/data/ChipModel.h"

#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {
namespace {

// What it takes to raise a parameter, and what that does.
struct ParamRule {
  int costStep;     // items that each level adds to the price
  int level;        // by how much a level raises it
  int runningCost;  // and the upkeep
  int least;        // from which it can be raised
};
// In the order of Param, which is the index. A parameter added there needs a row here: a missing
// one would be all zeros, and GetLvupCost divides by level.
constexpr std::array<ParamRule, ChipModel::PARAM_END> kRules = {{
    {15, 1, 200, 1},
    {5, 1, 25, 1},
    {5, 1, 25, 1},
    {2, 10, 0, 1},
    {2, 1, 25, 1},
    {4, 1, 25, 0},
    {2, 1, 25, 0},
    {1, 5, 25, 1},
}};

String GetWord(const std::array<StringView, 4>& words, int index) {
  // An index out of range reads as the first word.
  return Language::LT(words[index >= 0 && index < 4 ? index : 0]);
}

}  // namespace

void ChipModel::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  type_ = static_cast<Type>(columns.GetInt());
  folder_ = columns.GetInt();
  // The table begins with direction 1, the one drawn by default, and ends with 0.
  for (const int direction : {1, 2, 3, 0}) seb_[direction] = columns.GetInt();
  sizeW_ = columns.GetInt();
  sizeH_ = columns.GetInt();
  noBuild_ = columns.GetByte() == 1;
  firstGet_ = columns.GetInt();
  noNumLimit_ = columns.GetByte() == 1;
  buildType_ = static_cast<BuildType>(columns.GetInt());
  buildSubType_ = columns.GetInt();
  floorEffect_ = columns.GetInt();
  buildCost_ = columns.GetInt();
  buildRunningCost_ = columns.GetInt();
  buildTime_ = columns.GetInt();
  // The order of the columns, which is not that of Param.
  for (const Param type :
       {PRAME_EFFECT_THIS_POPULAR, PARAM_EFFECT_AREA, PARAM_EFFECT_POPULAR, PARAM_EFFECT_CHARISMA,
        PARAM_EFFECT_POINT_GET_INTERVAL, PARAM_EFFECT_USAGEFEE, PRAMA_EFFECT_EXERCISE,
        PARAM_EFFECT_INTEREST_HEAL}) {
    param_[type].def = columns.GetInt();
    param_[type].max = columns.GetInt();
  }
  motionType_ = static_cast<MotionType>(columns.GetInt());
  motionNum_ = columns.GetInt();
  motion_ = columns.GetIntArray();
  balloon_ = columns.GetIntArray();
  explain_ = columns.GetString();
}

void ChipModel::NewGame() {
  BaseDataExt::NewGame();
  for (BuildParam& param : param_) param.value = param.def;
  addRunningCost_ = 0;
}

template <class Archive>
void ChipModel::BuildFields(Archive& ar) {
  // This order is the layout of a save, for writing and reading alike; moving a field would make
  // older saves load wrongly.
  ar(param_[PRAME_EFFECT_THIS_POPULAR].value, param_[PARAM_EFFECT_AREA].value,
     param_[PARAM_EFFECT_POPULAR].value, param_[PARAM_EFFECT_CHARISMA].value, addRunningCost_,
     param_[PARAM_EFFECT_POINT_GET_INTERVAL].value, param_[PARAM_EFFECT_USAGEFEE].value,
     param_[PRAMA_EFFECT_EXERCISE].value, param_[PARAM_EFFECT_INTEREST_HEAL].value);
}

void ChipModel::Save(SaveArchive& archive) {
  BaseDataExt::Save(archive);
  BuildFields(archive);
}

// Reads in the order of Save. The values are then brought within the limits of the table, which
// must have def no greater than max; the added upkeep stays as saved.
void ChipModel::Load(LoadArchive& archive) {
  BaseDataExt::Load(archive);
  BuildFields(archive);
  // The tables may have changed since.
  for (BuildParam& param : param_) param.value = std::clamp(param.value, param.def, param.max);
}

void ChipModel::SaveTakeData(SaveArchive& archive, int standing) {
  // Pieces that stand on the map are no longer in GetNum, so they are added here.
  archive(type_ == TYPE_ENTRANCE ? 0 : GetNum() + standing);
}

void ChipModel::LoadTakeData(LoadArchive& archive) {
  // Read even when it isn't used, or what follows in the archive would be misread.
  const int taken = archive.Read<int>();
  if (noNumLimit_) Add(taken);
}

bool ChipModel::IsVisitChip() const {
  return IsPointGetChip() || (type_ == TYPE_BUILD && buildType_ == BUILD_TYPE_ATM);
}

bool ChipModel::IsPointGetChip() const {
  return type_ == TYPE_BUILD &&
         (buildType_ == BUILD_TYPE_FACILITY || buildType_ == BUILD_TYPE_EXERCISE);
}

bool ChipModel::IsLvupBuild() const {
  return IsPointGetChip() || (type_ == TYPE_BUILD && buildType_ == BUILD_TYPE_ENVIRONMENT);
}

// Direction 1 alone is the plain view and doesn't count as turning.
bool ChipModel::IsRotate() const { return seb_[0] != -1 || seb_[2] != -1 || seb_[3] != -1; }

int ChipModel::GetSebID(int direction) const {
  return direction >= 0 && direction < 4 ? seb_[direction] : -1;
}

bool ChipModel::IsParamMax(Param type) const {
  const BuildParam& param = param_.at(type);
  // With least 1, a parameter of 0 whose maximum is 0 is not full but one that the building lacks.
  // Where least is 0, it does count as full.
  return param.value >= kRules[type].least && param.value >= param.max;
}

int ChipModel::GetLvupCost(Param type) const {
  const BuildParam& param = param_.at(type);
  const ParamRule& rule = kRules[type];
  if (IsParamMax(type) || param.value < rule.least) return 0;
  // The price climbs with the levels already gained. A usage fee raised from 50 to 70 is two
  // levels up, so the next costs (20 / 10 + 1) * 2 = 6 items.
  return ((param.value - param.def) / rule.level + 1) * rule.costStep;
}

// The upkeep grows even where the parameter cannot.
void ChipModel::LvupParam(Param type) {
  BuildParam& param = param_.at(type);
  // The last step may be shorter: with a level of 5, 48 goes to a maximum of 50. Ask GetLvupCost
  // beforehand, as the new value changes the price.
  param.value = std::min(param.value + kRules[type].level, param.max);
  addRunningCost_ += kRules[type].runningCost;
}

String ChipModel::GetPointIntervalStr() const {
  return GetWord({u"早い", u"やや早い", u"やや遅い", u"遅い"},
                 GetParam(PARAM_EFFECT_POINT_GET_INTERVAL));
}

String ChipModel::GetInterestLvStr() const {
  return GetWord({u"低い", u"やや低い", u"やや高い", u"高い"},
                 GetParam(PARAM_EFFECT_INTEREST_HEAL));
}

}  // namespace brothwick::data
