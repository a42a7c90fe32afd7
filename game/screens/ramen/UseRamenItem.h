#pragma once

#include "game/forms/SubForm.h"
#include "game/screens/ramen/RamenEntry.h"

namespace brothwick {

namespace data {
class ItemData;
}

// Changes one of the values of a ramen for good, with as many pieces of an item as the player
// wants.
Ref<SubForm> MakeUseRamenItem(const Vector<RamenEntry>& ramen, int shown, data::ItemData& item);
Ref<SubForm> MakeRamenItems(const Ref<RamenRecipe>& ramen);  // the items that could do so

// Now and then, in place of a value: an arrow that says which way the item will move it, or a 0
// where it won't. Tells whether it has.
bool DrawItemForecast(const SubForm& form, Graphics& g, const data::ItemData& item,
                      const RamenRecipe& ramen, const Rect& cell);

}  // namespace brothwick
