#pragma once

namespace brothwick {

class RamenRecipe;

namespace data {
class ItemData;
}

// Items that change a value of a ramen for good, up to the limits of their kind.

// Uses so many pieces, as far as there are any, and gives what they have changed in all. They are
// gone even if that is nothing.
int UseRamenItem(data::ItemData& item, int pieces, RamenRecipe& ramen);

// Which way the value would go now: up for 1, down for -1, and 0 where it can go no further.
int ForeseeRamenItem(const data::ItemData& item, const RamenRecipe& ramen);

}  // namespace brothwick
