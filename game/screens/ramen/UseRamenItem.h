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

}  // namespace brothwick
