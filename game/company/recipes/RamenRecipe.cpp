/*
 * Carries a recipe through its life: it joins a shop, is made whole after loading, is copied,
 * reviewed and analysed, and has its sales booked. The shop is held both here and in the soup, and
 * SetParent keeps the two alike. Sales gather in monthly_ until ResetMonthlyReport moves them to
 * their month.
 */
#include "game/company/recipes/RamenRecipe.h"

#include "game/company/Company.h"
#include "game/data/ToppingMaterial.h"

namespace brothwick {

RamenRecipe::RamenRecipe(const NoodlesRecipe& noodles, const SoupRecipe& soup)
    : noodles_(noodles), soup_(soup) {
  // The soup handed in may still point to a shop, while a new recipe has none.
  soup_.parent_ = nullptr;
}

void RamenRecipe::SetParent(Ptr<const ShopInfluence> shop) {
  parent_ = shop;
  soup_.parent_ = shop;
}

void RamenRecipe::LoadFinal(Ptr<const ShopInfluence> shop) {
  // Checked before anything else, so that damaged noodles are refused before the shop is set or
  // the toppings are sorted.
  if (!noodles_.params_.IsSound()) throw FormatException(u"A saved ramen is damaged");
  SetParent(shop);
  ToppingSort();
  UpdateToppingComboEffect();
}

RamenRecipe RamenRecipe::GetCopy() const {
  // Whatever isn't listed here starts afresh in the copy, so a new field that belongs to the
  // invention must be added.
  RamenRecipe copy(noodles_, soup_);
  copy.name_ = name_;
  copy.nameWords_ = nameWords_;
  copy.param_ = param_;
  copy.topping_ = topping_;
  copy.toppingSkill_ = toppingSkill_;
  copy.finishEffect_ = finishEffect_;
  copy.itemParam_ = itemParam_;
  return copy;
}

void RamenRecipe::UpdateNewRecord() const {
  auto& records = Company::GetInstance().newRecordParam_.ramen;
  for (int i = 0; i < PARAM_END; i++) {
    records[i] = std::max(records[i], GetParam(static_cast<RamenParam>(i), Rivals::Ignored));
  }
}

data::ReviewedRamen RamenRecipe::GetReviewed() const {
  const NoodlesParams& noodles = noodles_.params_;
  data::ReviewedRamen reviewed = {.flavor = noodles.flavor,
                                  .texture = noodles.texture,
                                  .waterRatioIndex = GetWaterRatioIndex(noodles.waterRatio),
                                  .thickType = noodles.thickType,
                                  .shapeType = noodles.shapeType};
  for (int i = 0; i < ITEM_PARAM_END; i++) {
    reviewed.values[i] = GetItemParam(static_cast<ItemParam>(i));
  }
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    reviewed.soupParam[i] = soup_.GetParam(static_cast<SoupParam>(i));
  }
  for (const Topping& topping : topping_) reviewed.toppings.AddElement(topping.id_);
  return reviewed;
}

int RamenRecipe::GetAnalysPoint(Analysis yield) const {
  // The yield is itself the divisor: a sum of 1000 gives 200 experience but 100 research points.
  return (GetTaste(Rivals::Ignored) + GetCharm(Rivals::Ignored) + buyCount_) / yield;
}

int RamenRecipe::GetAnalysPointEvaluation(Analysis yield) const {
  const int value = GetAnalysPoint(yield) * 80;
  if (value < 100) return 0;
  // For research, 300 points make 24,000 and give 1 + 1 = 2; from 500 on it stays at 3. Below 2
  // points it was 0 already.
  return std::min(1 + value / (yield == ANALYSIS_POINT ? 20'000 : 200'000), 3);
}

void RamenRecipe::AddMonthlyReport() {
  monthly_.buyCount++;
  monthly_.salePrice += GetSalePrice();
  monthly_.costPrice += GetCostPrice();
  const data::ToppingPriceSkills skills = GetPriceSkills(parent_);
  for (const Topping& topping : topping_) topping.GetMaterial().AddMonthlyReport(skills);
}

void RamenRecipe::ResetMonthlyReport(int month) {
  if (month >= 1 && month <= 12) {
    // Months 1 to 12 go to places 0 to 11, where they replace the same month of the year before.
    oldMonthly_[month - 1] = monthly_;
  } else {
    oldMonthly_.fill({});
  }
  monthly_ = {};
}

}  // namespace brothwick
