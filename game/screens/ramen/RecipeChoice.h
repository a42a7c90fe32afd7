#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class NoodlesRecipe;
class SoupRecipe;

// Lists from which noodles or a soup are chosen for a ramen, in several orders, and how well each
// goes with the other one. The result is the place in the given list, or -1.
Ref<SubForm> MakeNoodlesChoice(const Vector<Ref<NoodlesRecipe>>& noodles, int chosen,
                               const SoupRecipe& soup);
Ref<SubForm> MakeSoupChoice(const Vector<Ref<SoupRecipe>>& soups, int chosen,
                            const NoodlesRecipe& noodles);

}  // namespace brothwick
