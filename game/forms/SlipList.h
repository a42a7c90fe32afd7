#pragma once

#include "game/drawing/LibGauges.h"
#include "game/surface/FlickCamera.h"

namespace brothwick {

// A list that keys move through and a finger pulls along, or a grid with several entries in a row.
// It knows how far the list has slid, and draws nothing: SubForm::DrawList does.
class SlipList {
 public:
  using Way = Lib::ScrollWay;  // in which the rows follow each other
  struct Layout {
    int visible = 1;  // entries in view at once
    int step = 1;     // units from a row to the next
    int div = 1;      // entries in a row
    Way way = Way::Down;
  };

  // Back to its start, for other entries or another window.
  void Reset(const Layout& layout) { *this = SlipList(layout); }
  const Layout& GetLayout() const { return layout_; }

  SlipList() = default;
  explicit SlipList(const Layout& layout) : layout_(layout) {}

  // Keys lead on from the last entry to the first. The list follows a choice that has moved; else
  // it stays where the finger has left it.
  void MoveByKeys(int& choice, int size);
  void Follow(int choice, int size);

  void Touch(const TouchEvent& event);  // limited by the value of the touched area
  void Turn(int units);                 // by the wheel; up is positive
  void Frame();
  int GetTouchLimit(int size) const;  // how far a finger can pull it: to one row beyond the end

  float GetSlide() const { return slide_; }  // in units
  int GetFirst() const;                      // the first entry in view
  bool IsHeld() const { return camera_.IsHeld(); }
  bool IsDragged() const { return camera_.IsDragged(); }  // no tap is meant

 private:
  static constexpr int kNone = -1;

  void Slide(Point way);
  float GetEnd() const;  // where the last row is the last one in view
  void SpringBack();     // so that no empty row stays there

  Layout layout_;
  float slide_ = 0;
  float limit_ = 0;  // of the finger
  int followedRow_ = kNone, followedSize_ = kNone;
  FlickCamera camera_;
};

}  // namespace brothwick
