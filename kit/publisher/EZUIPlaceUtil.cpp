/*
 * Computes an object's position and scale from the screen's size and its place type. Distances run
 * from a screen edge to the object's middle and grow with the zoom.
 */
#include "kit/publisher/EZUIPlaceUtil.h"

#include <algorithm>

namespace brothwick {

void EZUIPlaceUtil::Place(SceneObject& object, SizeF screen) const {
  const float stretch = screen.Width / 960;
  // The smaller ratio wins, so the 960 by 640 layout fits whole: 1920 by 960 gives a stretch of 2
  // but a zoom of 1.5.
  const float zoom = std::min(stretch, screen.Height / 640);
  const float left = -screen.Width / 2, right = screen.Width / 2;
  const float bottom = -screen.Height / 2, top = screen.Height / 2;
  // From an edge to the middle of the object.
  const float across = (offset.X + size.Width / 2) * zoom;
  // On that screen, LeftTop with offset (10, 20) and size (100, 50) gives across 90 and down 67.5,
  // so the middle lies at (-870, 412.5).
  const float down = (offset.Y + size.Height / 2) * zoom;
  // Beyond the left edge the distance grows twice: scenes are laid out for that.
  const float beyond = (offset.X * zoom + size.Width / 2) * zoom;

  float& x = object.local.position.X;
  float& y = object.local.position.Y;
  object.local.scale = {zoom, zoom, 1};
  // Cases that set one axis leave the other as it was in the scene.
  switch (type) {
    case EPlaceType::LeftTop: x = left + across, y = top - down; return;
    case EPlaceType::LeftBottom: x = left + across, y = bottom + down; return;
    case EPlaceType::Bottom: y = bottom + down; return;
    case EPlaceType::RightBottom: x = right - across, y = bottom + down; return;
    case EPlaceType::RightTop: x = right - across, y = top - down; return;
    case EPlaceType::BeyondLeftTop: x = left - beyond, y = top - down; return;
    case EPlaceType::BeyongLeft: x = left - beyond; return;
    case EPlaceType::BeyondRight: x = right + across; return;
    case EPlaceType::BeyongBottom: y = bottom - down; return;
    case EPlaceType::BeyongRightBottom: x = right + across, y = bottom + down; return;
    case EPlaceType::StrethHorizontal:
      // Replaces the zoom set above in width alone; the height keeps it.
      object.local.scale.X = stretch;
      y = bottom + down;
      return;
    case EPlaceType::Left:
    case EPlaceType::Right:
    case EPlaceType::Top: x = y = 0; return;
  }
}

}  // namespace brothwick
