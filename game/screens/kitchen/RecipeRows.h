#pragma once

#include "game/screens/kitchen/RecipeBoxes.h"

namespace brothwick {

class NoodlesRecipe;

// What the lists of noodles and soups have in common.

inline constexpr int kRecipeRow = 22;

// Its mark and its name, at the left end of its row.
void DrawRecipeName(Graphics& g, const Rect& field, const NoodlesRecipe& noodles);
void DrawRecipeName(Graphics& g, const Rect& field, SoupRecipe& soup);

// What noodles are like, at its right end, a part at a time; and what that is, above the list.
enum NoodlesPage : int {
  NOODLES_PAGE_TASTE,  // flavour and texture
  NOODLES_PAGE_WATER,
  NOODLES_PAGE_SHAPE,
  NOODLES_PAGE_END
};
void DrawNoodlesHeads(Graphics& g, const Rect& row, NoodlesPage page);
void DrawNoodlesValues(Graphics& g, const Rect& row, const NoodlesRecipe& noodles,
                       NoodlesPage page);

// There is room for half of what a soup tastes of, or for all of it where no names stand.
enum SoupPage : int { SOUP_PAGE_BASES, SOUP_PAGE_FLAVORS, SOUP_PAGE_ALL, SOUP_PAGE_END };
void DrawSoupHeads(Graphics& g, const Rect& row, SoupPage page);
void DrawSoupRanks(Graphics& g, const Rect& row, const SoupRecipe& soup, SoupPage page);

}  // namespace brothwick
