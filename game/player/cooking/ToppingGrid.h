#pragma once

#include <optional>

#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// Where toppings may lie in a bowl. Places count from the corner of its opening, and a topping
// stands there with its bottom centre. The area is drawn beside the bowls, in
// content/art/food/bowls.art.
class ToppingGrid {
 public:
  explicit ToppingGrid(const ByteArray& area);
  static ToppingGrid Load();  // from the pack of bowls

  Point GetMiddle() const { return {size_.Width / 2, size_.Height / 2}; }
  bool IsAllowed(Point place) const;
  // Where something comes to lie that is wanted there: the first allowed place on the way to the
  // middle. There may be none.
  std::optional<Point> FindNearest(Point wanted) const;

 private:
  Size size_;
  ByteArray cells_;  // row by row; what is not 0 is allowed
};

}  // namespace brothwick
