/*
 * Paints two framed panels out of nested outlines and corner sprites, keeping no state between
 * calls.
 */
#include "game/screens/Boxes.h"

#include <array>

#include "framework/render/Graphics.h"
#include "game/drawing/LibDrawing.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"

namespace brothwick {
namespace {

Rect Inset(const Rect& area, int by) {
  return {area.X + by, area.Y + by, area.Width - 2 * by, area.Height - 2 * by};
}

}  // namespace

void DrawBlueBox(Graphics& g, const Rect& area) {
  Lib::DrawBox(g, area, std::array{0x96D1F3, 0xDAF5F0, 0xFFFFFF});
  Lib::DrawCorners(g, RESWINDOW_SEB_WNDCORNER_BLUE, area);
}

void DrawFoundationBox(Graphics& g, const Rect& area) {
  constexpr int kColors[] = {0x3799D5, 0xA2DFFF, 0xF7F2E8};
  constexpr int kCut = 5;
  // Each colour is a ring of two crossed rectangles, so the 5 by 5 corners stay bare for the
  // corner sprites. The crossing also leaves lines inside the panel, such as one at X + 5, which
  // the later fill covers.
  for (int i = 0; i < 3; i++) {
    Lib::Outline(g, kColors[i],
                 {area.X + kCut, area.Y + i, area.Width - 2 * kCut, area.Height - 2 * i});
    Lib::Outline(g, kColors[i],
                 {area.X + i, area.Y + kCut, area.Width - 2 * i, area.Height - 2 * kCut});
  }
  Lib::FillGradationRectV(g, Inset(area, 3), 0xB8E6FF, 0xF7F2E8, 1);
  Lib::DrawCorners(g, RESWINDOW_SEB_FOUNDATION_CORNER, area);
}

}  // namespace brothwick
