#pragma once

#include <functional>

#include "game/forms/SubForm.h"
#include "game/player/ShopCart.h"

namespace brothwick {

namespace data {
class ItemData;
}

// Items on shelves. Those of one kind that the player has or can buy, and the way to the window
// that uses one:
Ref<SubForm> MakeItemList(bool (data::ItemData::*isMeant)() const,
                          std::function<Ref<SubForm>(data::ItemData& item)> use);

Ref<SubForm> MakeItemBag();  // all of them
bool HasNewItems();

// What the item shop sells, or takes back.
Ref<SubForm> MakeItemCounter(ShopCart::Trade trade);

}  // namespace brothwick
