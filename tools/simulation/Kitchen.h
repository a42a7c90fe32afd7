#pragma once

#include <cstdint>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"
#include "tools/simulation/Choice.h"

namespace brothwick {
class RamenRecipe;
class StoreInfo;
}  // namespace brothwick

namespace brothwick::simulation {

// What all simulated players do at the stove, as the windows let them. No act spends more than it
// may.
namespace Kitchen {

StoreInfo& GetShop();  // the main one

// A new ramen in the company's book, tasted by all guests, with the last touch of a clerk. None
// when there is too little money for it.
Ref<RamenRecipe> CookPackets(int64_t budget, Choice choice);
Ref<RamenRecipe> CookHomeMade(int64_t budget, Choice choice);
void Decorate(const Ref<RamenRecipe>& ramen, int64_t budget, Choice choice);  // all over
void AddOneTopping(const Ref<RamenRecipe>& ramen);                            // from the stock

int CountGoods();  // materials and packets that he could cook with: when there are more, he will

// How content the guests of the region are with what each likes best. A dish that is all he wishes
// for is worth 100.
int GetWorth(const Vector<Ref<RamenRecipe>>& menu);

// All of it, as well as the company can by now.
Ref<RamenRecipe> CookSomethingNew(int64_t budget, Choice choice);
// It comes onto the menus, too, as far as it makes them better.
Ref<RamenRecipe> ServeSomethingNew(int64_t budget, Choice choice);

}  // namespace Kitchen
}  // namespace brothwick::simulation
