/*
 * Draws the parts that kitchen windows share: recipe icons, framed pictures, levels, boiling
 * times, matches, prices and the cells for a noodle or soup value. The functions keep no state of
 * their own and place things from the corner, middle or cell they are given. A noodle cell starts
 * from a common base, to which either the value's name or a DrawChange is added. The soup cell for
 * a recipe in the making colours its ground by the change and puts it where the rank would stand.
 */
#include "game/screens/kitchen/RecipeBoxes.h"

#include <cstdlib>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/company/recipes/SoupRecipe.h"
#include "game/data/GrowingMaterial.h"
#include "game/data/InstantNoodles.h"
#include "game/data/Noodles.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"

namespace brothwick {
namespace {

constexpr Lib::DigitOptions kCentered{.anchor = Graphics::ANCHOR_CENTER};

void DrawFrame(Graphics& g, const Rect& area) {
  Lib::Outline(g, 0x7D3F29, area);
  Lib::FillGradationRectV(g, Lib::Inset(area, 1), 0x383330, 0x504B47, 2);
}

void DrawPrice(Graphics& g, Point corner, StringView label, int color, int back, int64_t amount) {
  const int x = corner.X, y = corner.Y;
  constexpr int kLabel = 45;
  Lib::DrawBox(g, {x, y, 98, 18}, std::array{0xE9E9E9, 0xFFFFFF});
  Lib::Fill(g, back, {x + 1, y + 1, kLabel - 1, 16});
  Lib::DrawFitting(g, Language::LT(label), x + kLabel / 2 + 1, y + 3, kLabel - 5,
                   Graphics::kTopCenter, color);
  Lib::DrawCommaNum(g, amount, x + 95, y + 5, Graphics::ANCHOR_RIGHT);
}

void DrawNoodlesCellBase(Graphics& g, const Rect& cell, NoodlesCell value,
                         const NoodlesParams& noodles, StateBack back) {
  const int middle = cell.X + cell.Width / 2, y = cell.Bottom() - 13;
  DrawStateBack(g, cell, back);
  Lib::DrawSeb(g, cell.X + 3, cell.Y + 2, RESWINDOW_SEB_NOODLES_STATE_ICON, value);
  // Relies on the order of NoodlesCell: flavour and texture, 0 and 1, are numbers, while water and
  // shape are texts.
  if (value <= CELL_TEXTURE) {
    return Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2,
                             value == CELL_FLAVOR ? noodles.flavor : noodles.texture, middle, y,
                             kCentered);
  }
  const String text = value == CELL_WATER ? GetWaterStr(noodles.waterRatio)
                                          : GetShapeStr(noodles.thickType, noodles.shapeType);
  Lib::DrawFitting(g, text, middle, y - 1, cell.Width - 6, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

void DrawSalePrice(Graphics& g, Point corner, int64_t price) {
  DrawPrice(g, corner, u"販売価格", 0xFF0064FF, 0xBFEFF3, price);
}

void DrawCostPrice(Graphics& g, Point corner, int64_t price) {
  // The cost comes in as a positive amount and is shown negated: 120 appears as -120.
  DrawPrice(g, corner, u"材料費", 0xFFFF1200, 0xFFDDE5, -price);
}

void DrawSoupName(Graphics& g, const Rect& cell, SoupParam param) {
  Lib::DrawSeb(g, cell.X + 3, cell.Y + 2, RESWINDOW_SEB_SOUP_STATE_ICON, param);
  Lib::DrawSeb(g, cell.X + 14, cell.Y + 2, RESWINDOW_SEB_SOUP_STATE_FONT, param);
}

}  // namespace

void DrawCompleteTitle(Graphics& g, int x, int y, int frame) {
  // Half the width is rounded up: a title of 109 starts 55 to the left of x, one of 78 starts 39.
  const int width = Language::Japanese() ? 78 : 109, left = x - (width + 1) / 2;
  Lib::DrawSlashShining(g, left, y, RESWINDOW_SEB_COMPLETE, 0, 5,
                        Graph::Easing(0, width, 10, frame, 100));
  // The sparkle's clock runs 10 frames behind the title's, so its frame 0 falls on frame 10.
  MapEffects::DrawEffect(g, left + width - 10, y, RESEFFECT_SEB_SHINING, frame - 10);
}

void DrawRecipeIcon(Graphics& g, int x, int y, RecipeKind kind, bool isOriginal) {
  // The kind is the frame in either set of icons, so a new order of RecipeKind would need both
  // sets to follow.
  Lib::DrawSeb(g, x, y, isOriginal ? RESWINDOW_SEB_GENRE_ICON_CUSTOM : RESWINDOW_SEB_GENRE_ICON,
               static_cast<int>(kind));
}

void DrawNoodlesPicture(Graphics& g, const Rect& area, const NoodlesParams& noodles) {
  DrawFrame(g, area);
  // Clips to the inside of the one-pixel frame so that the picture can't paint over it. Without
  // the matching PopClip, what is drawn next would be cut off too.
  g.PushClipRect(area.X + 1, area.Y + 1, area.Width - 2, area.Height - 2);
  data::Noodles::Draw(g, area.X + area.Width / 2, area.Y + 1, noodles);
  g.PopClip();
}

void DrawSoupPicture(Graphics& g, const Rect& area, const SoupRecipe& soup) {
  DrawFrame(g, area);
  g.PushClipRect(area.X + 1, area.Y + 1, area.Width - 2, area.Height - 2);
  const Point corner = Lib::GetCenterPos(RESWINDOW_SEB_SOUP, area);
  soup.DrawSoup(g, corner.X, corner.Y);
  g.PopClip();
}

void DrawMaterialLevel(Graphics& g, Point corner, int width,
                       const data::GrowingMaterial& material) {
  const int x = corner.X, y = corner.Y;
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_LV2);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, material.lv_, x + width, y + 1,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::Fill(g, 0x000000, {x, y + 8, width, 2});
  // Multiplied before dividing, as a ratio below 100 would otherwise come to 0 in whole numbers. A
  // width of 31 at 50 percent gives 15.
  Lib::Fill(g, 0x00E8BE, {x, y + 8, width * material.GetNextExpRatio() / 100, 2});
}

void DrawBoilTime(Graphics& g, int x, int y, const NoodlesParams& noodles) {
  constexpr int kWidth = 86;
  // Text and gauge are looked up with the same band and thickness, so they describe the same
  // noodles.
  const int band = GetWaterRatioIndex(noodles.waterRatio);
  const String time = data::InstantNoodles::GetBoilTime(band, noodles.thickType);
  DrawMiniBox(g, x, y, kWidth);
  Lib::DrawSeb(g, x + 4, y + 3, RESWINDOW_SEB_BOIL_TIME);
  Lib::DrawFitting(g, time, x + 57, y + 1, 27, Graphics::kTopLeft, COLOR_FONT_BLACK);
  Lib::DrawMater(g, x + 56, y + 13, RESCOM_SEB_ANALYZE_GAUGE,
                 data::InstantNoodles::GetBoilTimeRatio(band, noodles.thickType));
}

void DrawMatch(Graphics& g, Point middle, std::optional<int> match) {
  // Tests whether there is a value, not whether it is zero: a match of 0 is known and gets its
  // icon.
  if (match) {
    Lib::DrawCenterSeb(g, {middle.X - 7, middle.Y - 7, 14, 14}, RESWINDOW_SEB_COMPATI_ICON, *match);
  } else {
    MapEffects::DrawEffect(g, middle.X, middle.Y + 8, RESEFFECT_SEB_QUESTION, 0,
                           MapEffects::Sound::Silent);
  }
}

void DrawPriceBox(Graphics& g, int x, int y, int64_t salePrice, int64_t costPrice, int step) {
  DrawSalePrice(g, {x, y}, salePrice);
  // A plate is 18 high, so the usual step of 23 leaves 5 between the two.
  DrawCostPrice(g, {x, y + step}, costPrice);
}

void DrawPriceRow(Graphics& g, int x, int y, int64_t salePrice, int64_t costPrice) {
  // A plate is 98 wide, which leaves 6 between the two.
  constexpr int kStep = 104;
  DrawSalePrice(g, {x, y}, salePrice);
  DrawCostPrice(g, {x + kStep, y}, costPrice);
}

void DrawNoodlesCell(Graphics& g, const Rect& cell, NoodlesCell value, const NoodlesParams& noodles,
                     StateBack back) {
  DrawNoodlesCellBase(g, cell, value, noodles, back);
  Lib::DrawSeb(g, cell.X + (value <= CELL_TEXTURE ? 13 : 18), cell.Y + 2,
               RESWINDOW_SEB_NOODLES_STATE_FONT, value);
}

void DrawChange(Graphics& g, Point middle, int change, const Lib::Jump& jump) {
  constexpr int kDigit = 8;
  // Room for one digit more than the number has, for the sign, and 4 to spare: 12 gets 3 * 8 + 4 =
  // 28.
  const int width = (Lib::GetNumWidth(change) + 1) * kDigit + 4;
  Lib::Fill(g, 0xFFFFFF, {middle.X - width / 2, middle.Y - 6, width, 12});
  Lib::DrawNumImage(g, change > 0 ? RESCOM_SEB_NUM_GREEN : RESCOM_SEB_NUM_RED, change, middle.X,
                    middle.Y - 5,
                    {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true, .jump = jump});
}

void DrawNoodlesCell(Graphics& g, const Rect& cell, NoodlesCell value, const NoodlesParams& noodles,
                     int change) {
  // With four arguments this picks the overload that has a default StateBack, so it doesn't call
  // itself. It also keeps zero away from DrawChange, which would show it in red.
  if (change == 0) return DrawNoodlesCell(g, cell, value, noodles);
  DrawNoodlesCellBase(g, cell, value, noodles, change > 0 ? StateBack::Yellow : StateBack::Red);
  DrawChange(g, {cell.X + cell.Width / 2 + 7, cell.Y + 9}, change);
}

void DrawSoupCell(Graphics& g, int x, int y, SoupParam param, int value, StateBack back) {
  const Rect cell{x, y, kSoupCell.Width, kSoupCell.Height};
  DrawStateBack(g, cell, back);
  DrawSoupName(g, cell, param);
  const int rank = SoupRecipe::GetParamRank(value);
  // A wide grade starts at 2 instead of 9, to keep clear of the number, whose right end is at 47.
  const bool isWide = Lib::GetSprite(RESCOM_SEB_GRADE, rank).width > 11;
  Lib::DrawSeb(g, isWide ? x + 2 : x + 9, y + 16, RESCOM_SEB_GRADE, rank);
  // From 1000 on the digits move a pixel closer together, as the longer number grows towards the
  // grade.
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, x + 47, y + 18,
                    {.padding = value > 999 ? -1 : 0, .anchor = Graphics::ANCHOR_RIGHT});
}

void DrawSoupCell(Graphics& g, const Rect& cell, SoupParam param, int value,
                  const SoupCellLook& look) {
  const int change = look.change;
  DrawStateBack(g, cell,
                change == 0  ? StateBack::Blue
                : change > 0 ? StateBack::Yellow
                             : StateBack::Red);
  if (look.hasName) {
    DrawSoupName(g, cell, param);
  } else {
    Lib::DrawSeb(g, cell.X + 3, cell.Y + 2, RESWINDOW_SEB_SOUP_STATE_ICON, param);
  }
  constexpr int kMost = 6;  // digits in a row, close together, that leave room for a sign
  const int digits = Lib::GetNumWidth(value) + Lib::GetNumWidth(change);
  // Value and change share one line. 120 with 15 has 5 digits and keeps its normal spacing; 1200
  // with 15 has 6, which are drawn closer but still signed; 1200 with 150 has 7 and loses the plus
  // sign, so that the colour has to tell that it is a gain.
  const int padding = digits < kMost ? 0 : -1, y = cell.Bottom() - 13;
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, cell.X + 4 + padding, y,
                    {.padding = padding});
  if (change == 0) {
    Lib::DrawSeb(g, cell.Right() - 15, y - 2, RESCOM_SEB_GRADE, SoupRecipe::GetParamRank(value));
  } else {
    Lib::DrawNumImage(
        g, change > 0 ? RESCOM_SEB_NUM_GREEN : RESCOM_SEB_NUM_RED, change,
        cell.Right() - 3 - padding, y,
        {.padding = padding, .anchor = Graphics::ANCHOR_RIGHT, .isSigned = digits <= kMost});
  }
}

}  // namespace brothwick
