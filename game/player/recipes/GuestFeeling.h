#pragma once

#include "game/data/Customer.h"

namespace brothwick {

class RamenRecipe;

// What a guest would say to noodles or a soup that are still being made, or to a ramen on the menu.
// Nobody can tell before his favourite is known.
using Feeling = data::Customer::LikeComment::Feeling;

std::optional<Feeling> GetSoupFeeling(const data::Customer& guest, int soupBase);
std::optional<Feeling> GetNoodlesFeeling(const data::Customer& guest, const NoodlesParams& noodles);
std::optional<Feeling> GetRamenFeeling(const data::Customer& guest, const RamenRecipe& ramen);

}  // namespace brothwick
