/*
 * Keeps the choice in view in two ways: a list that scrolls row by row through first_, and a table
 * that turns whole pages through page_. Both need visible_ to be at least 1.
 */
#include "kit/game/FixedRows.h"

#include <algorithm>

#include "framework/app/Canvas.h"
#include "game/surface/GameView.h"
#include "kit/game/MoreDrawing.h"

namespace brothwick {

void FixedRows::ScrollUpdate(int choice, int size) {
  if (size < 1) return;
  // Moves no further than needed: with 5 rows visible from 0, choice 7 makes row 3 the first. The
  // second clamp closes the gap at the end when the list has become shorter.
  first_ = std::clamp(first_, choice - visible_ + 1, std::max(choice, 0));
  first_ = std::clamp(first_, 0, std::max(size - visible_, 0));
}

void FixedRows::ScrollControlTable(int& choice, int size) {
  // Rounded up, so 11 items in fives make 3 pages.
  const int pages = (size + visible_ - 1) / visible_;
  int page = choice / visible_, place = choice % visible_;
  const auto isRepeated = [](int key) { return Canvas::GetInstance().CheckKeyRepeat(key); };
  if (size < 1) {
    page = place = 0;
  } else if (isRepeated(KEY_UP)) {
    place = (place + visible_ - 1) % visible_;
  } else if (isRepeated(KEY_DOWN)) {
    place = (place + 1) % visible_;
  } else if (isRepeated(KEY_LEFT)) {
    page = (page + pages - 1) % pages;
  } else if (isRepeated(KEY_RIGHT)) {
    page = (page + 1) % pages;
  }
  // On the last page this may be an empty place: with 11 items in fives, choice 10 moves down to
  // 11.
  choice = page * visible_ + place;
  page_ = page;
}

void FixedRows::ScrollUpdateTable(int choice, int size) {
  page_ = size < 1 ? 0 : choice / visible_;
}

void FixedRows::DrawScroll(Graphics& g, const Rect& box, int size, int expand) const {
  Lib::DrawVerticalScroll(g, box.Right() + 2, box.Y + 1, box.Height + expand - 2,
                          {first_, visible_, size});
}

void FixedRows::DrawScrollTable(Graphics& g, const Rect& box, int expand) const {
  DrawScroll(g, box, visible_, expand);
}

void FixedRows::AddTouchScroll(Graphics& g, int x, int y, int height, int size,
                               int choiceValue) const {
  const int flag = size <= visible_ ? TouchOption::FLAG_SCROLL_BAR_ADD_MARGIN : 0;
  GameView::AddTouch(g, GameView::ID_VSCROLLBAR, Rect{x, y, 3, height}, GameView::VALUE_SCROLL,
                     TouchOption({size, visible_, choiceValue}, flag));
}

}  // namespace brothwick
