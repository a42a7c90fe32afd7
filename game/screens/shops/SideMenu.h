#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// The side menu of a shop, a page of its menu: toppings that guests buy with their ramen.
bool HasSideRoom(const StoreInfo& shop);
void DrawSideMenu(SubForm& form, Graphics& g, const StoreInfo& shop);

}  // namespace brothwick
