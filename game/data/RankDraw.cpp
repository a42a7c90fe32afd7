/*
 * Draws the icon of a rank bonus from its type, using sprites and a few plain shapes.
 * Rank::DrawIcon binds the canvas and the position into an Icon, and everything else is placed
 * relative to that. Later drawing covers earlier, so the frame and the ground come first, then the
 * picture, then the plus or minus mark.
 */
#include "framework/render/Graphics.h"
#include "game/data/Rank.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {
namespace {

constexpr int kSize = 16;
// All bits are set, which is opaque white; as an int it is -1.
constexpr int kWhite = 0xFFFFFFFF;

// Frames of the window's sheets.
constexpr int kWater = 2, kShape = 3, kPot = 2;
// These belong to the investment sheet, the ones above to the noodles and soup sheets, so equal
// numbers such as kPot and kBuilding do not clash.
constexpr int kStaff = 1, kBuilding = 2, kTopping = 5;

// An icon in its place.
struct Icon {
  Graphics& g;
  const int x, y;

  // The default offset of 1 puts the picture just inside the frame.
  void Draw(SebWindow seb, int frame = 0, Point offset = {1, 1}) const {
    Lib::DrawSeb(g, x + offset.X, y + offset.Y, seb, frame);
  }
  void Frame() const {
    // The frame is 17 across. A ground that starts 1 further in and is 15 across fills it without
    // touching the border: 1 + 15 + 1.
    Lib::Outline(g, Graphics::GetColorOfRGB(67, 53, 43), {x, y, kSize + 1, kSize + 1});
  }
  void Raised() const { Lib::DrawSeb(g, x + 11, y + 11, RESCOM_SEB_NUM_BLUE, Lib::MARK_PLUS); }
  void Lowered() const { Lib::DrawSeb(g, x + 11, y + 11, RESCOM_SEB_NUM_RED, Lib::MARK_MINUS); }
};

void DrawPot(const Icon& icon) {
  icon.Frame();
  // The white ground has to come before the pot, which it would otherwise cover.
  Lib::Fill(icon.g, kWhite, {icon.x + 1, icon.y + 1, kSize - 1, kSize - 1});
  icon.Draw(RESWINDOW_SEB_SOUP_STATE_ICON, kPot, {2, 2});
}

void DrawPoint(const Icon& icon) {
  icon.Frame();
  Lib::FillGradationRectV(icon.g, {icon.x + 1, icon.y + 1, kSize - 1, kSize - 1},
                          Graphics::GetColorOfRGB(99, 227, 239),
                          Graphics::GetColorOfRGB(33, 130, 123), 1);
  constexpr int kDropLayer = 1;
  Lib::DrawSeb(icon.g, icon.x + 1, icon.y + 1, RESCOM_SEB_RESEARCH_POINT_ICON, 0, kDropLayer);
  icon.Raised();
}

void DrawStrategy(const Icon& icon) {
  // This copies the Icon, but g is a reference in it, so the drawing still goes to the same
  // canvas.
  const auto [g, x, y] = icon;
  Lib::Outline(g, Graphics::GetColorOfRGB(255, 122, 0), {x, y, kSize + 1, kSize + 1});
  Lib::Outline(g, kWhite, {x + 1, y + 1, kSize - 1, kSize - 1});
  // Each layer lies 1 further in and is 2 smaller than the last: 17, 15, then 13 for the gradient.
  Lib::FillGradationRectV(g, {x + 2, y + 2, kSize - 3, kSize - 3},
                          Graphics::GetColorOfRGB(255, 206, 16),
                          Graphics::GetColorOfRGB(255, 248, 64), 1);
  icon.Draw(RESWINDOW_SEB_RALLY_STRATEGY, 0, {5, 4});
}

}  // namespace

void Rank::DrawIcon(Graphics& g, int x, int y) const {
  const Icon icon{g, x, y};
  switch (type_) {
    case TYPE_WATER_RATIO_LIMIT_UP:
    case TYPE_WATER_RATIO_LIMIT_DOWN:
      icon.Frame();
      icon.Draw(RESWINDOW_SEB_NOODLES_TYPE_ICON, kWater);
      // Both directions share one picture, and only the mark tells them apart.
      return type_ == TYPE_WATER_RATIO_LIMIT_UP ? icon.Raised() : icon.Lowered();
    case TYPE_THICK_LIMIT_UP:
    case TYPE_THICK_LIMIT_DOWN:
      icon.Frame();
      icon.Draw(RESWINDOW_SEB_NOODLES_TYPE_ICON, kShape);
      return type_ == TYPE_THICK_LIMIT_UP ? icon.Raised() : icon.Lowered();
    // Has the same picture as the thickness limits, but no mark.
    case TYPE_SHAPE_ADD: icon.Frame(); return icon.Draw(RESWINDOW_SEB_NOODLES_TYPE_ICON, kShape);
    case TYPE_SOUP_MATERIAL_UP: return DrawPot(icon);
    case TYPE_TOPPING_UP: return icon.Draw(RESWINDOW_SEB_INVESTMENT_ICON, kTopping);
    case TYPE_POINT_UP: return DrawPoint(icon);
    // All four types that IsMuseum accepts share the building.
    case TYPE_EXTENSION:
    case TYPE_STORE_ADD:
    case TYPE_LINE_FLOOR:
    case TYPE_ROAD_UPGRADE: return icon.Draw(RESWINDOW_SEB_INVESTMENT_ICON, kBuilding);
    case TYPE_INVEST_UP: return icon.Draw(RESWINDOW_SEB_INVESTMENT_ICON, kStaff);
    case TYPE_STRATEGY_UP: return DrawStrategy(icon);
    case TYPE_MOVE_ITEM_UP: return icon.Draw(RESWINDOW_SEB_TIMED_ITEMS);
  }
}

}  // namespace brothwick::data
