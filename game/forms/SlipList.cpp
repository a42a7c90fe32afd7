/*
 * Keeps a choice and the slide of a list in step. Keys change the choice, and Follow slides just
 * far enough to show its row; finger and wheel go through the camera into Slide, which clamps to
 * limit_. Frame has to run regularly, as it applies the camera's movement and brings an overpulled
 * list back.
 */
#include "game/forms/SlipList.h"

#include <algorithm>

#include "framework/app/Canvas.h"
#include "framework/app/touch/TouchEvent.h"

namespace brothwick {
namespace {

int IsRepeated(int key) { return Canvas::GetInstance().CheckKeyRepeat(key); }

// Along a row, round its ends.
int MoveWithinRow(int choice, int steps, int div) {
  // In rows of three, entry 3 with a step of -1 becomes 3 + (0 - 1 + 3) % 3 = 5.
  return choice / div * div + (choice % div + steps + div) % div;
}

}  // namespace

void SlipList::MoveByKeys(int& choice, int size) {
  const bool isDown = layout_.way == Way::Down;
  const int across =
      IsRepeated(isDown ? KEY_RIGHT : KEY_DOWN) - IsRepeated(isDown ? KEY_LEFT : KEY_UP);
  if (layout_.div > 1 && across != 0) {
    choice = MoveWithinRow(choice, across, layout_.div);
  } else if (IsRepeated(isDown ? KEY_UP : KEY_LEFT)) {
    choice -= layout_.div;
    if (choice < 0) choice = size - 1;
  } else if (IsRepeated(isDown ? KEY_DOWN : KEY_RIGHT)) {
    choice += layout_.div;
    if (choice >= size) choice = 0;
  }
  // Going round an unfilled last row can point past the end: entry 6 of 7 would become 7 and stays
  // 6. An empty list gives 0.
  choice = std::clamp(choice, 0, std::max(size - 1, 0));
  Follow(choice, size);
}

void SlipList::Follow(int choice, int size) {
  const int row = choice / layout_.div;
  if (row == followedRow_ && size == followedSize_) return;
  if (size != followedSize_) slide_ = 0;
  followedRow_ = row;
  followedSize_ = size;
  const int first = GetFirst() / layout_.div;
  if (row < first) {
    slide_ = layout_.step * row;
  } else if (row - first >= layout_.visible / layout_.div) {
    // Makes the chosen row the last in view: entry 7 with 6 visible in rows of three gives (7 - 6
    // + 3) / 3 = 1 step.
    slide_ = layout_.step * ((choice - layout_.visible + layout_.div) / layout_.div);
  }
  slide_ = std::max(slide_, 0.0f);
}

int SlipList::GetFirst() const { return Truncate(slide_ / layout_.step) * layout_.div; }

int SlipList::GetTouchLimit(int size) const {
  const auto [visible, step, div, way] = layout_;
  // Division drops an unfilled last row, so it is added here. With 6 visible in threes, 7 and 9
  // entries both allow two steps, while GetEnd gives one.
  const int more = div > 1 && size % div != 0 ? 1 : 0;
  return std::max(step * ((size + div - visible) / div + more), 0);
}

void SlipList::Touch(const TouchEvent& event) {
  limit_ = event.component->value;
  Slide(camera_.Touch(event));
}

void SlipList::Turn(int units) {
  // Until Follow has told the size, GetEnd has nothing to count with. The wheel stops at that end,
  // without the extra row a finger gets.
  if (IsHeld() || followedSize_ == kNone) return;
  limit_ = GetEnd();
  camera_.Push(layout_.way == Way::Down ? Point{0, units} : Point{units, 0});
}

void SlipList::Frame() {
  Slide(camera_.Frame());
  if (!camera_.IsHeld() && followedSize_ != kNone) SpringBack();
}

float SlipList::GetEnd() const {
  const auto [visible, step, div, way] = layout_;
  const int hidden = (followedSize_ + div - 1) / div - visible / div;
  return static_cast<float>(std::max(step * hidden, 0));
}

void SlipList::SpringBack() {
  constexpr float kSpeed = 6;
  const float end = GetEnd();
  // Moves 6 units a call and never past the end, so a row of 53 takes nine frames.
  if (slide_ > end) slide_ = std::max(slide_ - kSpeed, end);
}

void SlipList::Slide(Point way) {
  const int length = layout_.way == Way::Down ? way.Y : way.X;
  // Without movement the clamp must not run: Follow can have slid beyond an old limit_, and the
  // list would jump back.
  if (length != 0) slide_ = std::clamp(slide_ - length, 0.0f, limit_);
}

}  // namespace brothwick
