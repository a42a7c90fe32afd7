/*
 * Draws the parts of a recipe's row: icon and name at the left, values or ranks at the right, and
 * the matching heads above. Heads and values get their cells from the same helpers, so they line
 * up as long as both are given rows with the same right edge and width. The page decides which
 * values are shown and how the space is divided.
 */
#include "game/screens/kitchen/RecipeRows.h"

#include "framework/render/Graphics.h"
#include "game/company/recipes/NoodlesRecipe.h"
#include "game/company/recipes/SoupRecipe.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

constexpr int kSoupColumn = 20, kNumberColumn = 34;

// Counts two columns back from the right end: column 0 starts 68 before it, column 1 starts 34
// before it.
constexpr Rect GetNumberCell(const Rect& row, int column) {
  return {row.Right() - (2 - column) * kNumberColumn, row.Y, kNumberColumn, row.Height};
}

// Covers both number cells, for a page with one text in place of two numbers.
constexpr Rect GetTextCell(const Rect& row) {
  return {row.Right() - 2 * kNumberColumn, row.Y, 2 * kNumberColumn, row.Height};
}

// Calls draw for the columns of a page from left to right, the last one ending at the right edge.
// This relies on SoupParam holding two halves of equal size, one from PARAM_SOY_SAUCE and one from
// PARAM_SEA_FOOD. With all values the width is divided without a remainder, so pixels left over
// stay free at the left end.
template <class Draw>
void ForEachColumn(const Rect& row, SoupPage page, Draw draw) {
  const int first = page == SOUP_PAGE_FLAVORS ? PARAM_SEA_FOOD : PARAM_SOY_SAUCE;
  const int count = page == SOUP_PAGE_ALL ? SOUP_PARAM_END : SOUP_PARAM_END / 2;
  const int step = page == SOUP_PAGE_ALL ? row.Width / count : kSoupColumn;
  for (int i = 0; i < count; i++) {
    draw(Rect{row.Right() - (count - i) * step, row.Y, step, row.Height},
         static_cast<SoupParam>(first + i));
  }
}

// The icon takes 18 of the field's width and the name is fitted into the rest: a field of 124
// leaves it 106.
void DrawName(Graphics& g, const Rect& field, RecipeKind kind, bool isOriginal, StringView name) {
  constexpr int kIcon = 18;
  const int middle = field.Y + field.Height / 2;
  DrawRecipeIcon(g, field.X, middle - 8, kind, isOriginal);
  Lib::DrawFitting(g, name, field.X + kIcon, middle - 6, field.Width - kIcon, Graphics::kTopLeft,
                   COLOR_FONT_BLACK);
}

}  // namespace

void DrawRecipeName(Graphics& g, const Rect& field, const NoodlesRecipe& noodles) {
  DrawName(g, field, RecipeKind::Noodles, noodles.IsOriginal(), noodles.GetName());
}

void DrawRecipeName(Graphics& g, const Rect& field, SoupRecipe& soup) {
  DrawName(g, field, RecipeKind::Soup, soup.IsOriginal(), soup.GetName());
}

void DrawNoodlesHeads(Graphics& g, const Rect& row, NoodlesPage page) {
  // The cell's enum value is also the number of the picture, so the order of the enum and of the
  // pictures must agree.
  const auto draw = [&](const Rect& cell, NoodlesCell value) {
    Lib::DrawCenterSeb(g, cell, RESWINDOW_SEB_NOODLES_STATE_FONT, value);
  };
  switch (page) {
    case NOODLES_PAGE_TASTE:
      draw(GetNumberCell(row, 0), CELL_FLAVOR);
      draw(GetNumberCell(row, 1), CELL_TEXTURE);
      break;
    case NOODLES_PAGE_WATER: draw(GetTextCell(row), CELL_WATER); break;
    case NOODLES_PAGE_SHAPE: draw(GetTextCell(row), CELL_SHAPE); break;
    case NOODLES_PAGE_END: break;
  }
}

// Uses the same cells for a page as DrawNoodlesHeads does; a new page needs a case in both.
void DrawNoodlesValues(Graphics& g, const Rect& row, const NoodlesRecipe& noodles,
                       NoodlesPage page) {
  const NoodlesParams& params = noodles.params_;
  const int middle = row.Y + row.Height / 2;
  const auto drawNumber = [&](int column, int value) {
    const Rect cell = GetNumberCell(row, column);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, cell.X + cell.Width / 2, middle - 5,
                      {.anchor = Graphics::ANCHOR_CENTER});
  };
  const auto drawText = [&](StringView text) {
    const Rect cell = GetTextCell(row);
    Lib::DrawFitting(g, text, cell.X + cell.Width / 2, middle - 6, cell.Width, Graphics::kTopCenter,
                     COLOR_FONT_BLACK);
  };
  switch (page) {
    case NOODLES_PAGE_TASTE:
      drawNumber(0, params.flavor);
      drawNumber(1, params.texture);
      break;
    case NOODLES_PAGE_WATER: drawText(GetWaterStr(params.waterRatio)); break;
    case NOODLES_PAGE_SHAPE: drawText(GetShapeStr(params.thickType, params.shapeType)); break;
    case NOODLES_PAGE_END: break;
  }
}

void DrawSoupHeads(Graphics& g, const Rect& row, SoupPage page) {
  ForEachColumn(row, page, [&](const Rect& cell, SoupParam param) {
    Lib::DrawCenterSeb(g, cell, RESWINDOW_SEB_SOUP_STATE_ICON, param);
  });
}

void DrawSoupRanks(Graphics& g, const Rect& row, const SoupRecipe& soup, SoupPage page) {
  ForEachColumn(row, page, [&](const Rect& cell, SoupParam param) {
    // The sheet shows the grade and not the raw value, and the rank picks its picture. Rivals are
    // left out of the value.
    const int rank = SoupRecipe::GetParamRank(soup.GetParam(param, Rivals::Ignored));
    Lib::DrawCenterSeb(g, cell, RESCOM_SEB_GRADE, rank);
  });
}

}  // namespace brothwick
