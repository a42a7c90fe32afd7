/*
 * Draws the values of a ramen in small boxes that several windows share. Before a value is drawn,
 * DrawCell offers its cell to the window through drawChange, and the usual number appears only if
 * the window leaves it. Without a ramen the labels still appear, but frames, ranks and numbers
 * don't, so a window can draw its own content over what is already there.
 */
#include "game/screens/ramen/RamenValues.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

constexpr int kWidth = 106, kGrey = 0xD2D2D2;

void DrawLabel(Graphics& g, StringView label, const Rect& cell, int color, int back) {
  Lib::Fill(g, back, cell);
  Lib::DrawFitting(g, Language::LT(label), cell.X + cell.Width / 2, cell.Y + 2, cell.Width - 2,
                   Graphics::kTopCenter, color);
}

// Gives whether there is still something to draw in it.
bool DrawCell(Graphics& g, const RamenValues& values, ItemParam value, const Rect& cell) {
  if (values.ramen) Lib::Fill(g, 0xFFFFFF, cell);
  // The window is asked even without a ramen. True promises the callers that values.ramen is
  // there, and they use it without another check.
  return !(values.drawChange && values.drawChange(value, cell)) && values.ramen;
}

void DrawValue(Graphics& g, const RamenValues& values, ItemParam param, int x, int y) {
  const Rect cell{x + 35, y + 1, 51, 15};
  if (values.ramen) {
    const int rank = values.ramen->GetItemParamRank(param, values.rivals);
    const int width = Lib::GetSprite(RESCOM_SEB_GRADE, rank).width;
    Lib::Fill(g, 0xEEAC43, {x + 87, y + 1, 18, 15});
    // Centres the grade in its field of 18 pixels, as the sprites differ in width: one of 10 gets
    // 4 on its left.
    const int left = x + 87 + (18 - width) / 2;
    Lib::DrawSeb(g, left, y + 2, RESCOM_SEB_GRADE, rank);
  }
  // The rank above is already drawn by now, so it stays visible when the window fills the cell
  // itself.
  if (!DrawCell(g, values, param, cell)) return;
  DrawRamenValue(g, param, values.ramen->GetItemParam(param, values.rivals), cell);
}

}  // namespace

void DrawRamenValue(Graphics& g, ItemParam param, int value, const Rect& cell,
                    Lib::CommaNumberParts parts) {
  // Overrides whatever unit the caller has set in parts.
  parts.unit = param == ITEM_PARAM_SALE_PRICE || param == ITEM_PARAM_COST_PRICE;
  if (param == ITEM_PARAM_COST_PRICE) {
    // Costs are passed on as negative numbers, 120 as -120, and stand at the right edge, whereas
    // the other values are centred.
    Lib::DrawCommaNum(g, -value, cell.Right() - 2, cell.Y + 4, Graphics::ANCHOR_RIGHT, parts);
  } else {
    Lib::DrawCommaNum(g, value, cell.X + cell.Width / 2, cell.Y + 3, Graphics::ANCHOR_CENTER,
                      parts);
  }
}

void DrawRamenValueBox(Graphics& g, int x, int y, const RamenValues& values) {
  struct Row {
    StringView label;
    ItemParam value;
  };
  constexpr Row kRows[] = {
      {u"価格", ITEM_PARAM_SALE_PRICE}, {u"味", ITEM_PARAM_TASTE}, {u"魅力", ITEM_PARAM_CHARM}};
  for (const Row& row : kRows) {
    // The grey is one pixel larger on each side than the fields drawn on it, which leaves a frame
    // and the lines between them.
    if (values.ramen) Lib::Fill(g, kGrey, {x, y, kWidth, 17});
    DrawLabel(g, row.label, {x + 1, y + 1, 33, 15}, 0xFF0064FF, 0xBFEFF3);
    DrawValue(g, values, row.value, x, y);
    y += values.step;
  }
  // The loop has left y below the last row: from 10 with a step of 18 it is now 64. Cost has no
  // rank, so its cell runs to the right edge.
  const Rect cost{x + 44, y + 1, 61, 16};
  if (values.ramen) Lib::Fill(g, kGrey, {x, y, kWidth, 18});
  DrawLabel(g, u"材料費", {x + 1, y + 1, 42, 16}, 0xFFFF0000, 0xFFDDE5);
  if (!DrawCell(g, values, ITEM_PARAM_COST_PRICE, cost)) return;
  DrawRamenValue(g, ITEM_PARAM_COST_PRICE, values.ramen->GetCostPrice(), cost);
}

void DrawRamenDifficulty(Graphics& g, int x, int y, int width, const RamenValues& values) {
  constexpr int kLabel = 46;
  // The cell takes what the label leaves, less the frame: a width of 106 gives a cell of 57.
  const Rect cell{x + kLabel + 2, y + 1, width - kLabel - 3, 15};
  if (values.ramen) Lib::Fill(g, 0xFDD323, {x, y, width, 17});
  Lib::FillGradationRectV(g, {x + 1, y + 1, kLabel, 15}, 0xFC9809, 0xFFE464, 1);
  Lib::DrawFitting(g, Language::LT(u"難しさ"), x + 1 + kLabel / 2, y + 3, kLabel - 2,
                   Graphics::kTopCenter, 0xFFD61C08);
  if (!DrawCell(g, values, ITEM_PARAM_DIFFICULT, cell)) return;
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, values.ramen->GetDifficult(), cell.X + cell.Width / 2,
                    cell.Y + 3, {.anchor = Graphics::ANCHOR_CENTER});
}

}  // namespace brothwick
