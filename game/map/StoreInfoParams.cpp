#include "game/company/Company.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopBuild.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"

// A shop's fame. What was won over the worth of its menu melts away in steps: the more it is in
// proportion, the sooner comes the next one.

namespace brothwick {
namespace {

int GetDecayTime(int ratio) { return 20 << (100 - ratio) / 10; }

}  // namespace

int StoreInfo::GetStoreParamPopularLow() const {
  int taste = 0;
  if (IsEnemyStore()) {
    for (const data::RivalMenu& dish : enemyInfo_->menu_) taste += dish.flavor_;
    if (Company::GetInstance().GetMode() == GameMode::Hard) taste *= 2;
  } else {
    for (const Ref<RamenRecipe>& recipe : menu_) taste += recipe->GetTaste();
  }
  return GetBaseModelData().popularBase_ + taste / 8;
}

int StoreInfo::GetStoreParamCharismaLow(Ptr<const Clerk> newcomer) const {
  int charm = 0;
  if (IsEnemyStore()) {
    charm = enemyInfo_->charm_;
    if (Company::GetInstance().GetMode() == GameMode::Hard) charm *= 2;
  } else {
    for (const Ref<RamenRecipe>& recipe : menu_) charm += recipe->GetCharm();
  }
  int staff = 0;
  for (const ClerkParam type : {PARAM_COOK, PARAM_SERVICE, PARAM_SPEED}) {
    for (const Ptr<HumanClerk>& clerk : clerk_) staff += clerk->GetParam(type);
    if (newcomer) staff += newcomer->GetParam(type);
  }
  return GetBaseModelData().charismaBase_ + charm / 8 + staff / 36;
}

int StoreInfo::GetStoreParam(StoreParam type, Ptr<const Clerk> newcomer) const {
  using data::ClerkSkill;
  using data::StoreParts;
  const bool isPopular = type == STORE_PARAM_POPULAR;
  int value = storeParam_.at(type).value;
  value += isPopular ? GetStoreParamPopularLow() : GetStoreParamCharismaLow(newcomer);
  const auto skill = isPopular ? ClerkSkill::TYPE_POPULAR : ClerkSkill::TYPE_CHARISMA;
  const int staffSkill =
      GetClerkSkillValue(skill) + (newcomer ? newcomer->GetSkillValue(skill) : 0);
  value += value * staffSkill / 100;
  value += isPopular ? effectPopular_ : effectCharisma_;
  value += value *
           GetStorePartsEffect(isPopular ? StoreParts::EFFECT_TYPE_POPULAR
                                         : StoreParts::EFFECT_TYPE_CHARRISMA) /
           100;
  return std::clamp(value, 0, 999);
}

void StoreInfo::AddStoreParam(StoreParam type, int add) {
  Fame& fame = storeParam_.at(type);
  fame.value = std::max(fame.value + add, 0);
  if (fame.decay > 0) return;
  fame.decay = GetDecayTime(Lib::GetRatio(fame.value, GetStoreParamPopularLow()));
}

// A step comes when its time is up, and at once after a change of more than a tenth. Charisma is
// measured by the worth of the popularity, too. Valuing the menu takes long, so it is not done for
// a change that would be small even without any.
void StoreInfo::Decay(Fame& fame) const {
  if (fame.value <= 0) fame.old = fame.decay = 0;
  const int change = std::abs(fame.old - fame.value);
  const bool isLarge = change * 100 >= 11 * GetBaseModelData().popularBase_ &&
                       Lib::GetRatio(change, GetStoreParamPopularLow()) > 10;
  if (!isLarge && (fame.decay == 0 || --fame.decay > 0)) return;
  fame.value = std::max(fame.value - fame.value / 10 - 1, 0);
  fame.old = fame.value;
  fame.decay = GetDecayTime(Lib::GetRatio(fame.value, GetStoreParamPopularLow()));
}

int StoreInfo::GetStorePartsEffect(data::StoreParts::Effect type) const {
  int sum = 0;
  for (const int row : pattern_) {
    const data::StoreParts& part = *DataTables::GetInstance().storePartsList_[row];
    if (part.effectType_ == type) sum += part.effectValue_;
  }
  return sum;
}

void StoreInfo::ResetEffect() {
  effectPopular_ = effectCharisma_ = 0;
  effectChips_ = {};
}

void StoreInfo::UpdateParam() {
  effectPopular_ = effectCharisma_ = 0;
  for (const Ptr<ShopBuild>& building : effectChips_) {
    const data::ChipModel& model = building->GetModel();
    effectPopular_ += model.GetParam(data::ChipModel::PARAM_EFFECT_POPULAR);
    effectCharisma_ += model.GetParam(data::ChipModel::PARAM_EFFECT_CHARISMA);
  }
}

}  // namespace brothwick
