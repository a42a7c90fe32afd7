#pragma once

#include <cstdint>
#include <vector>

#include "runtime/compat/Ref.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class Image;
class SurfaceBase;

// The flash that answers a tap: the picture of the touched button grows and fades away, and perhaps
// flies off.
struct TouchEffect {
  Ptr<SurfaceBase> surface;
  Ref<Image> picture;
  Rect source;                               // in the picture
  RectF area;                                // in units of the surface
  float vx = 0, vy = 0;                      // units a second
  int64_t startTime = 0, lastFrameTime = 0;  // milliseconds
};

// The flashes of all surfaces, drawn above everything else.
class TouchEffectManager {
 public:
  // Starts it now. The effect can be changed until the next one is added.
  TouchEffect& Add(TouchEffect effect);
  void Clear() { effects_.clear(); }
  void RemoveSurface(Ptr<SurfaceBase> surface);

  void Draw(Graphics& g);
  void Frame();

 private:
  std::vector<TouchEffect> effects_;
};

}  // namespace brothwick
