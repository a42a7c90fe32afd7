/*
 * Fills and outlines shapes, check patterns and gradients through a Graphics, and works out where
 * things belong on the screen. Colour, render mode, blend mode and origin live in that Graphics,
 * so what one call sets holds for the next. Gradients share one helper that cuts a length into
 * bands and calls back for each; the vertical ones then cut every band to the clip.
 */
#include "game/drawing/LibShapes.h"

#include <algorithm>
#include <cmath>

#include "framework/render/Graphics.h"
#include "game/surface/GameLook.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

// Gives nothing when less than one whole unit is left. Areas that do not meet come out with a
// negative width or height and end there too.
std::optional<Rect> Intersect(const RectF& clip, const RectF& area) {
  const float left = std::max(area.Left(), clip.Left()), top = std::max(area.Top(), clip.Top());
  const Rect rest(RectF{left, top, std::min(area.Right(), clip.Right()) - left,
                        std::min(area.Bottom(), clip.Bottom()) - top});
  if (rest.Width < 1 || rest.Height < 1) return {};
  return rest;
}

// Mixes red, green and blue apart, in whole numbers: halfway from 0 to 255 is 127, halfway from
// 255 to 0 is 128. The top byte is dropped, so the result has to go through SetGraphicsColor.
int GetGradationColor(int startColor, int endColor, int percent) {
  const auto mix = [&](int shift) {
    const int start = startColor >> shift & 0xFF, end = endColor >> shift & 0xFF;
    return (start + (end - start) * percent / 100) << shift;
  };
  return mix(16) | mix(8) | mix(0);
}

// Calls back for every band of a gradient with its place, its length and its colour. The last one
// takes the rest.
template <class Fill>
void ForEachBand(int length, int step, int span, int startColor, int endColor, Fill fill) {
  // A step of 0 would never move on. With length 10 and step 3, bands begin at 0, 3 and 6; the
  // last, at 9, is 1 long and keeps the colour of the one before it.
  const int band = std::max(step, 1);
  int color = startColor, place = 0;
  for (; place < length - band; place += band) {
    const int percent = std::min(place * 100 / std::max(span, 1), 100);
    color = GetGradationColor(startColor, endColor, percent);
    fill(place, band, color);
  }
  fill(place, length - place, color);
}

}  // namespace

void Lib::SetGraphicsColor(Graphics& g, int color) { g.SetColor(color | Graphics::BLACK); }

void Lib::Fill(Graphics& g, int color, const Rect& area) {
  SetGraphicsColor(g, color);
  g.FillRect(area.X, area.Y, area.Width, area.Height);
}

void Lib::Outline(Graphics& g, int color, const Rect& area) {
  SetGraphicsColor(g, color);
  g.DrawRect2(area.X, area.Y, area.Width, area.Height);
}

void Lib::SetAlpha(Graphics& g, int alpha) {
  g.SetRenderMode(Graphics::OP_ADD, std::clamp(alpha, 0, 255));
}

void Lib::SetHalfDarkAlpha(Graphics& g) { g.SetRenderMode(Graphics::OP_REPL, 128); }
void Lib::ClearAlpha(Graphics& g) { g.SetRenderMode(); }

void Lib::SetBlendColor(Graphics& g, int color) {
  g.SetBlendMode(Graphics::BLEND_LIGHT, color | Graphics::BLACK);
}

void Lib::ClearBlendColor(Graphics& g) { g.SetBlendMode(Graphics::BLEND_NONE, 0); }

// A veil that is left out touches no state. One that is drawn leaves the default render mode
// behind, not the one that the caller had set.
void Lib::FillAlpha(Graphics& g, int color, const Rect& area, int alpha, Veil veil) {
  if (veil == Veil::ForBeauty && !GameLook::GetInstance().CheckQuality()) return;
  SetAlpha(g, alpha);
  Fill(g, color, area);
  ClearAlpha(g);
}

std::optional<Rect> Lib::ClipArea(const Graphics& g, const RectF& area) {
  const Rectangle clip = g.GetClip();
  // The clip does not follow scale and origin, but the area does, so both are taken out of the
  // clip. At scale 200 and origin 10, a clip that begins at 100 begins at 40 here.
  const float unit = g.GetScale() / 100;
  return Intersect({clip.left / unit - g.GetOriginX(), clip.top / unit - g.GetOriginY(),
                    clip.Width() / unit, clip.Height() / unit},
                   area);
}

Point Lib::GetWindowOrigin(Size size, Point offset) {
  const GameView& view = GameView::GetInstance();
  return {offset.X + (view.GetGameWidth() - size.Width) / 2,
          offset.Y + (view.GetGameHeight() - size.Height) / 2};
}

void Lib::SetCenterOrigin(Graphics& g, Size size) {
  const Point corner = GetWindowOrigin(size);
  g.SetOrigin(corner.X, corner.Y);
}

void Lib::DrawLine(Graphics& g, float x1, float y1, float x2, float y2) {
  const float dx = x2 - x1, dy = y2 - y1;
  if (std::abs(dx) < 1 || std::abs(dy) < 1) {
    g.FillRect(std::min(x1, x2), std::min(y1, y2), std::abs(dx) + 1, std::abs(dy) + 1);
    return;
  }
  const float wide = std::trunc(std::abs(dx)), high = std::trunc(std::abs(dy));
  const float steps = std::max(wide, high);
  for (float i = 0; i <= steps; i++) {
    // The longer way moves by exactly one unit a step. Through the division it could land just
    // below a whole number, and trunc would repeat a place. For 10 across and 4 down, step 5 is 5
    // across and 2 down.
    const auto way = [&](float length) { return length == steps ? i : length * (i / steps); };
    g.FillRect(std::trunc(x1 + std::copysign(way(wide), dx)),
               std::trunc(y1 + std::copysign(way(high), dy)), 1, 1);
  }
}

void Lib::FillCheck(Graphics& g, const Rect& area, int color1, int color2, Point offset, int size) {
  Fill(g, color1, area);
  if (size < 1) return;
  SetGraphicsColor(g, color2);
  const int pair = 2 * size;
  // Begins before the area, whichever way the offset points, so that no edge stays bare: with size
  // 5, offsets 3 and -3 begin at -7 and -13.
  const int left = offset.X % pair - pair, top = offset.Y % pair - pair;
  for (int row = 0; top + row * size < area.Height; row++) {
    for (int x = left + row % 2 * size; x < area.Width; x += pair) {
      const RectF field(Rect{area.X + x, area.Y + top + row * size, size, size});
      if (const auto rest = Intersect(RectF(area), field)) {
        g.FillRect(rest->X, rest->Y, rest->Width, rest->Height);
      }
    }
  }
}

void Lib::FillGradationRectV(Graphics& g, const Rect& area, int startColor, int endColor, int step,
                             int maxRatio, Towards end) {
  if (area.Width < 1 || area.Height < 1) return;
  const int span = area.Height * std::clamp(maxRatio, 0, 100) / 100;
  ForEachBand(area.Height, step, span, startColor, endColor, [&](int place, int height, int color) {
    // Towards::Top counts the bands from the foot upwards, so the start colour lies at the bottom.
    const int y = end == Towards::Bottom ? area.Y + place : area.Bottom() - place - height;
    SetGraphicsColor(g, color);
    // Pictures drawn aside clip nothing by themselves.
    if (const auto seen = ClipArea(g, RectF(Rect{area.X, y, area.Width, height}))) {
      g.FillRect(seen->X, seen->Y, seen->Width, seen->Height);
    }
  });
}

void Lib::FillCenterGradationRectV(Graphics& g, const Rect& area, int startColor, int endColor,
                                   int step, int maxRatio) {
  // Of an odd height the lower half gets the extra unit: 11 becomes 5 and 6.
  const int half = area.Height / 2;
  FillGradationRectV(g, {area.X, area.Y, area.Width, half}, startColor, endColor, step, maxRatio);
  FillGradationRectV(g, {area.X, area.Y + half, area.Width, area.Height - half}, startColor,
                     endColor, step, maxRatio, Towards::Top);
}

void Lib::FillGradationRectU(Graphics& g, const Rect& area, int startColor, int endColor,
                             int step) {
  if (area.Width < 1 || area.Height < 1) return;
  ForEachBand(area.Width, step, area.Width, startColor, endColor,
              [&](int place, int width, int color) {
                Fill(g, color, {area.X + place, area.Y, width, area.Height});
              });
}

Point Lib::GetAnchorPos(int x, int y, Size size, int anchor) {
  const Position place = Graphics::GetAnchorPosition(x, y, size.Width, size.Height, anchor);
  return Point(PointF{place.x, place.y});
}

}  // namespace brothwick
