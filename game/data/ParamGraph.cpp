/*
 * Draws four values as a diamond inside a larger one that marks the maximum. Each value becomes a
 * distance from the centre, and DrawDiamond joins neighbouring corners.
 */
#include "game/data/ParamGraph.h"

#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

// The remainder lets the corner after the last be the first again, which closes the outline.
Point GetCorner(Point center, int param, int distance) {
  constexpr Point kDirections[PARAM_END] = {{0, -1}, {1, 0}, {0, 1}, {-1, 0}};
  const Point direction = kDirections[param % PARAM_END];
  return {center.X + direction.X * distance, center.Y + direction.Y * distance};
}

template <class GetDistance>
void DrawDiamond(Graphics& g, int color, Point center, GetDistance getDistance) {
  Lib::SetGraphicsColor(g, color);
  for (int i = 0; i < PARAM_END; i++) {
    const Point from = GetCorner(center, i, getDistance(i));
    const Point to = GetCorner(center, i + 1, getDistance((i + 1) % PARAM_END));
    Lib::DrawLine(g, from.X, from.Y, to.X, to.Y);
  }
}

}  // namespace

void DrawParamGraph(Graphics& g, const Rect& box, const std::array<int, PARAM_END>& values) {
  constexpr int kLeast = 4, kRadius = 41, kIcons = 49, kHalfIcon = 8;
  const Point center = {box.X + box.Width / 2, box.Y + box.Height / 2};
  Lib::DrawBox(g, box);
  DrawDiamond(g, 0xA1A09F, center, [](int) { return kRadius; });
  for (int i = 0; i < PARAM_END; i++) {
    Lib::SetGraphicsColor(g, 0xD6D6D6);
    const Point corner = GetCorner(center, i, kRadius), icon = GetCorner(center, i, kIcons);
    g.DrawLine(center.X, center.Y, corner.X, corner.Y, 1);
    Lib::DrawSeb(g, icon.X - kHalfIcon, icon.Y - kHalfIcon, RESWINDOW_SEB_RA_MEN_STATE_ICON, i);
  }
  const auto getDistance = [&](int param) {
    // The value is first a percentage of the highest rank, then of the radius, both rounded down:
    // half of that rank gives 50 and then 20 pixels. The clamp keeps a value of 0 visible at 4
    // pixels and one beyond the highest rank inside the outline.
    const int share = values[param] * 100 / PARAM_RANK.back();
    return std::clamp(share * kRadius / 100, kLeast, kRadius);
  };
  // This one lies a pixel lower and must come first, so that the main outline covers it.
  DrawDiamond(g, 0xFF8064, {center.X, center.Y + 1}, getDistance);
  DrawDiamond(g, 0xC7002E, center, getDistance);
}

}  // namespace brothwick
