/*
 * Brings a recipe or a ticket into the same few numbers, so that one calculation serves both. Rate
 * adds points for soup and noodles to points for the parameters a guest wishes for, while
 * GetLikeRamenScore looks at soup and noodles alone.
 */
#include "game/company/recipes/RamenRating.h"

#include "game/company/Company.h"
#include "game/data/Customer.h"
#include "game/data/Economy.h"
#include "game/drawing/LibMath.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick {

RatedRamen::RatedRamen(const RamenRecipe& recipe)
    : soup(recipe.soup_.GetFeatureIndex()),
      thickType(recipe.noodles_.params_.thickType),
      shapeType(recipe.noodles_.params_.shapeType) {
  for (int i = 0; i < PARAM_END; i++) param[i] = recipe.GetParam(static_cast<RamenParam>(i));
}

RatedRamen::RatedRamen(const RamenTicket& ticket)
    : soup(ticket.GetSoupFeatureIndex()),
      thickType(ticket.noodles_.value().params_.thickType),
      shapeType(ticket.noodles_.value().params_.shapeType),
      param(ticket.param_) {}

int RatedRamen::Rate(const data::Customer& guest, Mood mood) const {
  const Ptr<const data::Economy> trend = Company::GetInstance().GetEconomy();
  const bool isBoom = trend && trend->IsBoomSoupType(soup);
  // A boom counts 30 whatever the guest likes, so a bowl that meets his wishes exactly can reach
  // 30 + 5 + 5 + 80 = 120 instead of 100.
  const int soupPoints = isBoom ? 30 : guest.IsLikeSoup(soup) ? 10 : 2;
  const int thickPoints = thickType == guest.likeThick_ ? 5 : 2;
  const int shapePoints = shapeType == guest.likeShape_ ? 5 : 2;

  int wishes = 0;
  // The wishes share 80 points equally: with two of them, a parameter of 50 against a wish of 100
  // brings 40 * 50 / 100 = 20. More than he wished for brings more, without a limit.
  for (int i = 0; i < PARAM_END; i++) wishes += guest.GetShowRamenParam(i) > 0;
  auto points = static_cast<float>(soupPoints + thickPoints + shapePoints);
  for (int i = 0; i < PARAM_END; i++) {
    const int wish = guest.GetShowRamenParam(i);
    if (wish == 0) continue;
    points += 80.0f / static_cast<float>(wishes) * static_cast<float>(param[i]) /
              static_cast<float>(wish);
  }
  const int total = Truncate(points);
  return mood == Mood::Changing ? Lib::GetRatioValue(total, 80, 100) : total;
}

int RatedRamen::GetLikeRamenScore(const data::Customer& guest) const {
  const int score = 2 * guest.IsLikeSoup(soup) + (thickType == guest.likeThick_) +
                    (shapeType == guest.likeShape_);
  // Only a full match makes 2 + 1 + 1, and it is lifted to 6; the other results are 0 to 3.
  return score == 4 ? 6 : score;
}

}  // namespace brothwick
