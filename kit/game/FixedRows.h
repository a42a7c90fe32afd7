#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class Graphics;

// A list whose rows stand still: it turns by whole rows, or by pages, so that the choice stays in
// view. SlipList slides instead. A window has one among its fields, and gives first_ for
// GameView::VALUE_SCROLL.
class FixedRows {
 public:
  explicit FixedRows(int visible = 1) : visible_(visible) {}

  void ScrollUpdate(int choice, int size);

  // In a table with pages up and down stay on the page, left and right turn it. The last one has
  // all its places, too: a choice beyond the end is an empty one.
  void ScrollControlTable(int& choice, int size);
  void ScrollUpdateTable(int choice, int size);

  // The bar beside a box, so much longer than that.
  void DrawScroll(Graphics& g, const Rect& box, int size, int expand = 0) const;
  void DrawScrollTable(Graphics& g, const Rect& box, int expand = 0) const;
  // One that a finger can pull. The chosen row, a value of the window, moves along.
  void AddTouchScroll(Graphics& g, int x, int y, int height, int size, int choiceValue) const;

  int first_ = 0;  // row in view
  int page_ = 0;

 private:
  int visible_;
};

}  // namespace brothwick
