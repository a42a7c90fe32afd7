#pragma once

#include <cstdint>

#include "runtime/compat/Ref.h"

namespace brothwick {
class RamenRecipe;
class StoreInfo;
}  // namespace brothwick

namespace brothwick::simulation {

// How a player chooses among all that he can pay: by what it does for his guests, or by its price.
enum class Choice { Best, Dearest };

// What all simulated players do at the stove, as the windows let them. No act spends more than it
// may.
namespace Kitchen {

StoreInfo& GetShop();  // the main one

// A new ramen in the company's book, tasted by all guests, with toppings and the last touch of a
// clerk. None when there is too little money for it.
Ref<RamenRecipe> CookPackets(int64_t budget, Choice choice);
Ref<RamenRecipe> CookHomeMade(int64_t budget, Choice choice);

int CountGoods();  // materials and packets that he could cook with: when there are more, he will

// What the guests of the region think of it. It is worth 100 when it is all that they wish for.
int GetWorth(const RamenRecipe& ramen);

// Puts it on the menu, in the place of a worse one when that is full. False when all are better.
bool Serve(const Ref<RamenRecipe>& ramen, Choice choice);

}  // namespace Kitchen
}  // namespace brothwick::simulation
