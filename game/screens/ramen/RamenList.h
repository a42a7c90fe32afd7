#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class RamenRecipe;
class StoreInfo;

namespace data {
class ItemData;
class RallyData;
}  // namespace data

// All ramen that the company has invented, those on the menus first. Each opens its page.
Ref<SubForm> MakeRamenBook();

// Those that no shop sells, from which one is chosen for the menu of this one: with what the guests
// of a region make of them. It stays in the book: whoever opened the list takes it.
Ref<SubForm> MakeRamenList(const StoreInfo& shop);

Ref<RamenRecipe> GetChosenRamen(SubForm& list);  // none when the player went back

// All of them, to choose which one enters a rally, with how each would do there. The player can
// leaf through the rallies meanwhile.
Ref<SubForm> MakeRallyRamenList(const Vector<Ptr<data::RallyData>>& rallies, int shown);
struct RallyChoice {
  Ref<RamenRecipe> ramen;  // none when the player went back
  int rating;              // see ForeseeRally
  int rally;               // of the list
};
RallyChoice GetRallyChoice(SubForm& list);

// All of them, to choose which one gets an item.
Ref<SubForm> MakeItemRamenList(data::ItemData& item);

}  // namespace brothwick
