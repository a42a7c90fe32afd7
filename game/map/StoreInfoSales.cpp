/*
 * Sells ramen and toppings and books the sales in the shop's month and, unless a rival owns the
 * shop, in the company's money. SellRamen counts the guest, hands over to SellRivalMenu in a
 * rival's shop, or else picks a dish, books it, takes the money and leaves the guest a ticket.
 * SellSideMenu adds toppings to such a ticket.
 */
#include <limits>

#include "game/company/recipes/RamenRating.h"
#include "game/data/Customer.h"
#include "game/data/RamenSkill.h"
#include "game/data/Review.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopChain.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"

// What guests get for their money, and how it is booked.

namespace brothwick {
namespace {

// A guest who has too little leaves what he has.
void Pay(HumanCustomer& guest, int price) {
  // Only the guest's purse stops at 0; the callers book the full price. With 500 in hand and a
  // price of 800 he keeps 0, and the shop still takes 800.
  guest.haveMoney_ = std::max(guest.haveMoney_ - price, 0);
}

}  // namespace

int StoreInfo::SellRamen(HumanCustomer& guest) {
  monthly_.guestNum++;
  if (IsEnemyStore()) return SellRivalMenu(guest);
  ShopChain& company = ShopChain::GetInstance();
  const Ptr<const data::Review> review = company.review_.GetEntryReview();
  int index = 0;
  if (review && guest.isReviewer_) {
    index = GetReviewedMenu(*review);
  } else {
    // Needs at least one recipe: for an empty menu the choice is 0, and menu_[0] is read next.
    index = ChooseMenu(guest);
    company.takingInfo_ = {.store = this, .ramen = menu_[index]};
  }
  RamenRecipe& recipe = *menu_[index];
  const int price = recipe.GetSalePrice();
  company.AddMoney(MONEY_TYPE_SALE, price);
  company.count_[COUNT_GUEST_NUM]++;
  company.AddManagementExp(guest.GetModel().GetLv() / 4);
  recipe.buyCount_++;
  monthly_.income += price;
  monthly_.costRamen += recipe.GetCostPrice();
  recipe.AddMonthlyReport();
  Pay(guest, price);
  guest.ticket_ = MakeRef<RamenTicket>(recipe, index, guest);
  return index;
}

int StoreInfo::SellRivalMenu(HumanCustomer& guest) {
  const int index = Lib::Random(enemyInfo_->menu_.Size());
  data::RivalMenu& dish = enemyInfo_->menu_[index];
  dish.AddMonthlyReport();
  monthly_.income += dish.price_;
  // There is no recipe to take the cost from, so it is a quarter of the price: 700 costs 175.
  monthly_.costRamen += dish.price_ / 4;
  Pay(guest, dish.price_);
  guest.ticket_ = MakeRef<RamenTicket>(dish, index, guest);
  return index;
}

// Judges take the ramen that meets their terms best.
int StoreInfo::GetReviewedMenu(const data::Review& review) const {
  // Of equal scores the first wins. An empty menu gives 0, which is no valid index then, so
  // GetReviewScore checks for that first.
  const auto best = std::ranges::max_element(menu_, {}, [&](const Ref<RamenRecipe>& recipe) {
    return review.GetRamenScore(recipe->GetReviewed());
  });
  return static_cast<int>(best - menu_.begin());
}

int StoreInfo::GetReviewScore(const data::Review& review) const {
  if (menu_.IsEmpty()) return -1;
  return review.GetRamenScore(menu_[GetReviewedMenu(review)]->GetReviewed());
}

// Guests prefer what they like best of what they can pay; if that is nothing, of all.
int StoreInfo::ChooseMenu(const HumanCustomer& guest) const {
  struct Dish {
    int index, rating;
  };
  Vector<Dish> dishes;
  const auto consider = [&](int budget) {
    for (int i = 0; i < menu_.Size(); i++) {
      if (menu_[i]->GetSalePrice() > budget) continue;
      dishes.AddElement({i, RatedRamen(*menu_[i]).Rate(guest.GetModel())});
    }
  };
  consider(guest.haveMoney_);
  if (dishes.IsEmpty()) consider(std::numeric_limits<int>::max());
  Lib::ExchangeSort(dishes, [](const Dish& a, const Dish& b) { return a.rating > b.rating; });

  // The list is walked best first, round and round, until a dish is hit. The chance shrinks with
  // each miss: 60, 30, 15, 7, then 5 from there on. With two dishes the best gets 60, the other
  // 30, the best again 15.
  int chance = 60;
  for (int i = 0; i < dishes.Size() * 1000; i++) {
    const Dish& dish = dishes[i % dishes.Size()];
    if (Lib::Random(101) < chance) return dish.index;
    chance = chance > 9 ? chance / 2 : 5;
  }
  return 0;
}

// The shop's skills are booked, but the guest pays the plain price, and that is what comes in.
void StoreInfo::SellSideMenu(RamenTicket& ticket, data::ToppingMaterial& topping) {
  if (!ticket.human_) return;
  ticket.toppings_.AddElement(topping.id_);
  ticket.addToppinng_.AddElement(topping.id_);
  const data::ToppingPriceSkills skills = ticket.GetPriceSkills(this);
  monthly_.income += topping.GetSalePrice(skills);
  monthly_.costRamen += topping.GetCostPrice(skills);
  topping.AddMonthlyReport(skills);

  ShopChain& company = ShopChain::GetInstance();
  company.takingInfo_ = {.store = this, .topping = &topping};
  company.AddMoney(MONEY_TYPE_SALE, topping.GetSalePrice());
  Pay(*ticket.human_, topping.GetSalePrice());
  // Cut off after each topping: 5 with -8 added becomes 0, and the next topping counts up from
  // there.
  for (int i = 0; i < PARAM_END; i++) {
    ticket.param_[i] = std::max(ticket.param_[i] + topping.GetParam(i), 0);
  }
}

// Adds up over the whole menu; Arrivals caps the sum and uses it as the shop's weight when a guest
// chooses where to eat.
int StoreInfo::GetRamenSkillInRatio() const {
  int sum = 0;  // rivals have no recipes
  for (const Ref<RamenRecipe>& recipe : menu_) {
    sum += recipe->GetSkillValue(data::RamenSkill::TYPE_COMING).value1;
  }
  return sum;
}

}  // namespace brothwick
