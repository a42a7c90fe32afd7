/*
 * Reduces a ramen or a rival's menu to the few numbers that a rally needs, and judges them by a
 * guest's taste. The two constructors fill the same fields, but a rival's bowl has no noodles, and
 * Judge scores it on a simpler scale for that reason. Judge adds up taste, fame and skills for one
 * guest; GetPoints sums this over the guests of a rally, without running one.
 */
#include "game/rally/RallyBowl.h"

#include "game/company/Company.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/Customer.h"
#include "game/data/Economy.h"
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibMath.h"

namespace brothwick {

using data::Customer;
using data::EnemyStoreModel;
using data::RamenSkill;

// Fetched once for a whole rally, so that Judge needn't look it up for each guest.
RallyTaste GetRallyTaste(const data::RallyData& rally) {
  RallyTaste taste;
  for (int i = 0; i < PARAM_END; i++) {
    taste[i] = rally.GetCustomerTaste(static_cast<RamenParam>(i));
  }
  return taste;
}

RallyBowl::RallyBowl(const RamenRecipe& ramen)
    : popular_(ramen.GetTaste(Rivals::Ignored)),
      charisma_(ramen.GetCharm(Rivals::Ignored)),
      eatTime_(100 - ramen.GetSkillValue(RamenSkill::TYPE_EAT_SPEED).value1),
      soups_{ramen.soup_.GetFeatureIndex()},
      noodles_{{ramen.noodles_.params_.thickType, ramen.noodles_.params_.shapeType}} {
  for (int i = 0; i < PARAM_END; i++) {
    params_[i] = ramen.GetParam(static_cast<RamenParam>(i), Rivals::Ignored);
  }
  const Ptr<const data::Economy> trend = Company::GetInstance().GetEconomy();
  // Without a trend there is no boom. The soup has been set in the initialiser list, so front()
  // has something to return.
  isBoom_ = trend && trend->IsBoomSoupType(soups_.front());

  skills_.forMen = ramen.GetSkillValue(RamenSkill::TYPE_MAN).value1;
  skills_.forWomen = ramen.GetSkillValue(RamenSkill::TYPE_WOMAN).value1;
  if (const auto grading = ramen.GetRamenSkill(RamenSkill::TYPE_GRADING)) {
    skills_.soup = grading->taste_;
    skills_.forSoup = grading->value1_;
  }
}

RallyBowl::RallyBowl(const EnemyStoreModel& rival)
    : popular_(rival.GetRallyParam(EnemyStoreModel::PARAM_FLAVOR)),
      charisma_(rival.GetRallyParam(EnemyStoreModel::PARAM_CHARM)) {
  for (const data::RivalMenu& menu : rival.menu_) {
    soups_.push_back(menu.genre_);
    // A rival's popularity also serves as the value of the two properties that each dish names; a
    // property named twice isn't raised twice.
    params_.at(menu.sub1_) = params_.at(menu.sub2_) = popular_;
  }
}

RallyScore RallyBowl::Judge(const Customer& guest, const RallyTaste& taste) const {
  const bool isSoup = std::ranges::find(soups_, guest.likeSoup_) != soups_.end();
  float points, liking = isSoup ? 25 : 0;
  if (noodles_) {
    const bool isThickness = noodles_->thickType == guest.likeThick_;
    const bool isShape = noodles_->shapeType == guest.likeShape_;
    // A full match gives 50, the soup alone 35, and nothing right still gives 15.
    points = (isSoup ? 25.0f : 5) + (isThickness ? 12.5f : 5) + (isShape ? 12.5f : 5);
    liking += (isThickness ? 12.5f : 0) + (isShape ? 12.5f : 0) + (isBoom_ ? 5 : 0);
  } else {
    // A bowl without noodles can reach the same 50, but gets 25 where the soup is wrong.
    points = isSoup ? 50 : 25;
  }

  // A bowl that has far more than the panel wishes for stands out.
  int fame = 0;
  for (int i = 0; i < PARAM_END; i++) {
    const auto [average, weight] = taste[i];
    // Such a property doesn't count, and the division below needs an average above 0.
    if (average <= 0) continue;
    const int64_t share = int64_t{params_[i]} * 100 / average;
    // Fame grows with the square of the value: 600 against an average of 200 gives a share of 300
    // and thus 6, times the weight, while 300 gives 1. The product is formed in 64 bits to leave
    // room for large values.
    fame += static_cast<int>(params_[i] * share / 30000) * weight;
  }
  points += static_cast<float>(fame + GetSkillPoints(guest));
  // Fractions are cut off only here, so two halves of 12.5 still count as 25. A liking of 55, the
  // most there is, becomes 5.
  return {Truncate(points), Truncate(liking / 10), Truncate(GetMatch(guest) / 10)};
}

int RallyBowl::GetPoints(const data::RallyData& rally) const {
  const RallyTaste taste = GetRallyTaste(rally);
  int sum = 0;
  for (const data::RallyData::Guest& guest : rally.guest_) {
    const RallyScore score = Judge(guest.GetModel(), taste);
    const bool isSpecial = guest.kind == data::RallyData::Guest::SPECIAL;
    // The bonus for special guests is worked out from their points and comes on top of them.
    sum += score.points + (isSpecial ? score.GetBonus(score.points) : 0);
  }
  return sum;
}

float RallyBowl::GetMatch(const Customer& guest) const {
  int wishes = 0;
  // The wishes are counted first, because each one gets an equal part of 50.
  for (int i = 0; i < PARAM_END; i++) wishes += guest.GetShowRamenParam(i) > 0;
  float match = 0;
  for (int i = 0; i < PARAM_END; i++) {
    const int wish = guest.GetShowRamenParam(i);
    if (wish <= 0) continue;
    // With two wishes each is worth 25, and a value at half of what is wished for brings 12.5.
    // Without wishes the loop skips everything, so there is no division by zero and the match is
    // 0.
    match += 50.0f / static_cast<float>(wishes) *
             static_cast<float>(Lib::GetRatio(params_[i], wish)) / 100;
  }
  return match;
}

int RallyBowl::GetSkillPoints(const Customer& guest) const {
  // The soup skill counts for guests whose favourite is the soup that the skill names, whatever
  // soup is in the bowl.
  const int forSoup = skills_.soup == guest.likeSoup_ ? skills_.forSoup : 0;
  return forSoup + (guest.gender_ == Customer::GENDER_MAN ? skills_.forMen : skills_.forWomen);
}

}  // namespace brothwick
