/*
 * Turns a guest's likes into a feeling, or into nothing while his favourite is unknown outside a
 * rally. Soup and noodles are compared straight with his likes, whereas a finished ramen is rated
 * first and his comment on that rating supplies the feeling.
 */
#include "game/company/recipes/GuestFeeling.h"

#include "game/company/recipes/RamenRating.h"
#include "game/company/recipes/RamenRecipe.h"

namespace brothwick {

using data::Customer;

namespace {

bool IsKnown(const Customer& guest, Occasion occasion) {
  return occasion == Occasion::Rally || guest.IsLikeFound();
}

}  // namespace

std::optional<Feeling> GetSoupFeeling(const Customer& guest, std::optional<int> soupBase,
                                      Occasion occasion) {
  if (!IsKnown(guest, occasion)) return {};
  // The empty result is kept for an unknown favourite. The base is tested first, because it may
  // only be read when there is one.
  return soupBase && guest.IsLikeSoup(*soupBase) ? Feeling::DELIGHTED : Feeling::SO_SO;
}

std::optional<Feeling> GetNoodlesFeeling(const Customer& guest, const NoodlesParams& noodles,
                                         Occasion occasion) {
  if (!IsKnown(guest, occasion)) return {};
  const bool isThickness = noodles.thickType == guest.likeThick_;
  const bool isShape = noodles.shapeType == guest.likeShape_;
  if (isThickness && isShape) return Feeling::DELIGHTED;
  return isThickness || isShape ? Feeling::HAPPY : Feeling::SO_SO;
}

std::optional<Feeling> GetRamenFeeling(const Customer& guest, const RamenRecipe& ramen,
                                       Occasion occasion) {
  if (!IsKnown(guest, occasion)) return {};
  // Steady leaves the total as it is, without the reduction that a changing mood brings.
  const int rating = RatedRamen(ramen).Rate(guest, RatedRamen::Mood::Steady);
  return guest
      .GetLikeRamenComment(ramen.noodles_.params_, ramen.soup_.GetFeatureIndex(), rating, occasion)
      .feeling;
}

}  // namespace brothwick
