#pragma once

#include <optional>

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// The shapes and patterns that all screens are made of. Colours are those of the palette, 0xRRGGBB,
// and opaque.
namespace Lib {

void SetGraphicsColor(Graphics& g, int color);
void Fill(Graphics& g, int color, const Rect& area);
void Outline(Graphics& g, int color, const Rect& area);  // its outermost units
constexpr Rect Inset(const Rect& area, int by) {
  return {area.X + by, area.Y + by, area.Width - 2 * by, area.Height - 2 * by};
}

// Each holds for what follows, until it is cleared.
void SetAlpha(Graphics& g, int alpha);
void SetHalfDarkAlpha(Graphics& g);
void ClearAlpha(Graphics& g);
void SetBlendColor(Graphics& g, int color);  // the light of the time of day
void ClearBlendColor(Graphics& g);

// Translucent veils that are no more than beauty are left out when the player wants it fast.
enum class Veil { ForBeauty, Needed };
void FillAlpha(Graphics& g, int color, const Rect& area, int alpha = 128,
               Veil veil = Veil::ForBeauty);

// What the clip leaves of an area, in whole units.
std::optional<Rect> ClipArea(const Graphics& g, const RectF& area);

// The corner of what stands in the middle of the game, moved by an offset.
Point GetWindowOrigin(Size size, Point offset = {});
// Puts a screen of that size there.
void SetCenterOrigin(Graphics& g, Size size = {240, 240});

void DrawLine(Graphics& g, float x1, float y1, float x2, float y2);  // in steps of whole units
void FillCheck(Graphics& g, const Rect& area, int color1, int color2, Point offset = {},
               int size = 5);

// A gradient in bands of `step` units. The end colour is reached after maxRatio percent of the way.
enum class Towards { Bottom, Top };
void FillGradationRectV(Graphics& g, const Rect& area, int startColor, int endColor, int step,
                        int maxRatio = 100, Towards end = Towards::Bottom);

// Where an object of that size begins when it is anchored at a point.
Point GetAnchorPos(int x, int y, Size size, int anchor);

// For other editions: nothing in the program calls these.
void FillCenterGradationRectV(Graphics& g, const Rect& area, int startColor, int endColor, int step,
                              int maxRatio = 100);  // from both edges to the middle
void FillGradationRectU(Graphics& g, const Rect& area, int startColor, int endColor,
                        int step);  // from left to right

}  // namespace Lib
}  // namespace brothwick
