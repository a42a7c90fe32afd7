#pragma once

#include <cstdint>
#include <optional>

#include "game/data/NoodlesParams.h"
#include "game/data/SoupParams.h"
#include "game/drawing/LibDigits.h"
#include "game/forms/Boxes.h"

namespace brothwick {

class SoupRecipe;

namespace data {
class GrowingMaterial;
}

// How windows show noodles, soups and what they make of each other.

// That something is done, about x. A light sweeps over it in the first frames.
void DrawCompleteTitle(Graphics& g, int x, int y, int frame);

// The mark of a recipe; one that the company has invented itself has a mark of its own.
enum class RecipeKind : int { Noodles, Soup, Ramen };
void DrawRecipeIcon(Graphics& g, int x, int y, RecipeKind kind, bool isOriginal = false);

// In a dark frame.
void DrawNoodlesPicture(Graphics& g, const Rect& area, const NoodlesParams& noodles);
void DrawSoupPicture(Graphics& g, const Rect& area, const SoupRecipe& soup);

// The level of a material that can still grow, and how far it is to the next one.
void DrawMaterialLevel(Graphics& g, Point corner, int width, const data::GrowingMaterial& material);

// A plate with a clock, 86 wide, to lie over the foot of a picture.
void DrawBoilTime(Graphics& g, int x, int y, const NoodlesParams& noodles);

// How well noodles go with a soup, about a point. There is a question mark until the player has
// tried it.
void DrawMatch(Graphics& g, Point middle, std::optional<int> match);

// What guests pay for it and what its materials cost, one below the other or side by side.
void DrawPriceBox(Graphics& g, int x, int y, int64_t salePrice, int64_t costPrice, int step = 23);
void DrawPriceRow(Graphics& g, int x, int y, int64_t salePrice, int64_t costPrice);

// A value in its cell, 31 high or somewhat less. A cell of noodles has its own width.
enum NoodlesCell : int { CELL_FLAVOR, CELL_TEXTURE, CELL_WATER, CELL_SHAPE, CELL_END };
inline constexpr std::array<int, CELL_END> kNoodlesCells = {42, 42, 53, 63};
void DrawNoodlesCell(Graphics& g, const Rect& cell, NoodlesCell value, const NoodlesParams& noodles,
                     StateBack back = StateBack::Blue);
// While the player looks at a choice, by how much that would change it takes the place of its name.
void DrawChange(Graphics& g, Point middle, int change, const Lib::Jump& jump = {});
void DrawNoodlesCell(Graphics& g, const Rect& cell, NoodlesCell value, const NoodlesParams& noodles,
                     int change);
inline constexpr Size kSoupCell{51, 31};
void DrawSoupCell(Graphics& g, int x, int y, SoupParam param, int value,
                  StateBack back = StateBack::Blue);
// While it is made, in a cell of any size.
struct SoupCellLook {
  int change = 0;  // that a choice would bring: it takes the place of the rank
  bool hasName = true;
};
void DrawSoupCell(Graphics& g, const Rect& cell, SoupParam param, int value,
                  const SoupCellLook& look);

}  // namespace brothwick
