/*
 * Works out what a bowl is worth at the moment it is asked: parameters, taste, charm, difficulty,
 * prices and ranks. Results aren't stored; they are computed afresh from the recipe's own numbers,
 * its toppings, items and finishing effects, and from the shop in parent_ and the Company.
 * GetParam() feeds GetTaste() and GetCharm(), these feed GetQuality(), and that feeds GetHelp()
 * and GetDifficult(), so a change low down shifts all of them. parent_ may be null, and then
 * clerks, bowls and rivals count for nothing.
 */
#include "game/company/Company.h"
#include "game/data/Bowl.h"
#include "game/data/Custom.h"
#include "game/data/DataTables.h"
#include "game/data/Economy.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibMath.h"

namespace brothwick {
namespace {

using data::FinishSkill;
using data::RamenSkill;

constexpr int kLeastPrice = 10, kLeastDifficulty = 10;

// What the trend in town makes of a value.
int FollowTrend(int value, int (data::Economy::*change)(int) const) {
  const Ptr<const data::Economy> trend = Company::GetInstance().GetEconomy();
  // Without an economy the value passes through unchanged.
  return trend ? ((*trend).*change)(value) : value;
}

}  // namespace

// Clerks and bowls raise only base, not what items add, and rivals then take their share of the
// whole sum. With a base of 200, 30 from items, a clerk skill of 10, no fitting bowl and a rival
// effect of 20, it is 230 + 20 = 250, less 50, so 200.
int RamenRecipe::GetParam(RamenParam type, Rivals rivals) const {
  int base = std::clamp(param_[type], 0, kMaxParam) + toppingComboEffect_[type];
  for (const Topping& topping : topping_) base += topping.GetMaterial().GetParam(type);
  int value = base + itemParam_[int{ITEM_PARAM_DEPTH} + type];
  if (parent_) {
    value += parent_->GetClerkSkillValue(data::ClerkSkill::TYPE_QUALITY_UP) * base / 100;
    if (parent_->IsBowlFor(type)) value += base * data::Bowl::kBonus / 100;
    if (rivals == Rivals::Felt) value -= value * GetRivalEffectParam(type) / 100;
  }
  return std::clamp(value, 0, kMaxParam);
}

void RamenRecipe::AddParam(RamenParam type, int value) {
  // What goes over the cap is lost, so a later loss counts from kMaxParam.
  param_[type] = std::clamp(param_[type] + value, 0, kMaxParam);
}

int RamenRecipe::GetRivalEffectParam(RamenParam type) const {
  return parent_ ? parent_->GetRivalEffect(Company::GetInstance().GetRivalImpact(type)) : 0;
}

// Only the average goes through the trend. The flavour of toppings, the skill, the finish and the
// items are added flat afterwards, so the sum isn't held to kMaxParam.
int RamenRecipe::GetTaste(Rivals rivals) const {
  int taste = FollowTrend((GetParam(PARAM_DEPTH, rivals) + GetParam(PARAM_VOLUME, rivals)) / 2,
                          &data::Economy::GetRamenTaste);
  for (const Topping& topping : topping_) taste += topping.GetMaterial().GetFlavor();
  return taste + GetSkillValue(RamenSkill::TYPE_TASTE).value1 +
         finishEffect_[FinishSkill::TYPE_MAIN_FLAVOR] + itemParam_[ITEM_PARAM_TASTE];
}

int RamenRecipe::GetCharm(Rivals rivals) const {
  int charm = FollowTrend((GetParam(PARAM_FLAVOR, rivals) + GetParam(PARAM_CHARISMA, rivals)) / 2,
                          &data::Economy::GetRamenCharm);
  for (const Topping& topping : topping_) charm += topping.GetMaterial().GetCharm();
  return charm + GetSkillValue(RamenSkill::TYPE_CHARM).value1 +
         finishEffect_[FinishSkill::TYPE_CHARM_UP] + itemParam_[ITEM_PARAM_CHARM];
}

int RamenRecipe::GetQuality() const {
  // Rivals are left out, so their pressure can't change how hard the recipe is to cook.
  return (GetTaste(Rivals::Ignored) + GetCharm(Rivals::Ignored)) / 2;
}

// Staff and lessons.
int RamenRecipe::GetHelp() const {
  const int skill = parent_ ? parent_->GetClerkSkillValue(data::ClerkSkill::TYPE_DIFFICULT) : 0;
  const data::Custom& upgrade =
      *DataTables::GetInstance().customList_[data::Custom::TYPE_DIFFICULT_DOWN];
  // The clerks' skill is a percentage of the quality, while the upgrade is a flat number that
  // counts without a shop too.
  return skill * GetQuality() / 100 + upgrade.GetUpPoint();
}

// Items and the last touch.
int RamenRecipe::GetRelief() const {
  // An item's number stands for added difficulty, hence the minus. A negative result makes the
  // work harder.
  return finishEffect_[FinishSkill::TYPE_DIFFICULT] - itemParam_[ITEM_PARAM_DIFFICULT];
}

int RamenRecipe::GetDifficult() const {
  // This first floor comes before the toppings, so they count in full even when help outweighs the
  // quality. Quality 200, help 30, toppings 20 and relief 10 give 170, 190, 180 and, halved, 90.
  int difficulty = std::max(GetQuality() - GetHelp(), kLeastDifficulty);
  for (const Topping& topping : topping_) difficulty += topping.GetMaterial().GetDifficult();
  return std::max((difficulty - GetRelief()) / 2, kLeastDifficulty);
}

// Halved to match GetDifficult(); RamenTicket keeps it as its ease_.
int RamenRecipe::GetEase() const { return std::max((GetHelp() + GetRelief()) / 2, 0); }

// The trend changes the price of the ramen itself, but the cost of all that is in the bowl.
int RamenRecipe::GetSalePrice() const {
  const data::ToppingPriceSkills skills = GetPriceSkills(parent_);
  int price = skills.ChangeSalePrice(
      FollowTrend(noodles_.GetSalePrice() + soup_.GetSalePrice(), &data::Economy::GetRamenPrice));
  price += finishEffect_[FinishSkill::TYPE_SALE_PRICE_UP] -
           finishEffect_[FinishSkill::TYPE_SALE_PRICE_DOWN] + itemParam_[ITEM_PARAM_SALE_PRICE];
  // The floor holds for the ramen alone, and toppings are charged on top of it.
  price = std::max(price, kLeastPrice);
  for (const Topping& topping : topping_) price += topping.GetMaterial().GetSalePrice(skills);
  return price;
}

int RamenRecipe::GetCostPrice() const {
  const data::ToppingPriceSkills skills = GetPriceSkills(parent_);
  int cost = skills.ChangeCostPrice(noodles_.GetCostPrice() + soup_.GetCostPrice());
  cost += itemParam_[ITEM_PARAM_COST_PRICE] - finishEffect_[FinishSkill::TYPE_COST_PRICE_DOWN];
  cost = std::max(cost, kLeastPrice);
  for (const Topping& topping : topping_) cost += topping.GetMaterial().GetCostPrice(skills);
  // The trend comes last here and may push the sum down again, so the floor is needed a second
  // time.
  return std::max(FollowTrend(cost, &data::Economy::GetRamenCost), kLeastPrice);
}

int RamenRecipe::GetItemParam(ItemParam type, Rivals rivals) const {
  switch (type) {
    case ITEM_PARAM_DIFFICULT: return GetDifficult();
    case ITEM_PARAM_SALE_PRICE: return GetSalePrice();
    case ITEM_PARAM_TASTE: return GetTaste(rivals);
    case ITEM_PARAM_CHARM: return GetCharm(rivals);
    case ITEM_PARAM_COST_PRICE: return GetCostPrice();
    // Relies on the entries from ITEM_PARAM_DEPTH on standing in the order of RamenParam.
    default: return GetParam(static_cast<RamenParam>(type - ITEM_PARAM_DEPTH), rivals);
  }
}

int RamenRecipe::GetParamRank(int value, RankScale scale) {
  constexpr std::array kMoneyRank = {500, 750, 1000, 1500, 2000, 2500, 3000, 4500};
  const auto& ranks = scale == MONEY_SCALE ? kMoneyRank : PARAM_RANK;
  // Counts the limits that the value has reached: for money 499 is rank 0, 500 is rank 1, and 4500
  // or more is rank 8.
  return static_cast<int>(std::ranges::upper_bound(ranks, value) - ranks.begin());
}

int RamenRecipe::GetNextParamRankRatio(int value) {
  // Past the last limit there is no next rank, and PARAM_RANK[rank] below would read beyond the
  // end.
  if (value >= PARAM_RANK.back()) return 100;
  const int rank = GetParamRank(value);
  const int begin = rank == 0 ? 0 : PARAM_RANK[rank - 1];
  return Lib::GetRatio(value - begin, PARAM_RANK[rank] - begin);
}

int RamenRecipe::GetItemParamRank(ItemParam type, Rivals rivals) const {
  const bool isMoney = type == ITEM_PARAM_SALE_PRICE || type == ITEM_PARAM_COST_PRICE;
  return GetParamRank(GetItemParam(type, rivals), isMoney ? MONEY_SCALE : PARAM_SCALE);
}

int RamenRecipe::GetTotalParamRank(Rivals rivals) const {
  int sum = 0;
  for (int i = 0; i < PARAM_END; i++) {
    sum += GetParamRank(GetParam(static_cast<RamenParam>(i), rivals));
  }
  return sum / PARAM_END;
}

}  // namespace brothwick
