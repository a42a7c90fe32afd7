#pragma once

#include <optional>

#include "game/main/MapCamera.h"
#include "game/surface/FlickCamera.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// Where the player points on the map: with a cursor, which keys move and the camera follows, or
// with a finger, whose last place counts until something else moves.
class MapPointer {
 public:
  explicit MapPointer(MapCamera& camera) : camera_(camera) {}

  void SetMap(Point& cursor);     // each map remembers where its own one is
  void SetAiming(bool isAiming);  // the cursor shows where to build

  Point GetDrugPos() const;     // on the map
  void SetCursor(Point place);  // the camera follows
  void CenterCursor() { PutCursor(camera_.GetMiddle()); }
  void Approach(Point place);  // in each frame half of the way
  void GlideTo(Point place) { goal_ = place; }
  Point GetCell() const;
  bool IsTouching() const { return finger_ && (IsHeld() || lingerWait_ > 0); }  // or just did
  bool IsActive() const { return IsTouching() || cursorHideWait_ > 0; }  // a resting one is hidden

  // A frame: keys move the cursor, and what a finger has set going runs on. True when anything has
  // moved.
  bool MoveCursor();

  // What a finger pulls along once it has gone too far for a tap.
  enum class Grip { Map, Cursor };
  void TouchDown(const TouchEvent& event);
  void Grab(Grip grip) { grip_ = grip; }
  void TouchDrag(const TouchEvent& event);
  void TouchUp(const TouchEvent& event);
  void Pinch(int way);        // two fingers, or the wheel
  void PointAt(Point place);  // while the finger rests
  bool IsTap() const { return flick_.IsHeld() && !flick_.IsDragged(); }  // so far
  bool HoldsCursor() const { return grip_ == Grip::Cursor; }
  bool IsHeld() const { return flick_.IsHeld(); }
  int GetHeldFrames() const { return heldFrames_; }
  void Release();  // whatever is held or in motion

  struct Edges {
    bool up = false, right = false, down = false, left = false;

    bool Any() const { return up || right || down || left; }
  };
  // Those at which a finger that holds the cursor makes the map move.
  Edges GetTouchedEdges() const;

 private:
  static constexpr int CURSOR_HIDE_WAIT = 40, kLinger = 40;  // frames

  float MeasureSlowness();
  Point GetStep(const Edges& way, float slowness) const;
  void PutCursor(Point place);
  void MoveMap(Point way);

  MapCamera& camera_;
  Ptr<Point> cursor_;
  bool isAiming_ = false;
  int cursorPressCnt_ = 0;  // frames in which keys have moved it
  int cursorHideWait_ = 0;
  int64_t lastFrame_ = 0;  // when it was

  FlickCamera flick_{1.75f};
  Grip grip_ = Grip::Map;
  Point touched_;                // in the window
  Point pullRest_;               // of a pixel, in hundredths of a unit
  std::optional<Point> finger_;  // on the map, where it is or was last
  std::optional<Point> goal_;    // to which the cursor glides
  int lingerWait_ = 0, heldFrames_ = 0;
};

}  // namespace brothwick
