/*
 * Builds touch options and finds the cell of a drag grid that lies under a point. The setters
 * return the option itself, so calls chain.
 */
#include "framework/app/touch/TouchOption.h"

#include <algorithm>

namespace brothwick {

Point TouchOption::CellGrid::CellAt(Point at) const {
  const auto cell = [this](int way, int length, int cells) {
    // An axis of fewer than two cells has only index 0; leaving here also keeps a count of 0 out
    // of the division.
    if (cells < 2) return 0;
    int index = Truncate(way / (static_cast<float>(length) / cells));
    if (spanLength > 0 && index > spanStart) {
      // The cells of the run fold into its first one and later ones move up: with spanStart 2 and
      // spanLength 3, 3 and 4 give 2, and 5 gives 3.
      index = std::max(spanStart, index - spanLength + 1);
    }
    return std::clamp(index, 0, cells - 1);
  };
  return {cell(at.X - area.X, area.Width, xcells), cell(at.Y - area.Y, area.Height, ycells)};
}

TouchOption TouchOption::Drag(float gridX, float gridY, int flag) {
  TouchOption option(flag);
  option.dragGridW = gridX;
  option.dragGridH = gridY;
  return option;
}

TouchOption TouchOption::Drag(const CellGrid& cells, int flag) {
  TouchOption option(flag);
  option.dragCell = cells;
  return option;
}

TouchOption& TouchOption::Arg(Vector<int> newArgs) {
  args = std::move(newArgs);
  return *this;
}

TouchOption& TouchOption::Flag(int newFlag) {
  flag = newFlag;
  return *this;
}

TouchOption& TouchOption::Margin(int left, int right, int top, int bottom) {
  margin = {left, right, top, bottom};
  return *this;
}

TouchOption& TouchOption::ExtendValues(Vector<int> values) {
  extendValues = std::move(values);
  return *this;
}

TouchOption& TouchOption::Keys(Vector<int> newKeys) {
  keys = std::move(newKeys);
  return *this;
}

TouchOption& TouchOption::Collision(int64_t bits) {
  // Bits add up over calls, whereas the other setters replace what was there.
  collisionBits |= bits;
  return *this;
}

}  // namespace brothwick
