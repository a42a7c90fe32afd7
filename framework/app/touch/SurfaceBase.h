#pragma once

#include <cstdint>
#include <optional>

#include "framework/app/touch/MotionEvent.h"
#include "framework/app/touch/TouchComponent.h"
#include "framework/app/touch/TouchEvent.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;
struct Point;

// A rectangle of the screen that can be touched. Forms register touch areas on it while they draw;
// in the next update it turns what the fingers did into events for those areas and handles them one
// by one. Its own units are pixels of the screen divided by its scale, from its top left corner.
class SurfaceBase {
 public:
  SurfaceBase();
  virtual ~SurfaceBase() = default;
  SurfaceBase(const SurfaceBase&) = delete;
  SurfaceBase& operator=(const SurfaceBase&) = delete;

  virtual bool IsGameSurface() const = 0;  // its areas go when a form starts or ends

  // In pixels of the screen.
  int GetX() const { return x_; }
  int GetY() const { return y_; }
  int GetWidth() const { return width_; }
  int GetHeight() const { return height_; }
  void SetLocation(int x, int y) { x_ = x, y_ = y; }
  void SetSize(int width, int height) { width_ = width, height_ = height; }
  float GetScaleRatio() const { return scaleRatio_; }  // pixels for 100 units
  void SetScaleRatio(float percent) { scaleRatio_ = percent; }

  // In units of the surface.
  int GetGameWidth() const;
  int GetGameHeight() const;
  Point ScreenTouchToLocal(int x, int y) const;
  Point LocalTouchToScreen(int x, int y) const;
  int GetTouchOffset() const;  // fingers point a little lower than they seem to

  // Registers a touch area for this frame; none while the surface takes no registrations.
  Ref<TouchComponent> AddTouchComponent(int id, int x, int y, int width, int height, int value,
                                        std::optional<TouchOption> option = {});
  Ref<TouchComponent> AddTouchComponent(TouchComponent component);
  void ClearTouchComponent() { components_.RemoveAllElements(); }
  bool ExistTouchComponent(const TouchComponent& component) const;

  int GetComponentLength() const { return components_.Size(); }
  Ref<TouchComponent> GetComponent(int index) const { return components_[index]; }
  Ref<TouchComponent> GetComponent(int id, int value) const;  // none when it is not registered
  Ref<TouchComponent> GetComponentId(int id) const;

  bool IsTouch() const { return touch_; }
  bool CheckTouch(int id, int value) const;  // a finger is on the area now
  bool CheckTouch(int id) const;
  bool CheckFirstTouch(int id, int value) const;  // and went down on it
  bool CheckFirstTouch(int id) const;

  // The first event that is still to be handled in this frame.
  Ptr<const TouchEvent> GetTouchEventId(int id, std::optional<TouchEvent::Type> type = {}) const;
  Ptr<const TouchEvent> GetTouchEventKey(int64_t key,
                                         std::optional<TouchEvent::Type> type = {}) const;
  Ptr<const TouchEvent> GetTouchEventFlag(int flag,
                                          std::optional<TouchEvent::Type> type = {}) const;

  // The steps of a frame, called by the surface manager.
  virtual void BeginTouchRegist(Graphics& g);
  virtual void EndTouchRegist(Graphics& g);
  void OnDraw(Graphics& g);
  void DoBegin();
  bool DoEvent(const Ref<TouchComponent>& component);  // true: the area has used the touch up
  void DoEnd();

  void OnReceiveTouchEvent(const MotionEvent& event);
  virtual void OnKeyDown(int /*key*/) {}

 protected:
  virtual void Draw(Graphics& g) = 0;
  virtual void OnTouchEvent(const TouchEvent& event) = 0;

  int lastTouchX = 0, lastTouchY = 0;  // in units of the surface

 private:
  Vector<Ref<TouchComponent>> components_;
  int x_ = 0, y_ = 0, width_ = 0, height_ = 0;
  float scaleRatio_ = 100;
  bool touch_ = false;
};

}  // namespace brothwick
