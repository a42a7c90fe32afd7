/*
 * Freezes a recipe, or a rival's menu entry, into an order and answers the kitchen's questions
 * about it. The constructors copy prices, parameters, noodles and soup, and the getters read only
 * these copies. A rival's ticket has enemyMenu_ instead of noodles and soup, so getters that
 * depend on them test it first.
 */
#include "game/company/recipes/RamenTicket.h"

#include "game/data/StoreEquip.h"

namespace brothwick {

RamenTicket::RamenTicket(const RamenRecipe& recipe, int index, HumanCustomer& human)
    : name_(recipe.GetName()),
      color_(index),
      salePrice_(recipe.GetSalePrice()),
      costPrice_(recipe.GetCostPrice()),
      noodles_(recipe.noodles_),
      soup_(recipe.soup_),
      human_(&human) {
  toppingSkill_ = recipe.toppingSkill_;
  // The copied soup lets go of the shop, so rivals no longer lower its values.
  soup_->parent_ = nullptr;
  TakeValues(recipe);
  for (const RamenRecipe::Topping& topping : recipe.topping_) toppings_.AddElement(topping.id_);
}

RamenTicket::RamenTicket(const data::RivalMenu& menu, int index, HumanCustomer& human)
    : color_(index), salePrice_(menu.price_), human_(&human), enemyMenu_(menu.GetCopy()) {}

void RamenTicket::TakeValues(const RamenRecipe& recipe) {
  for (int i = 0; i < PARAM_END; i++) param_[i] = recipe.GetParam(static_cast<RamenParam>(i));
  ease_ = recipe.GetEase();
}

int RamenTicket::GetTaste() const {
  if (enemyMenu_) return enemyMenu_->flavor_;
  return (param_[PARAM_DEPTH] + param_[PARAM_VOLUME]) / 2;
}

int RamenTicket::GetCharm() const {
  if (enemyMenu_) return enemyMenu_->charm_;
  return (param_[PARAM_FLAVOR] + param_[PARAM_CHARISMA]) / 2;
}

int RamenTicket::GetDifficult() const {
  // This is half the average of taste and charm. With 300 and 100 it is 100; an ease_ of 30 is cut
  // to 10, which leaves 90.
  const int difficulty = (GetTaste() + GetCharm()) / 4;
  return difficulty - std::min(ease_, difficulty / 10);
}

int RamenTicket::ForeseeDifficulty(const RamenRecipe& recipe) {
  // Parameters and ease_ are all that GetDifficult() needs of a ticket without enemyMenu_.
  RamenTicket ticket;
  ticket.TakeValues(recipe);
  return ticket.GetDifficult();
}

int RamenTicket::GetSoupFeatureIndex() const {
  if (enemyMenu_) return enemyMenu_->genre_;
  return soup_ ? soup_->GetFeatureIndex() : 0;
}

data::Bowl::Meal RamenTicket::GetMeal() const {
  using data::Bowl;
  return {IsEnemyTicket() ? Bowl::Meal::RIVAL_RAMEN : Bowl::Meal::RAMEN, GetSoupFeatureIndex(),
          toppings_.Span()};
}

int RamenTicket::GetBoilTime(const data::StoreEquip& boiler) const {
  const int time = boiler.boilTime_;
  if (enemyMenu_) return time;
  // A ticket of the company's own must have noodles, or value() throws.
  const NoodlesParams& noodles = noodles_.value().params_;
  return time + time * GetExtraBoilTime(noodles.waterRatio, noodles.thickType) / 100;
}

// Thick and soft noodles fill more.
int RamenTicket::GetEatVolume() const {
  if (enemyMenu_) return enemyMenu_->volume_;
  const NoodlesParams& noodles = noodles_.value().params_;
  const int volume = param_[PARAM_VOLUME];
  // Volume 200, thickType 2 and waterRatio 30 give 200 + 20 + 6 = 226, times 100.
  return (volume + noodles.thickType * volume * 5 / 100 + noodles.waterRatio / 10 * volume / 100) *
         100;
}

}  // namespace brothwick
