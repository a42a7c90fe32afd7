#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class NoodlesRecipe;
class SoupRecipe;

// What can be done with a recipe that the player looks at, and the result of its window.
enum class RecipeUse {
  Result,  // just made: kept or thrown away
  Book,    // the same, for one of those in the book
  Log      // nothing
};
enum RecipeAnswer : int { kKept, kThrownAway };

// Pages through the recipes. Whoever throws one away gets soul points for it, but it is the opener
// who takes it out of the book: form.page_ tells which was shown last.
Ref<SubForm> MakeNoodlesDetail(const Vector<Ref<NoodlesRecipe>>& recipes, int shown, RecipeUse use);
Ref<SubForm> MakeSoupDetail(const Vector<Ref<SoupRecipe>>& recipes, int shown, RecipeUse use);

}  // namespace brothwick
