#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "framework/app/touch/MotionEvent.h"
#include "framework/app/touch/PinchTracker.h"
#include "framework/app/touch/TouchComponent.h"
#include "framework/app/touch/TouchEvent.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;

// A rectangle of the screen that can be touched. Forms register touch areas on it while they draw;
// in the next update it turns what the fingers did into events for those areas and handles them one
// by one. Its own units are pixels of the screen divided by its scale, from its top left corner.
class SurfaceBase {
 public:
  SurfaceBase() = default;
  virtual ~SurfaceBase() = default;
  SurfaceBase(const SurfaceBase&) = delete;
  SurfaceBase& operator=(const SurfaceBase&) = delete;

  virtual bool IsGameSurface() const = 0;  // its areas go when a form starts or ends

  // In pixels of the screen.
  int GetX() const { return area_.X; }
  int GetY() const { return area_.Y; }
  int GetWidth() const { return area_.Width; }
  int GetHeight() const { return area_.Height; }
  void SetLocation(int x, int y) { area_.X = x, area_.Y = y; }
  void SetSize(int width, int height) { area_.Width = width, area_.Height = height; }
  float GetScaleRatio() const { return scaleRatio_; }  // pixels for 100 units
  void SetScaleRatio(float percent) { scaleRatio_ = percent; }
  // A finger points a little lower than it seems to, a mouse does not.
  static int GetTouchOffset(const MotionEvent& event);

  // In units of the surface.
  int GetGameWidth() const;
  int GetGameHeight() const;

  // Registers a touch area for this frame; gives none while the surface takes no registrations.
  Ref<TouchComponent> AddTouchComponent(int id, const Rect& area, int value,
                                        std::optional<TouchOption> option = {});
  Ref<TouchComponent> AddTouchComponent(TouchComponent component);
  void ClearTouchComponent();
  bool ExistTouchComponent(const TouchComponent& component) const;

  int GetComponentLength() const { return components_.Size(); }
  Ref<TouchComponent> GetComponent(int index) const { return components_[index]; }
  Ref<TouchComponent> GetComponent(int id, int value) const;  // none when it is not registered

  bool IsTouch() const { return touch_; }
  Point GetLastTouch() const { return lastTouch_; }  // in units of the surface
  bool CheckTouch(int id, int value) const;          // a finger is on the area now
  bool CheckTouch(int id) const;
  bool CheckFirstTouch(int id, int value) const;  // and went down on it
  bool CheckFirstTouch(int id) const;

  // Whether this frame still has such an event to handle.
  bool HasTouchEventId(int id, TouchEvent::Type type) const;
  bool HasTouchEventKey(int64_t key, TouchEvent::Type type) const;

  // The steps of a frame, called by the surface manager.
  void BeginTouchRegist() { registTouch_ = true; }
  virtual void EndTouchRegist(Graphics&) { registTouch_ = false; }
  virtual void Draw(Graphics& g) = 0;
  void DoBegin();
  bool DoEvent(const Ref<TouchComponent>& component);  // true: the area has used the touch up
  void DoEnd();

  void OnReceiveTouchEvent(const MotionEvent& event);
  virtual void OnKeyDown(int /*key*/) {}

 protected:
  virtual void OnTouchEvent(const TouchEvent& event) = 0;

  bool IsRegistering() const { return registTouch_; }

 private:
  // A finger on an area: where it went down, or came on.
  struct TouchPoint {
    TouchPoint(Ref<TouchComponent> component, Point at)
        : component(std::move(component)), at(at), dragBase(at) {}

    Ref<TouchComponent> component;
    Point at;
    PointF dragBase;  // where the next step on a grid is measured from
  };
  using TouchPoints = std::vector<TouchPoint>;

  static TouchPoint* Find(TouchPoints& points, int64_t key);
  static bool HasKey(const TouchPoints& points, int64_t key);
  static bool HasId(const TouchPoints& points, int id);

  Point ToLocal(float x, float y) const;
  Point ToLocal(const MotionEvent& event) const;
  bool WentDownOn(const TouchComponent& component) const;

  TouchEvent& AddTask(TouchEvent::Type type, const Ref<TouchComponent>& component);
  void AddTasks(std::initializer_list<TouchEvent::Type> types,
                const Ref<TouchComponent>& component);
  void TouchDown(const Ref<TouchComponent>& component, Point at);
  void TouchMove(const Ref<TouchComponent>& component, Point at);
  void TouchUp(const Ref<TouchComponent>& component, Point at);
  void Drag(const Ref<TouchComponent>& component, TouchPoint& start, Point at);
  void Pinch(const Ref<TouchComponent>& component, size_t firstTask);

  void CancelLostAreas(TouchPoints& points);
  void LeaveAreas();
  void UpdateTouchPoints();
  void AddHeldEvents(size_t firstEvent);
  void PlaceEvents();
  void ForgetTouchDown();

  Rect area_;
  float scaleRatio_ = 100;
  bool registTouch_ = false;

  Vector<Ref<TouchComponent>> components_;
  Vector<Ref<TouchComponent>> spares_;  // of earlier pictures
  TouchPoints startTouchList_;  // areas on which the touch went down and which it has not left
  TouchPoints lastTouchList_;   // areas under the touch
  int touchDownComponentId_ = -1;
  bool delayEraseTouchDownComponentId_ = false;
  bool touch_ = false;
  Point lastTouch_;

  std::vector<TouchEvent> taskBuffer_;   // what DoEvent has found
  std::vector<TouchEvent> touchEvents_;  // what is still to be handled, in this order

  std::optional<MotionEvent> start_, last_;  // the first and the latest report of this frame
  std::optional<MotionEvent> last2_;         // the latest of an earlier frame
  std::vector<MotionEvent> delay_;           // reports that came while events were handled
  bool lock_ = false;
  PinchTracker pinch_;
};

}  // namespace brothwick
