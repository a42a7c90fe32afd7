/*
 * Works out what a clerk can do from his own values, his gains and the skills he uses. He begins
 * as a copy of his model, so that later changes stay his own, and modelID_ leads back to the
 * model. GetParam asks GetSkillValue for bonuses, and GetRamenFinishRatio builds on GetParam.
 */
#include "game/data/Clerk.h"

#include "framework/io/SaveArchive.h"
#include "game/data/ClerkModel.h"
#include "game/data/ClerkSkill.h"
#include "game/data/DataTables.h"
#include "game/drawing/LibMath.h"

namespace brothwick {
namespace {

// Null for a row that the table doesn't have.
Ptr<const data::ClerkSkill> FindSkill(int row) {
  const auto& skills = DataTables::GetInstance().clerkSkillList_;
  return skills.HasIndex(row) ? skills[row].get() : nullptr;
}

}  // namespace

Clerk::Clerk(const data::ClerkModel& model)
    : modelID_(model.id_),
      name_(model.name_),
      imgHead_(model.imgHead_),
      imgBody_(model.imgBody_),
      imgArm_(model.imgArm_),
      physicalMax_(model.physical_),
      salary_(model.salary_),
      contractMoney_(model.contractMoney_) {
  for (size_t i = 0; i < param_.size(); i++) param_[i] = model.param_[static_cast<int>(i)];
}

data::ClerkModel& Clerk::GetModel() const {
  return *DataTables::GetInstance().clerkList_[modelID_];
}

void Clerk::SaveTakeData(SaveArchive& archive) { TakeFields(archive); }

void Clerk::LoadTakeData(LoadArchive& archive, const data::ClerkModel& model) {
  TakeFields(archive);
  // Half the salary, but no less than the model's: with 500 there, 900 becomes 500 and 1400
  // becomes 700. This and the halving below work on what TakeFields has just read.
  salary_ = std::max(salary_ / 2, model.salary_);
  // Odd gains are rounded towards zero, 7 to 3.
  for (int& gain : addParam_) gain /= 2;
  addPhysical_ /= 2;
}

int Clerk::GetParam(ClerkParam type) const {
  int value = 0;
  if (type == PARAM_PHYSICAL) {
    // No skill raises this one.
    value = physicalMax_ + addPhysical_;
  } else {
    // Indexed by the parameter, so it must keep the order of ClerkParam.
    constexpr std::array kSkills = {data::ClerkSkill::TYPE_COOK_UP,
                                    data::ClerkSkill::TYPE_SERVICE_UP,
                                    data::ClerkSkill::TYPE_SPEED_UP};
    value = param_.at(type) + addParam_.at(type);
    // Both percentages are added up before they are applied: 80 with 10 and 5 per cent gains 12
    // and becomes 92.
    value += value *
             (GetSkillValue(kSkills.at(type)) + GetSkillValue(data::ClerkSkill::TYPE_ALL_UP)) / 100;
  }
  return std::clamp(value, 0, data::ClerkModel::PARAM_MAX);
}

int Clerk::GetSkillValue(int skillType) const {
  for (const Skill& learned : learnSkill_) {
    // Learning is not enough: a skill works only as the peculiar one or in one of the slots.
    const bool isInUse = learned.row == peculiarSkill_ || std::ranges::count(skill_, learned.row);
    const Ptr<const data::ClerkSkill> skill = isInUse ? FindSkill(learned.row) : nullptr;
    // The first match ends the search, so skills of one type don't add up; the one with the lowest
    // row counts.
    if (skill && skill->type_ == skillType) return skill->GetEffect(learned.lv);
  }
  return 0;
}

int Clerk::GetRamenFinishRatio(int difficulty) const {
  return Lib::GetRatio(GetParam(PARAM_COOK), difficulty);
}

// The list stays in the order of the rows.
bool Clerk::AddSkill(int row) {
  // False here and for a newly learned skill; true means that he knew it already, even if its
  // level was at the maximum.
  if (!FindSkill(row)) return false;
  int place = 0;
  while (place < learnSkill_.Size() && learnSkill_[place].row < row) place++;
  if (place < learnSkill_.Size() && learnSkill_[place].row == row) {
    learnSkill_[place].lv = std::min(learnSkill_[place].lv + 1, SKILL_LV_MAX);
    return true;
  }
  // The place found keeps the order: with rows 2, 5 and 9, row 7 goes in at place 2.
  learnSkill_.InsertElementAt({.row = row}, place);
  return false;
}

Ptr<const data::ClerkSkill> Clerk::GetSkill(int slot) const { return FindSkill(skill_.at(slot)); }

}  // namespace brothwick
