/*
 * Translates what is known of a guest's taste into a feeling about a soup, noodles or a whole
 * ramen. All three functions give no value until the guest's favourite has been found, so callers
 * must tell "not known" from SO_SO.
 */
#include "game/player/recipes/GuestFeeling.h"

#include "game/player/recipes/RamenRating.h"
#include "game/player/recipes/RamenRecipe.h"

namespace brothwick {

using data::Customer;

std::optional<Feeling> GetSoupFeeling(const Customer& guest, int soupBase) {
  if (!guest.IsLikeFound()) return {};
  return guest.IsLikeSoup(soupBase) ? Feeling::DELIGHTED : Feeling::SO_SO;
}

std::optional<Feeling> GetNoodlesFeeling(const Customer& guest, const NoodlesParams& noodles) {
  if (!guest.IsLikeFound()) return {};
  const bool isThickness = noodles.thickType == guest.likeThick_;
  const bool isShape = noodles.shapeType == guest.likeShape_;
  // Both properties right give DELIGHTED, one of them HAPPY, none SO_SO.
  if (isThickness && isShape) return Feeling::DELIGHTED;
  return isThickness || isShape ? Feeling::HAPPY : Feeling::SO_SO;
}

std::optional<Feeling> GetRamenFeeling(const Customer& guest, const RamenRecipe& ramen) {
  if (!guest.IsLikeFound()) return {};
  // The rating has to come first, as the comment that carries the feeling is chosen by it.
  const int rating = RatedRamen(ramen).Rate(guest, RatedRamen::Mood::Steady);
  return guest
      .GetLikeRamenComment(ramen.noodles_.params_, ramen.soup_.GetFeatureIndex(), rating,
                           Customer::Occasion::Shop)
      .feeling;
}

}  // namespace brothwick
