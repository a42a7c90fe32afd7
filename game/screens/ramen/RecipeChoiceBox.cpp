/*
 * Paints a framed box of 220 by 71 pixels about one recipe, with one overload for noodles and one
 * for a soup. Both lay out their lines as rectangles, put icon and word at the left end with
 * DrawName and then write the value right-aligned into the same rectangle. Nothing is kept between
 * calls, so the box follows whatever recipe is passed in.
 */
#include "game/screens/ramen/RecipeChoiceBox.h"

#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/RecipeBoxes.h"

namespace brothwick {
namespace {

constexpr Size kBox{220, 71};

// What a line is about, at its left end.
void DrawName(Graphics& g, const Rect& line, SebWindow icons, SebWindow words, int value) {
  Lib::DrawSeb(g, line.X + 2, line.Y + 1, icons, value);
  Lib::DrawSeb(g, line.X + 13, line.Y + 1, words, value);
}

void DrawNumber(Graphics& g, const Rect& line, int number) {
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, number, line.Right() - 2, line.Y + 3,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void DrawText(Graphics& g, const Rect& line, StringView text) {
  Lib::DrawFitting(g, text, line.Right() - 3, line.Y, 60, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
}

}  // namespace

void DrawChoiceBox(Graphics& g, Point corner, const NoodlesRecipe& noodles) {
  const int x = corner.X, y = corner.Y;
  const NoodlesParams& params = noodles.params_;
  Lib::DrawBox(g, {x, y, kBox.Width, kBox.Height});
  for (int base = 0; base <= PARAM_SALT; base++) {
    // Columns are 53 pixels apart: base 1 starts at x + 67 and its match mark at x + 88.
    const int left = x + 14 + 53 * base;
    Lib::DrawSeb(g, left, y + 5, RESWINDOW_SEB_SOUP_STATE_ICON, base);
    DrawMatch(g, {left + 21, y + 10}, Player::GetInstance().CheckCompati(params, base));
  }
  DrawNoodlesPicture(g, {x + 6, y + 19, 84, 46}, params);
  DrawBoilTime(g, x + 5, y + 50, params);
  // The cell's number picks the row as well as the frame of icon and word, so cell 2 lies at y +
  // 44. The line is returned so that the value can be written into it.
  const auto drawLine = [&](NoodlesCell value) {
    const Rect line{x + 94, y + 18 + 13 * value, 122, 13};
    DrawName(g, line, RESWINDOW_SEB_NOODLES_STATE_ICON, RESWINDOW_SEB_NOODLES_STATE_FONT, value);
    return line;
  };
  DrawNumber(g, drawLine(CELL_FLAVOR), params.flavor);
  DrawNumber(g, drawLine(CELL_TEXTURE), params.texture);
  DrawText(g, drawLine(CELL_WATER), GetWaterStr(params.waterRatio));
  DrawText(g, drawLine(CELL_SHAPE), GetShapeStr(params.thickType, params.shapeType));
}

void DrawChoiceBox(Graphics& g, Point corner, const SoupRecipe& soup) {
  const int x = corner.X, y = corner.Y;
  const int feature = soup.GetFeatureIndex();
  Lib::DrawBox(g, {x, y, kBox.Width, kBox.Height});
  DrawSoupPicture(g, {x + 5, y + 8, 54, 54}, soup);
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    // Two columns of four: value 5 goes to column 1, row 1, at x + 140 and y + 20.
    const Rect line{x + 62 + 78 * (i / 4), y + 4 + 16 * (i % 4), 77, 14};
    // Filled first, as it would otherwise cover the name and the number.
    Lib::Fill(g, i == feature ? kChosenBack : 0xFFFFFF, line);
    DrawName(g, line, RESWINDOW_SEB_SOUP_STATE_ICON, RESWINDOW_SEB_SOUP_STATE_FONT, i);
    DrawNumber(g, line, soup.GetParam(static_cast<SoupParam>(i), Rivals::Ignored));
  }
}

}  // namespace brothwick
