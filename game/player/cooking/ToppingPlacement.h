#pragma once

#include <optional>

#include "game/company/recipes/RamenRecipe.h"
#include "game/data/ToppingCombo.h"

namespace brothwick {

// All that toppings change about a ramen: what items change as well, by ItemParam, and then the
// points for each type of RamenSkill.
constexpr int GetPointsIndex(data::RamenSkill::Type type) { return int{ITEM_PARAM_END} + type; }
inline constexpr int kToppingValues = GetPointsIndex(data::RamenSkill::TYPE_END);
using ToppingValues = std::array<int, kToppingValues>;
ToppingValues GetToppingValues(const data::ToppingMaterial& topping);
// Without the rivals of its shop, so that a topping adds just what it promises.
ToppingValues GetToppingValues(const RamenRecipe& ramen);

// A topping leaves the stock and lies in the bowl from now on. The ramen has at once what follows
// from it, and the topping editor tells of it afterwards.
struct ToppingPlacement {
  struct Combo {
    Ptr<const data::ToppingCombo> row;
    std::array<int, PARAM_END> gains{};
  };

  // None when the stock is empty or the bowl full.
  static std::optional<ToppingPlacement> Place(RamenRecipe& ramen,
                                               const RamenRecipe::Topping& topping);

  Vector<Ptr<const data::RamenSkill>> skills;  // new ones
  Vector<Combo> combos;
};

}  // namespace brothwick
