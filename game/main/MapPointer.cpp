#include "game/main/MapPointer.h"

#include <algorithm>

#include "framework/app/Canvas.h"
#include "framework/app/touch/TouchEvent.h"
#include "game/drawing/MapBase.h"
#include "host/Clock.h"
#include "host/Host.h"

namespace brothwick {
namespace {

MapPointer::Edges GetHeldKeys() {
  const Canvas& canvas = Canvas::GetInstance();
  return {canvas.CheckKeyState(KEY_UP), canvas.CheckKeyState(KEY_RIGHT),
          canvas.CheckKeyState(KEY_DOWN), canvas.CheckKeyState(KEY_LEFT)};
}

}  // namespace

void MapPointer::SetMap(Point& cursor) {
  cursor_ = &cursor;
  Release();
  SetCursor(cursor);
}

void MapPointer::SetAiming(bool isAiming) {
  isAiming_ = isAiming;
  if (isAiming) SetCursor(*cursor_);
}

Point MapPointer::GetDrugPos() const { return finger_.value_or(*cursor_); }

void MapPointer::SetCursor(Point place) {
  PutCursor(place);
  camera_.LookAt(*cursor_);
}

// Never beyond the edge of the map.
void MapPointer::PutCursor(Point place) {
  constexpr int kInside = 6;
  const Rect& map = camera_.GetMap();
  *cursor_ = {std::clamp(place.X, map.Left(), map.Right() - kInside),
              std::clamp(place.Y, map.Top(), map.Bottom() - kInside)};
}

Point MapPointer::GetCell() const { return MapBase::GetCellLocation(GetDrugPos()); }

void MapPointer::Approach(Point place) {
  constexpr int kNear = 8;
  const Point way = place - *cursor_;
  SetCursor(way.Dot(way) > kNear * kNear ? *cursor_ + way / 2 : place);
}

// Frames that take long let it go further.
float MapPointer::MeasureSlowness() {
  constexpr float kFrame = 50;
  const int64_t now = host::Host::Get().GetClock().Elapsed();
  const int64_t passed = now - std::exchange(lastFrame_, now);
  return std::clamp(static_cast<float>(passed) / kFrame, 1.0f, 2.0f);
}

// Faster the longer a key is held. Between two keys it runs along the rows and columns of the map.
Point MapPointer::GetStep(const Edges& way, float slowness) const {
  struct Speed {
    int aslant, straight;
  };
  Speed speed{10, 12};
  if (cursorPressCnt_ <= static_cast<int>(20 / slowness)) speed = {8, 6};
  if (cursorPressCnt_ <= static_cast<int>(3 / slowness)) speed = {4, 3};
  const int aslant = static_cast<int>(speed.aslant * slowness);
  const int straight = static_cast<int>(speed.straight * slowness);
  if (way.up && way.right) return {aslant, -aslant / 2};
  if (way.right && way.down) return {aslant, aslant / 2};
  if (way.up && way.left) return {-aslant, -aslant / 2};
  if (way.down && way.left) return {-aslant, aslant / 2};
  if (way.up) return {0, -straight};
  if (way.down) return {0, straight};
  return {way.right ? straight : -straight, 0};
}

bool MapPointer::MoveCursor() {
  const float slowness = MeasureSlowness();
  lingerWait_ = std::max(lingerWait_ - 1, 0);
  heldFrames_ = flick_.IsHeld() ? heldFrames_ + 1 : 0;
  const Edges keys = GetHeldKeys(), edges = GetTouchedEdges();
  if (!keys.Any() && !edges.Any()) {
    cursorPressCnt_ = 0;
    if (goal_) {
      Approach(*goal_);
      if (*cursor_ == *goal_) goal_.reset();
      return true;
    }
    const Point way = flick_.Frame();
    if (way != Point{}) MoveMap(way);
    cursorHideWait_ = std::max(cursorHideWait_ - 1, 0);
    return way != Point{};
  }
  const Point before = *cursor_;
  const Point step = GetStep(keys.Any() ? keys : edges, slowness);
  cursorPressCnt_++;
  if (keys.Any()) {
    Release();
    SetCursor(before + step);
  } else {
    camera_.MoveTo(Point{camera_.GetView().X, camera_.GetView().Y} + step);
    PutCursor(camera_.ToMap(touched_));
  }
  cursorHideWait_ = CURSOR_HIDE_WAIT;
  return *cursor_ != before;
}

// Under the finger, so the camera goes the other way. Whoever builds aims at the middle of the view
// and reaches the edges of the map as well. What is less than a pixel of the map waits for the rest
// of it.
void MapPointer::MoveMap(Point way) {
  const int scale = camera_.GetScale();
  const Point pull = pullRest_ + way * 100;
  const Point onMap = pull / scale;
  pullRest_ = pull - onMap * scale;
  if (isAiming_) {
    SetCursor(*cursor_ - onMap);
  } else {
    camera_.LookAt(camera_.GetMiddle() - onMap);
    CenterCursor();
  }
}

// What is in the middle stays there; whoever builds keeps his cursor in view.
void MapPointer::Pinch(int way) {
  Release();
  if (!isAiming_) CenterCursor();
  camera_.Pinch(way);
  SetCursor(*cursor_);
}

// Keys and new buildings begin there.
void MapPointer::PointAt(Point place) {
  finger_ = place;
  PutCursor(place);
}

void MapPointer::TouchDown(const TouchEvent& event) {
  Release();
  flick_.Touch(event);
  touched_ = {event.x, event.y};
}

void MapPointer::TouchDrag(const TouchEvent& event) {
  const Point way = flick_.Touch(event);
  touched_ = {event.x, event.y};
  if (!flick_.IsDragged()) return;
  finger_.reset();
  if (grip_ == Grip::Cursor) {
    PutCursor(camera_.ToMap(touched_));
  } else {
    MoveMap(way);
  }
  if (isAiming_) cursorHideWait_ = CURSOR_HIDE_WAIT;
}

void MapPointer::TouchUp(const TouchEvent& event) {
  flick_.Touch(event);
  if (grip_ == Grip::Cursor) flick_.Stop();
  lingerWait_ = kLinger;
  grip_ = Grip::Map;
}

void MapPointer::Release() {
  flick_.Stop();
  pullRest_ = {};
  finger_.reset();
  goal_.reset();
  grip_ = Grip::Map;
}

MapPointer::Edges MapPointer::GetTouchedEdges() const {
  constexpr int kEdge = 24, kBottomEdge = 46;
  if (!HoldsCursor()) return {};
  const Size window = camera_.GetWindow();
  const Rect inside{kEdge, MapCamera::VIEW_Y + kEdge, window.Width - 2 * kEdge,
                    window.Height - kEdge - kBottomEdge};
  return {inside.Top() > touched_.Y, touched_.X > inside.Right(), touched_.Y > inside.Bottom(),
          inside.Left() > touched_.X};
}

}  // namespace brothwick
