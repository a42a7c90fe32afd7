/*
 * Draws a row of lights, one for each stroke of the kneading, and the effects above them. Nothing
 * is remembered between frames: the colour is looked up in kneading_ at each call, and brightness,
 * flash and rise follow from the frame that the caller passes. GetPlace sets where a light is for
 * all of these.
 */
#include "game/screens/kitchen/StrokeStrip.h"

#include <algorithm>

#include "framework/render/Graph.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"

namespace brothwick {
namespace {

constexpr Point kCorner{6, 155};
constexpr int kFullLight = 1;
constexpr int kRiseFrames = 10;  // after the flash

int GetFlashFrames() {
  return Lib::GetSeb(RESWINDOW_SEB_NOODLES_COOK_GAUGE_GREEN_GET).GetMaxFrame();
}

}  // namespace

void StrokeStrip::DrawFrame() const {
  Lib::DrawSeb(g_, kCorner.X, kCorner.Y, RESWINDOW_SEB_NOODLES_COOK_GAUGE);
  Lib::DrawSeb(g_, 60, kCorner.Y, RESWINDOW_SEB_N_COOK_FORTUNE_FONT);
}

// Stroke 3 is at {25, 159}.
Point StrokeStrip::GetPlace(int stroke) { return kCorner + Point{4 + 5 * stroke, 4}; }

SebWindow StrokeStrip::GetSheet(int stroke) const {
  const auto& [value, hasPoints] = kneading_.GetStrokes()[stroke];
  // Points are checked first, so such a stroke is green whatever its value. A value of 0 counts as
  // bad.
  if (hasPoints) return RESWINDOW_SEB_NOODLES_COOK_GAUGE_GREEN;
  return value > 0 ? RESWINDOW_SEB_NOODLES_COOK_GAUGE_YELLOW : RESWINDOW_SEB_NOODLES_COOK_GAUGE_RED;
}

void StrokeStrip::DrawLight(int stroke, int frame) const {
  const Point place = GetPlace(stroke);
  // Frames 0 and 1 are dim, and from frame 2 on the light stays at full.
  Lib::DrawSeb(g_, place.X, place.Y, GetSheet(stroke), std::min(frame / 2, kFullLight));
}

void StrokeStrip::DrawPointer(int stroke, bool isLit) const {
  const Point place = GetPlace(stroke) - Point{2, 6};
  if (isLit) {
    Lib::DrawScaleSeb(g_, place.X, place.Y, GetSheet(stroke), kFullLight, 2, 2);
  }
  Lib::DrawScaleSeb(g_, place.X, place.Y, RESWINDOW_SEB_NOODLES_COOK_GAUGE_CURSOR, 0, 2, 2);
}

int StrokeStrip::GetRiseFrames() { return GetFlashFrames() + kRiseFrames; }

void StrokeStrip::DrawPoints(int stroke, int points, int frame) const {
  const Point place = GetPlace(stroke);
  // Below zero the flash still runs; from 0 on it counts the frames of the rise.
  const int rising = frame - GetFlashFrames();
  if (rising < 0) {
    Lib::DrawScaleSeb(g_, place.X - 2, place.Y - 6, RESWINDOW_SEB_NOODLES_COOK_GAUGE_GREEN_GET,
                      frame, 2, 2);
  }
  const int x = place.X + 2, y = place.Y - 22 - Graph::Easing(0, 16, kRiseFrames, rising, 100);
  MapEffects::DrawEffect(g_, x, y + 7, RESEFFECT_SEB_GET_EFFECT, rising - kRiseFrames);
  // The numbers of the leftmost lights are held at 24, or they would start too near the edge:
  // stroke 0 has x = 12, while stroke 3 with 27 keeps its own.
  Lib::DrawTokens(g_, Lib::TOKEN_SOUL_POINT, points, std::max(x, 24), y);
}

void StrokeStrip::DrawChip(Graphics& g, Point place, bool isBad) {
  Lib::DrawSeb(
      g, place.X, place.Y,
      isBad ? RESWINDOW_SEB_NOODLES_COOK_GAUGE_RED : RESWINDOW_SEB_NOODLES_COOK_GAUGE_YELLOW,
      kFullLight);
}

}  // namespace brothwick
