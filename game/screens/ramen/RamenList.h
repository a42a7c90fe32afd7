#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class RamenRecipe;
class StoreInfo;

namespace data {
class ItemData;
}

// All ramen that the company has invented, those on the menus first. Each opens its page.
Ref<SubForm> MakeRamenBook();

// Those that no shop sells, from which one is chosen for the menu of this one: with what the guests
// of a region make of them. It stays in the book: whoever opened the list takes it.
Ref<SubForm> MakeRamenList(const StoreInfo& shop);

Ref<RamenRecipe> GetChosenRamen(SubForm& list);  // none when the player went back

// All of them, to choose which one gets an item. It closes when that has run out.
Ref<SubForm> MakeItemRamenList(data::ItemData& item);

}  // namespace brothwick
