#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

class StoreInfo;

namespace data {
class ToppingMaterial;
}

// The side menu of a shop, a page of its menu: toppings that guests buy with their ramen. One piece
// of each goes from stock into the shop, and comes back when it is taken off.

bool HasSideRoom(const StoreInfo& shop);
void SellBeside(StoreInfo& shop, data::ToppingMaterial& topping);
void TakeOffSide(StoreInfo& shop, int place);

void DrawSideMenu(SubForm& form, Graphics& g, const StoreInfo& shop);

}  // namespace brothwick
