#pragma once

#include "framework/app/touch/PaintRects.h"
#include "framework/app/touch/SurfaceBase.h"

namespace brothwick {

// The surfaces of the screen. In the update step it lets the touch areas of all of them compete for
// the touch, the most important and last drawn first; in the draw step the surfaces draw themselves
// in their order.
class SurfaceManagerBase {
 public:
  SurfaceManagerBase() = default;
  virtual ~SurfaceManagerBase() = default;
  SurfaceManagerBase(const SurfaceManagerBase&) = delete;
  SurfaceManagerBase& operator=(const SurfaceManagerBase&) = delete;

  virtual void AdjustSurfaceLayout() = 0;  // before every picture, and while the program waits

  Vector<Ptr<SurfaceBase>>& GetSurfaceList() { return surfaceList_; }
  static Ptr<SurfaceBase> CurrentSurface();  // the one that is drawing

  void ClearTouchComponent();
  void BeginTouchRegist();
  void EndTouchRegist(Graphics& g);
  void DoEvents();
  virtual void Draw(Graphics& g);
  virtual void DrawComponents(Graphics& g);  // shows every touch area

  // While a developer measures the screen, the pointer touches nothing else.
  void SetMeasuring(bool measuring) { isMeasuring_ = measuring; }
  bool IsMeasuring() const { return isMeasuring_; }

  void OnReceiveTouchEvent(const MotionEvent& event);
  void OnKeyDown(int key);

 private:
  Vector<Ptr<SurfaceBase>> surfaceList_;
  Vector<Ref<TouchComponent>> components_;  // of all surfaces, while they are asked
  PaintRects paintRects_;                   // on the first surface
  bool isMeasuring_ = false;
};

}  // namespace brothwick
