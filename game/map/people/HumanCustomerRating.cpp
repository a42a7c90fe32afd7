/*
 * Turns a meal into a score and the score into the guest's reaction. Judge starts it: RateMeal
 * fills a MealRating with the worth of the ramen, the shop's bonuses and the points from skills,
 * and the result picks the next step of the meal. Rating also changes the guest, his regular
 * count, interest and dash among them, so it should run once per meal. ticket_ must be set
 * throughout.
 */
#include <algorithm>

#include "game/company/recipes/RamenRating.h"
#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/ItemData.h"
#include "game/data/RamenSkill.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopChain.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/MealRating.h"

namespace brothwick {

using data::RamenSkill;

// Whoever is not content goes without a word; some show it.
void HumanCustomer::Judge(EatOrder& meal, const StoreInfo& store) {
  meal.rating = RateMeal(meal, store);
  const int pass = GetModel().PassPoint();
  if (isReviewer_ || meal.rating >= pass) {
    // With a pass point of 60, a score of 59 makes him leave, 60 to 79 leads to RATE and 80 or
    // more to PLEASED. A reviewer doesn't leave this way, however low the score.
    meal.step = meal.rating >= MealRating::kDelicious ? EatOrder::PLEASED : EatOrder::RATE;
    return;
  }
  meal.step = EatOrder::LEAVE;
  constexpr int kDown = 0, kBroken = 5;
  if (Lib::Random(4) == 0) {
    // One unhappy guest in four shows an icon. With a pass point of 60, a score of 29 is under
    // half and gives kBroken, while 30 gives kDown.
    SetFeelingIcon(Lib::GetRatio(meal.rating, pass) < 50 ? kBroken : kDown, 20);
  }
}

int HumanCustomer::RateMeal(const EatOrder& meal, const StoreInfo& store) {
  MealRating rating;
  rating.ramen = isReviewer_ ? RateMenu(store) : RateRamen(store);
  rating.clerk = evaluationRatio_;
  rating.equipment = store.GetEquipOtherEffect(data::StoreEquip::O_TYPE_GUEST_POINT_UP);
  rating.item = Company::GetInstance().GetUseCustomerEffect(data::ItemData::CUSTOMER_TYPE_POINT_UP);
  const int depth = RamenRecipe::GetParamRank(ticket_->param_[PARAM_DEPTH]);
  // A depth of rank 3 adds between 3 and 6 points.
  rating.points = EnjoySkills() + Lib::GetRand(depth, 2 * depth) +
                  store.GetStorePartsEffect(data::StoreParts::EFFECT_TYPE_GRADING);
  rating.aura = aura_;
  // A reviewer keeps the default of 100, so his score is never cut for leftovers.
  if (!isReviewer_) rating.eaten = meal.percent;
  if (rating.IsLeftOver()) SetFukidashi({data::ID_NOKOSIMASU, data::ID_MOU_MURI}, 20);
  return rating.Get();
}

int HumanCustomer::RateRamen(const StoreInfo& store) {
  const RatedRamen ramen(*ticket_);
  const int rating = ramen.Rate(GetModel());
  AddRegularCount(store.GetStorePartsEffect(data::StoreParts::EFFECT_TYPE_REGULAR) +
                  ramen.GetLikeRamenScore(GetModel()) * 10);
  return rating;
}

// Judges look at the best that the shop has to offer.
int HumanCustomer::RateMenu(const StoreInfo& store) {
  const auto review = ShopChain::GetInstance().review_.GetEntryReview();
  // A worth of 0 also cancels the bonuses of clerk, equipment and item, which are percentages of
  // it; only the points remain.
  if (!review) return 0;
  return std::max(Lib::GetRatioValue(store.GetReviewScore(*review), 80, 120), 5);
}

// The skills of the ramen work on him. Gives what they add to his judgement.
int HumanCustomer::EnjoySkills() {
  int points = 0;
  const auto enjoy = [&](RamenSkill::Type type) {
    points += ticket_->GetSkillValue(type).value1;
    if (!isReviewer_) AddRegularCount(5);
  };
  const data::Customer& model = GetModel();
  const Ptr<const RamenSkill> grading = ticket_->GetRamenSkill(RamenSkill::TYPE_GRADING);
  // This skill works only if the bowl has soup and he likes the taste that the skill is for.
  if (grading && ticket_->soup_ && model.IsLikeSoup(grading->taste_)) {
    enjoy(RamenSkill::TYPE_GRADING);
  }
  const RamenSkill::Type gender =
      model.gender_ == data::Customer::GENDER_MAN ? RamenSkill::TYPE_MAN : RamenSkill::TYPE_WOMAN;
  if (ticket_->GetRamenSkill(gender)) enjoy(gender);

  if (ticket_->GetRamenSkill(RamenSkill::TYPE_DASH)) {
    // The time is set, not added, so another such bowl starts the 400 afresh.
    dashTime_ = 400;
    dashRatio_ = ticket_->GetSkillValue(RamenSkill::TYPE_DASH).value1;
  }
  if (ticket_->GetRamenSkill(RamenSkill::TYPE_INTEREST)) {
    AddInterest(3 * ticket_->GetSkillValue(RamenSkill::TYPE_INTEREST).value1);
  }
  return points;
}

void HumanCustomer::AddRegularCount(int point) {
  // The count belongs to the customer model, so guests who share a model add to it together.
  const auto gift = GetModel().AddRegularCount(point);
  if (!gift) return;
  ShopChain::GetInstance().shows_.AddGuestGift(GetModel(), gift->index,
                                               gift->isForRegular ? ticket_->name_ : String());
}

}  // namespace brothwick
