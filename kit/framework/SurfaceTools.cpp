/*
 * Converts touches between screen and surface, and shrinks the scale of a Graphics for as long as
 * a WindowMode lives. Both the Graphics and the surface are held by reference and must outlive it.
 */
#include "kit/framework/SurfaceTools.h"

#include <algorithm>

#include "framework/render/Graphics.h"

namespace brothwick {

Point ScreenTouchToLocal(const SurfaceBase& surface, Point pixels) {
  const double scale = surface.GetScaleRatio() / 100.0;
  return {Truncate((pixels.X - surface.GetX()) / scale),
          Truncate((pixels.Y + SurfaceBase::GetTouchOffset({}) - surface.GetY()) / scale)};
}

Point LocalTouchToScreen(const SurfaceBase& surface, Point units) {
  const double scale = surface.GetScaleRatio() / 100.0;
  return {Truncate(units.X * scale + surface.GetX()),
          Truncate(units.Y * scale + surface.GetY() - SurfaceBase::GetTouchOffset({}))};
}

WindowMode::WindowMode(Graphics& g, const SurfaceBase& surface)
    : g_(g), surface_(surface), scale_(g.GetScale()) {
  constexpr int kSide = 240;
  const int side = std::min(surface.GetGameWidth(), surface.GetGameHeight());
  // A shorter side of 180 gives 75 percent; with a scale ratio of 200 the scale becomes 150.
  const int percent = side * 100 / kSide;
  if (percent < 100) g.Scale(static_cast<float>(percent) * surface.GetScaleRatio() / 100);
}

WindowMode::~WindowMode() {
  // Compares with the current scale, so an unchanged one is left alone.
  if (IsWindowMode()) g_.Scale(scale_);
}

bool WindowMode::IsWindowMode() const { return g_.GetScale() != scale_; }

int WindowMode::GetGameWidth() const { return ToUnits(surface_.GetWidth()); }

int WindowMode::GetGameHeight() const { return ToUnits(surface_.GetHeight()); }

int WindowMode::ToUnits(int pixels) const {
  // The small addition keeps a quotient just below a whole number from losing a unit. At scale
  // 150, 360 pixels are 240 units.
  return Truncate(static_cast<float>(pixels * 100) / g_.GetScale() + 0.01f);
}

}  // namespace brothwick
