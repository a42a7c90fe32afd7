#pragma once

#include "kit/publisher/SceneObject.h"

namespace brothwick {

// Keeps an object at its place on screens of any size. It was made for one of 960 by 640 pixels;
// the origin is in the middle of the screen, with y upwards.
struct EZUIPlaceUtil {
  enum class EPlaceType {
    LeftTop,
    Left,  // like Right and Top: in the middle of the screen
    LeftBottom,
    Bottom,
    RightBottom,
    Right,
    RightTop,
    Top,
    BeyondLeftTop,  // these lie just outside
    BeyongLeft,
    BeyondRight,
    BeyongBottom,
    BeyongRightBottom,
    StrethHorizontal,  // at the bottom, as wide as the screen allows
  };

  SizeF size;  // of the object
  EPlaceType type = EPlaceType::LeftTop;
  PointF offset;  // from the edges of the screen

  void Place(SceneObject& object, SizeF screen) const;
};

}  // namespace brothwick
