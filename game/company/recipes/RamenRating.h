#pragma once

#include "game/company/recipes/RamenTicket.h"

namespace brothwick {

namespace data {
class Customer;
}

// How a guest judges a bowl: whether it is the soup and the noodles he likes, and whether it has
// what he wishes for. A perfect match is worth 100.
struct RatedRamen {
  explicit RatedRamen(const RamenRecipe& recipe);
  explicit RatedRamen(const RamenTicket& ticket);

  enum class Mood { Steady, Changing };  // a changing one takes off up to a fifth
  int Rate(const data::Customer& guest, Mood mood = Mood::Changing) const;
  int GetLikeRamenScore(const data::Customer& guest) const;  // of soup and noodles alone: 0 to 6

  int soup, thickType, shapeType;
  std::array<int, PARAM_END> param;
};

}  // namespace brothwick
