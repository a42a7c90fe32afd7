#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Sells materials by the cart, and buys them back.
Ref<SubForm> MakeFoodShop();
bool IsFoodShopOpen();
bool HasNewFood();

// The same, entered to buy for what is being made.
enum class FoodTab : int { Noodles, Soup, Toppings };
Ref<SubForm> MakeFoodShop(FoodTab tab);

}  // namespace brothwick
