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

// What that would change with average luck: 0 where the value can go no further.
int ForeseeRamenItem(const data::ItemData& item, int pieces, const RamenRecipe& ramen);

}  // namespace brothwick
