#pragma once

#include <optional>

#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;
class SurfaceBase;

// The ruler of whoever lays out a screen: rectangles that the mouse draws on a surface, with their
// places and sizes in its units. The left button draws one, or takes one by a corner; the right one
// removes the latest.
class PaintRects {
 public:
  void Update(const SurfaceBase& surface);
  void Draw(Graphics& g, const SurfaceBase& surface) const;

 private:
  struct PaintRect {
    PointF fixed, moving;  // two opposite corners
  };
  struct Handle {
    int rect, corner;  // corners clockwise from the upper left
    friend bool operator==(const Handle&, const Handle&) = default;
  };
  static Rect GetPaintRect(const PaintRect& points);
  std::optional<Handle> GetSelectPaintPoint(PointF mouse) const;
  void Take(PointF mouse);

  Vector<PaintRect> paintRects_;  // the last is the one that is being drawn
  bool isDrawing_ = false, isRemoving_ = false;
};

}  // namespace brothwick
