/*
 * Turns a frame's touch reports into events for the registered areas. DoBegin holds back new
 * reports and cancels areas that are gone, DoEvent collects tasks in taskBuffer_ for areas under
 * the latest report, and DoEnd completes these, moves them to touchEvents_ and hands them out one
 * by one. They must run in this order, since DoEnd also lifts the lock and replays what waited in
 * delay_. startTouchList_ and lastTouchList_ carry the touch from frame to frame and are matched
 * by key, because the areas are registered anew.
 */
#include "framework/app/touch/SurfaceBase.h"

#include <algorithm>
#include <cmath>

#include "host/Host.h"
#include "host/Input.h"
#include "host/Screen.h"

namespace brothwick {

namespace {

// A step of zero or less turns the grid off on that axis, which also avoids a division by zero.
int GridSteps(float way, float step) { return step > 0 ? Truncate(way / step) : 0; }

}  // namespace

// The last unit may be cut, so that everything reaches the right edge.
int SurfaceBase::GetGameWidth() const {
  // 1001 pixels at a scale of 150 are 667.33 units and give 668. The 0.01 keeps a whole result
  // such as 720 from becoming 721 through a tiny rounding error.
  return static_cast<int>(std::ceil(static_cast<float>(area_.Width * 100) / scaleRatio_ - 0.01f));
}

int SurfaceBase::GetGameHeight() const {
  // Unlike the width, a cut unit is dropped here: 1001 pixels at a scale of 150 give 667.
  return Truncate(static_cast<float>(area_.Height * 100) / scaleRatio_ + 0.01f);
}

Point SurfaceBase::ToLocal(float x, float y) const {
  // With the surface at x 100 and a scale of 200, screen x 150 becomes 25 units.
  const double scale = scaleRatio_ / 100.0;
  return {Truncate((x - static_cast<float>(area_.X)) / scale),
          Truncate((y - static_cast<float>(area_.Y)) / scale)};
}

Point SurfaceBase::ToLocal(const MotionEvent& event) const {
  const MotionEvent::Pointer& pointer = event.pointers[0];
  // Only the first pointer decides which area is touched. The offset is in screen pixels, so it is
  // added before the scaling.
  return ToLocal(pointer.x, pointer.y + static_cast<float>(GetTouchOffset(event)));
}

int SurfaceBase::GetTouchOffset(const MotionEvent& event) {
  constexpr int kPixelsAt320Dpi = -18;
  if (event.isMousePointer) return 0;
  // At 160 dpi the point moves up by 9 pixels, at 480 dpi by 27.
  return Truncate(kPixelsAt320Dpi * host::Host::Get().GetScreen().GetDpi() / 320);
}

Ref<TouchComponent> SurfaceBase::AddTouchComponent(int id, const Rect& area, int value,
                                                   std::optional<TouchOption> option) {
  return AddTouchComponent(
      TouchComponent{.id = id, .area = area, .value = value, .option = std::move(option)});
}

Ref<TouchComponent> SurfaceBase::AddTouchComponent(TouchComponent component) {
  if (!registTouch_) return nullptr;
  component.surface = this;
  // The spare is moved out and its empty place removed. The assignment below then replaces the
  // whole object, so nothing of its former area remains.
  if (spares_.IsEmpty()) spares_.AddElement(MakeRef<TouchComponent>());
  components_.AddElement(std::move(spares_.LastElement()));
  spares_.RemoveElementAt(spares_.Size() - 1);
  *components_.LastElement() = std::move(component);
  return components_.LastElement();
}

// Nobody else holds most of them, so the next picture uses them again.
void SurfaceBase::ClearTouchComponent() {
  for (Ref<TouchComponent>& component : components_) {
    // A touch point or a caller may still hold the area. Reusing it would change the id and
    // rectangle under that holder, so only unshared objects become spares.
    if (component.use_count() == 1) spares_.AddElement(std::move(component));
  }
  components_.RemoveAllElements();
}

bool SurfaceBase::ExistTouchComponent(const TouchComponent& component) const {
  return GetComponent(component.id, component.value) != nullptr;
}

Ref<TouchComponent> SurfaceBase::GetComponent(int id, int value) const {
  for (const Ref<TouchComponent>& component : components_) {
    // If a key is registered twice, the first in the list wins; after the sort in DoBegin that is
    // one with the lowest priority among them.
    if (component->id == id && component->value == value) return component;
  }
  return nullptr;
}

// The result points into the vector and holds only until the vector grows or loses an element.
SurfaceBase::TouchPoint* SurfaceBase::Find(TouchPoints& points, int64_t key) {
  const auto found = std::find_if(points.begin(), points.end(), [key](const TouchPoint& point) {
    return point.component->GetKey() == key;
  });
  return found == points.end() ? nullptr : &*found;
}

bool SurfaceBase::HasKey(const TouchPoints& points, int64_t key) {
  return std::any_of(points.begin(), points.end(),
                     [key](const TouchPoint& point) { return point.component->GetKey() == key; });
}

bool SurfaceBase::HasId(const TouchPoints& points, int id) {
  return std::any_of(points.begin(), points.end(),
                     [id](const TouchPoint& point) { return point.component->id == id; });
}

// DoEnd renews the lists before it hands out events, so a handler sees the state after this
// frame's report. When that report ended the touch, both lists are already empty.
bool SurfaceBase::CheckTouch(int id, int value) const {
  return HasKey(lastTouchList_, TouchComponent::GetKey(id, value));
}

bool SurfaceBase::CheckTouch(int id) const { return HasId(lastTouchList_, id); }

bool SurfaceBase::CheckFirstTouch(int id, int value) const {
  return HasKey(startTouchList_, TouchComponent::GetKey(id, value));
}

bool SurfaceBase::CheckFirstTouch(int id) const { return HasId(startTouchList_, id); }

// An event leaves touchEvents_ before its handler runs, so the handler finds only the ones still
// behind it.
bool SurfaceBase::HasTouchEventId(int id, TouchEvent::Type type) const {
  return std::any_of(touchEvents_.begin(), touchEvents_.end(), [=](const TouchEvent& event) {
    return event.component->id == id && event.type == type;
  });
}

bool SurfaceBase::HasTouchEventKey(int64_t key, TouchEvent::Type type) const {
  return std::any_of(touchEvents_.begin(), touchEvents_.end(), [=](const TouchEvent& event) {
    return event.component->GetKey() == key && event.type == type;
  });
}

void SurfaceBase::OnReceiveTouchEvent(const MotionEvent& event) {
  // From DoBegin until the end of DoEnd the reports of the frame must not change, because each
  // area is measured against the same start_ and last_.
  if (lock_) {
    delay_.push_back(event);
    return;
  }
  // Both are set together, so code that has checked last_ may also read start_. Reports in between
  // are overwritten and reach only the pinch.
  if (!start_) start_ = event;
  last_ = event;
  pinch_.Receive(event, GetTouchOffset(event));
}

void SurfaceBase::DoBegin() {
  lock_ = true;
  taskBuffer_.clear();
  touchEvents_.clear();
  // Cancels are the first entries of touchEvents_; DoEnd takes their count to tell them from what
  // it adds itself.
  CancelLostAreas(startTouchList_);
  CancelLostAreas(lastTouchList_);
  SortByPriority(components_.Span());
  if (last_) lastTouch_ = ToLocal(*last_);
}

void SurfaceBase::CancelLostAreas(TouchPoints& points) {
  // Backwards, so that erasing does not shift entries still to be looked at.
  for (size_t i = points.size(); i-- > 0;) {
    if (ExistTouchComponent(*points[i].component)) continue;
    touchEvents_.push_back({.type = TouchEvent::TYPE_CANCEL, .component = points[i].component});
    points.erase(points.begin() + i);
  }
}

bool SurfaceBase::DoEvent(const Ref<TouchComponent>& component) {
  if (!last_) return false;
  const Point at = ToLocal(*last_);
  if (!component->area.Contains(at)) return false;
  // Such an area takes a touch that is already under way only if it went down on an area of the
  // same id; -1 means that none is known.
  if (component->Check(TouchOption::FLAG_SAME_ID) && last_->action != MotionEvent::ACTION_DOWN &&
      touchDownComponentId_ != -1 && touchDownComponentId_ != component->id) {
    return false;
  }
  // An index and not an iterator, since the tasks added below may move the buffer. Earlier tasks
  // belong to areas that let the touch through.
  const size_t firstTask = taskBuffer_.size();
  switch (last_->action) {
    case MotionEvent::ACTION_DOWN: TouchDown(component, at); break;
    case MotionEvent::ACTION_MOVE: TouchMove(component, at); break;
    case MotionEvent::ACTION_UP: TouchUp(component, at); break;
    default: break;
  }
  Pinch(component, firstTask);
  // An area with FLAG_THROUGH still gets its tasks, but lets the ones below it be asked too.
  return !component->Check(TouchOption::FLAG_THROUGH);
}

// The reference is good only until the next task is added.
TouchEvent& SurfaceBase::AddTask(TouchEvent::Type type, const Ref<TouchComponent>& component) {
  return taskBuffer_.emplace_back(TouchEvent{.type = type, .component = component});
}

void SurfaceBase::AddTasks(std::initializer_list<TouchEvent::Type> types,
                           const Ref<TouchComponent>& component) {
  for (const TouchEvent::Type type : types) AddTask(type, component);
}

bool SurfaceBase::WentDownOn(const TouchComponent& component) const {
  // True only when the first report of this very frame is the down, so a finger that slides in
  // from elsewhere does not count.
  return start_->action == MotionEvent::ACTION_DOWN && component.area.Contains(ToLocal(*start_));
}

void SurfaceBase::TouchDown(const Ref<TouchComponent>& component, Point at) {
  const int64_t key = component->GetKey();
  if (HasKey(lastTouchList_, key)) return;
  AddTask(TouchEvent::TYPE_ENTER, component);
  if (HasKey(startTouchList_, key)) return;
  touchDownComponentId_ = component->id;
  AddTask(TouchEvent::TYPE_DOWN, component);
  startTouchList_.emplace_back(component, at);
}

void SurfaceBase::TouchMove(const Ref<TouchComponent>& component, Point at) {
  const int64_t key = component->GetKey();
  TouchPoint* const start = Find(startTouchList_, key);
  if (HasKey(lastTouchList_, key)) {
    // Without a start the finger came from outside, so the area gets moves but no drags.
    if (start) {
      Drag(component, *start, at);
    } else {
      AddTask(TouchEvent::TYPE_MOVE, component);
    }
    return;
  }
  AddTask(TouchEvent::TYPE_ENTER, component);
  if (!WentDownOn(*component)) return;
  touchDownComponentId_ = component->id;
  AddTask(TouchEvent::TYPE_DOWN, component);
  // Down and movement fell into one frame: from (10, 10) to (30, 10) the area gets enter, down and
  // a drag with dx 20.
  TouchEvent& drag = AddTask(TouchEvent::TYPE_DRAG, component);
  const Point way = at - ToLocal(*start_);
  drag.dx = way.X;
  drag.dy = way.Y;
  // After the erase, start must not be used any more.
  if (start) startTouchList_.erase(startTouchList_.begin() + (start - startTouchList_.data()));
  startTouchList_.emplace_back(component, at);
}

void SurfaceBase::TouchUp(const Ref<TouchComponent>& component, Point at) {
  using enum TouchEvent::Type;
  const int64_t key = component->GetKey();
  if (!HasKey(lastTouchList_, key)) {
    if (WentDownOn(*component)) {  // a whole tap within one frame
      touchDownComponentId_ = component->id;
      // LeaveAreas looks only at areas in lastTouchList_, and this one is not there, so its leave
      // and lost are added here.
      AddTasks({TYPE_DOWN, TYPE_CLICK, TYPE_UP, TYPE_LEAVE, TYPE_LOST}, component);
    } else {
      AddTasks({TYPE_ENTER, TYPE_UP, TYPE_LEAVE}, component);
    }
    return;
  }
  if (TouchPoint* const start = Find(startTouchList_, key)) {
    constexpr int kClickDistance = 15;
    const Point way = at - start->at;
    // A way of (9, 11) has the square 202 and is a click; (9, 12) reaches 225 and is a drag.
    if (way.Dot(way) < kClickDistance * kClickDistance) {
      AddTask(TYPE_CLICK, component);
    } else {
      Drag(component, *start, at);
    }
  }
  AddTask(TYPE_UP, component);
}

void SurfaceBase::Drag(const Ref<TouchComponent>& component, TouchPoint& start, Point at) {
  const TouchOption option = component->option.value_or(TouchOption());
  const Point steps{GridSteps(at.X - start.dragBase.X, option.dragGridW),
                    GridSteps(at.Y - start.dragBase.Y, option.dragGridH)};
  TouchEvent event{.component = component};
  // The base moves by whole steps only, so the rest is kept: with a grid of 20 and a base of 100,
  // x 150 gives 2 steps and a base of 140, and x 160 then gives one more. With no full step on
  // either axis the drag is reported by cell or by distance instead.
  if (steps != Point{}) {
    start.dragBase.X += steps.X * option.dragGridW;
    start.dragBase.Y += steps.Y * option.dragGridH;
    event.type = TouchEvent::TYPE_GRID_DRAG;
    event.dx = steps.X;
    event.dy = steps.Y;
  } else if (option.dragCell) {
    const Point cell = option.dragCell->CellAt(at);
    event.type = TouchEvent::TYPE_CELL_DRAG;
    event.dx = cell.X;
    event.dy = cell.Y;
  } else {
    const Point way = at - start.at;
    event.type = TouchEvent::TYPE_DRAG;
    event.dx = way.X;
    event.dy = way.Y;
  }
  taskBuffer_.push_back(std::move(event));
}

void SurfaceBase::Pinch(const Ref<TouchComponent>& component, size_t firstTask) {
  if (pinch_.GetDistance() == 0) return;
  const auto [first, second] = pinch_.GetBegin();
  if (!component->area.Contains(ToLocal(first.X, first.Y))) return;
  // The wheel's second finger is nowhere in particular.
  if (!last_->isMousePointer && !component->area.Contains(ToLocal(second.X, second.Y))) return;
  TouchEvent event{.type = TouchEvent::TYPE_PINCH_START,
                   .component = component,
                   .pinchPointBegin = pinch_.GetBegin(),
                   .pinchPointNow = pinch_.GetNow()};
  // The pinch goes before this area's first task that is not positive, or to the end if there is
  // none.
  auto at = std::find_if(taskBuffer_.begin() + firstTask, taskBuffer_.end(),
                         [](const TouchEvent& task) { return !task.IsPositive(); });
  // Inserting makes the old iterator invalid, so the returned one is used to put the pinch right
  // behind its start.
  if (pinch_.HasStarted()) at = taskBuffer_.insert(at, event) + 1;
  event.type = TouchEvent::TYPE_PINCH;
  event.pinch = pinch_.TakeDistance(scaleRatio_ / 100);
  taskBuffer_.insert(at, event);
}

void SurfaceBase::DoEnd() {
  const size_t firstEvent = touchEvents_.size();
  if (last_) {
    // LeaveAreas needs the old lastTouchList_, which UpdateTouchPoints rebuilds, and both read
    // taskBuffer_ before it is moved away.
    LeaveAreas();
    UpdateTouchPoints();
    pinch_.EndFrame();
    std::move(taskBuffer_.begin(), taskBuffer_.end(), std::back_inserter(touchEvents_));
    touch_ = last_->action == MotionEvent::ACTION_DOWN || last_->action == MotionEvent::ACTION_MOVE;
    if (!touch_) {
      startTouchList_.clear();
      lastTouchList_.clear();
    }
  }
  AddHeldEvents(firstEvent);
  PlaceEvents();
  while (!touchEvents_.empty()) {
    // Taken out of the queue first, so that the handler can ask for the remaining events.
    const TouchEvent event = std::move(touchEvents_.front());
    touchEvents_.erase(touchEvents_.begin());
    OnTouchEvent(event);
  }
  if (last_) last2_ = std::move(last_);
  // Without this the next frame would treat the same report as new.
  start_.reset();
  last_.reset();
  // Must be open before the replay, or the reports would go back into delay_. They count for the
  // next frame.
  lock_ = false;
  for (const MotionEvent& event : std::exchange(delay_, {})) OnReceiveTouchEvent(event);
  ForgetTouchDown();
}

// The areas that the finger was on and is no longer.
void SurfaceBase::LeaveAreas() {
  for (size_t i = lastTouchList_.size(); i-- > 0;) {
    const TouchComponent& area = *lastTouchList_[i].component;
    // Compares by the order of the enum, so the pinch types must stay behind the others.
    const auto latest = std::find_if(  // a pinch says nothing about coming and going
        taskBuffer_.rbegin(), taskBuffer_.rend(), [key = area.GetKey()](const TouchEvent& task) {
          return task.component->GetKey() == key && task.type < TouchEvent::TYPE_PINCH_START;
        });
    const bool asked = latest != taskBuffer_.rend();
    if (asked && latest->IsPositive()) continue;
    // The object of the present frame, since the list still holds that of an earlier one.
    const Ref<TouchComponent> component = GetComponent(area.id, area.value);
    if (!component) continue;
    // Right behind the area's own latest task, or at the end if it was not asked, for instance
    // because an area above used the touch up.
    auto at = asked ? latest.base() : taskBuffer_.end();
    at = taskBuffer_.insert(at, {.type = TouchEvent::TYPE_LEAVE, .component = component});
    if (!HasKey(startTouchList_, area.GetKey())) continue;
    taskBuffer_.insert(at + 1, {.type = TouchEvent::TYPE_LOST, .component = component});
  }
}

void SurfaceBase::UpdateTouchPoints() {
  lastTouchList_.clear();
  for (const Ref<TouchComponent>& component : components_) {
    const bool touched =
        std::any_of(taskBuffer_.begin(), taskBuffer_.end(), [&component](const TouchEvent& task) {
          return task.component == component && task.IsPositive();
        });
    if (touched) lastTouchList_.emplace_back(component, ToLocal(*last_));
  }
  // Keeps each pressed area also in lastTouchList_; one that the finger has left must be pressed
  // again before it can be clicked.
  std::erase_if(startTouchList_, [this](const TouchPoint& point) {
    return !HasKey(lastTouchList_, point.component->GetKey());
  });
}

// Every frame while a finger rests on an area, even without a new report.
void SurfaceBase::AddHeldEvents(size_t firstEvent) {
  for (const TouchPoint& point : lastTouchList_) {
    // The search starts behind the cancels. The held event follows the first positive one, or goes
    // to the end.
    auto at = std::find_if(touchEvents_.begin() + firstEvent, touchEvents_.end(),
                           [](const TouchEvent& event) { return event.IsPositive(); });
    if (at != touchEvents_.end()) ++at;
    touchEvents_.insert(at, {.type = TouchEvent::TYPE_ON, .component = point.component});
  }
}

void SurfaceBase::PlaceEvents() {
  // A resting finger may send nothing, so held events take their place from the latest earlier
  // report.
  const std::optional<MotionEvent>& report = last_ ? last_ : last2_;
  if (!report) return;
  const Point at = ToLocal(*report);
  const MotionEvent::Pointer& pointer = report->pointers[0];
  for (TouchEvent& event : touchEvents_) {
    if (event.type == TouchEvent::TYPE_CANCEL) continue;
    event.x = at.X;
    event.y = at.Y;
    // Without elapsed time there is no speed to compute, and the event keeps its initial values.
    if (pointer.deltaTime <= 0) continue;
    event.speedX = pointer.deltaX / pointer.deltaTime;
    event.speedY = pointer.deltaY / pointer.deltaTime;
  }
}

// One frame after the last finger was lifted, any kind of area is touched afresh.
void SurfaceBase::ForgetTouchDown() {
  host::Input& input = host::Host::Get().GetInput();
  // The id outlives the release by one frame, so an up report replayed from delay_ can still pass
  // the same-id test in DoEvent.
  if (delayEraseTouchDownComponentId_) {
    delayEraseTouchDownComponentId_ = false;
    touchDownComponentId_ = -1;
  } else if (touchDownComponentId_ != -1 && input.GetTouches().empty() &&
             !input.IsMouseHeld(host::MouseButton::Left)) {
    delayEraseTouchDownComponentId_ = true;
  }
}

}  // namespace brothwick
