#pragma once

#include "game/data/Customer.h"

namespace brothwick {

class RamenRecipe;

// What a guest would say to noodles or a soup that are still being made, or to a ramen on the menu.
// Nobody can tell before his favourite is known; those who judge in a rally make no secret of it.
using Feeling = data::Customer::LikeComment::Feeling;
using Occasion = data::Customer::Occasion;

// Without a base a soup still leaves everybody cold.
std::optional<Feeling> GetSoupFeeling(const data::Customer& guest, std::optional<int> soupBase,
                                      Occasion occasion = Occasion::Shop);
std::optional<Feeling> GetNoodlesFeeling(const data::Customer& guest, const NoodlesParams& noodles,
                                         Occasion occasion = Occasion::Shop);
std::optional<Feeling> GetRamenFeeling(const data::Customer& guest, const RamenRecipe& ramen,
                                       Occasion occasion = Occasion::Shop);

}  // namespace brothwick
