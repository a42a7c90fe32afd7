#include "kit/game/WebBox.h"

namespace brothwick {

Rect WebBox::ToPixels(const SurfaceBase& view, const Rect& area) {
  const auto scale = [&](int units) {
    return Truncate(static_cast<float>(units) * view.GetScaleRatio() / 100 + 0.01f);
  };
  return {view.GetX() + scale(area.X), view.GetY() + scale(area.Y), scale(area.Width),
          scale(area.Height)};
}

}  // namespace brothwick
