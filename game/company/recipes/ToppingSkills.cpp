/*
 * Looks up the skills that toppings gave a recipe or a ticket and bundles those that touch prices.
 * toppingSkill_ holds only row numbers, so the values are read from the table at each call.
 */
#include "game/company/recipes/ToppingSkills.h"

#include "game/data/DataTables.h"
#include "game/data/ToppingMaterial.h"

namespace brothwick {

using data::ClerkSkill;
using data::RamenSkill;

Ptr<const RamenSkill> ToppingSkills::GetRamenSkill(RamenSkill::Type type) const {
  const auto& skills = DataTables::GetInstance().ramenSkillList_;
  for (const int row : toppingSkill_) {
    // The first row of the type wins. Rows aren't checked against the table, so they must exist
    // there.
    if (skills[row]->type_ == type) return skills[row];
  }
  return {};
}

ToppingSkills::SkillValue ToppingSkills::GetSkillValue(RamenSkill::Type type) const {
  const Ptr<const RamenSkill> skill = GetRamenSkill(type);
  return skill ? SkillValue{skill->value1_, skill->value2_} : SkillValue{};
}

data::ToppingPriceSkills ToppingSkills::GetPriceSkills(Ptr<const ShopInfluence> shop) const {
  // One business skill serves both sides: value1 goes to the price, value2 to the cost.
  const SkillValue business = GetSkillValue(RamenSkill::TYPE_BUSINESS);
  data::ToppingPriceSkills skills = {.price = GetSkillValue(RamenSkill::TYPE_PRICE).value1,
                                     .businessPrice = business.value1,
                                     .saving = GetSkillValue(RamenSkill::TYPE_SAVING).value1,
                                     .businessCost = business.value2};
  // Without a shop the clerks' two fields keep their defaults.
  if (shop) {
    skills.priceDown = shop->GetClerkSkillValue(ClerkSkill::TYPE_PRICE_DOWN);
    skills.costDown = shop->GetClerkSkillValue(ClerkSkill::TYPE_COST_DOWN);
  }
  return skills;
}

}  // namespace brothwick
