/*
 * Draws a gauge as an empty sprite with a cropped full one over it, and a scroll bar as thin
 * filled strips. The scroll bar is described once, along and across, and turned to its direction
 * only when filled.
 */
#include "game/drawing/LibGauges.h"

#include <algorithm>

#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/surface/ScrollThumb.h"

namespace brothwick {

void Lib::DrawMater(Graphics& g, int x, int y, AnySeb seb, int percent, Grow way) {
  // Without a second sprite the bar is empty.
  Sprite bar = GetSeb(seb).GetSprite(0, 1).value_or(Sprite());
  const int ratio = std::clamp(percent, 0, 100);
  DrawSeb(g, x, y, seb, 0, 0);
  if (way == Grow::Rightwards) {
    bar.width = bar.width * ratio / 100;
  } else {
    const int height = bar.height * ratio / 100;
    // Keeps the lower edge in place: at 25 percent a bar 40 high becomes 10 high and begins 30
    // lower.
    bar.y += bar.height - height;
    bar.height = height;
  }
  DrawSprite(g, x, y, seb, bar);
}

void Lib::DrawSlipScroll(Graphics& g, int x, int y, int length, ScrollRows rows, ScrollWay way,
                         int alpha) {
  constexpr int kTrackLight = 0x87633B, kTrackDark = 0x51442F;
  constexpr int kThumbLight = 0x7ADF4B, kThumbMiddle = 0x41C701, kThumbShine = 0x62FB01,
                kThumbDark = 0x196A01;
  // Places along the bar and across it.
  const auto fill = [&](int color, int along, int across, int size, int breadth) {
    Fill(g, color,
         way == ScrollWay::Down ? Rect{x + across, y + along, breadth, size}
                                : Rect{x + along, y + across, size, breadth});
  };
  SetAlpha(g, alpha);
  fill(kTrackLight, 0, 1, length - 3, 1);
  fill(kTrackDark, 0, 2, length - 3, 1);
  fill(kTrackDark, 0, 0, 1, 4);
  fill(kTrackDark, length - 4, 0, 1, 4);
  // The bar ends 3 units before `length`. Without a thumb size only the track is drawn.
  const auto [start, size] = GetThumb(length - 2, rows.first, rows.visible, rows.total);
  if (size > 0) {
    fill(kThumbLight, start, 0, size, 2);
    fill(kThumbMiddle, start + 1, 0, size - 2, 1);
    fill(kThumbShine, start + 1, 1, size - 2, 1);
    fill(kThumbDark, start, 2, size, 2);
    // Covers the upper half of the dark strip just drawn, so it must come after it.
    fill(kThumbMiddle, start, 2, size, 1);
  }
  ClearAlpha(g);
}

}  // namespace brothwick
