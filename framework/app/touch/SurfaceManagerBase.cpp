/*
 * Runs the surfaces through each frame and lets their touch areas compete for one touch. DoEvents
 * begins all surfaces, asks the areas of all of them in one common order until one uses the touch
 * up, and then ends all surfaces, which is when the events are handled. Drawing goes through the
 * same list from first to last, with currentSurface set only meanwhile.
 */
#include "framework/app/touch/SurfaceManagerBase.h"

#include <algorithm>

#include "framework/render/Graphics.h"

namespace brothwick {
namespace {

Ptr<SurfaceBase> currentSurface;

}  // namespace

Ptr<SurfaceBase> SurfaceManagerBase::CurrentSurface() { return currentSurface; }

void SurfaceManagerBase::ClearTouchComponent() {
  for (const Ptr<SurfaceBase>& surface : surfaceList_) surface->ClearTouchComponent();
}

void SurfaceManagerBase::BeginTouchRegist() {
  for (const Ptr<SurfaceBase>& surface : surfaceList_) surface->BeginTouchRegist();
}

void SurfaceManagerBase::EndTouchRegist(Graphics& g) {
  for (const Ptr<SurfaceBase>& surface : surfaceList_) surface->EndTouchRegist(g);
}

void SurfaceManagerBase::DoEvents() {
  for (const Ptr<SurfaceBase>& surface : surfaceList_) surface->DoBegin();
  for (const Ptr<SurfaceBase>& surface : surfaceList_) {
    for (int i = 0; i < surface->GetComponentLength(); i++) {
      components_.AddElement(surface->GetComponent(i));
    }
  }
  // Each surface has sorted its own areas, but the joined list needs it again: priorities 1, 3
  // from the first surface and 1 from the second become 1, 1, 3, and the 3 is asked first.
  SortByPriority(components_.Span());
  // What was drawn last lies on top and is asked first.
  for (int i = components_.Size() - 1; i >= 0; i--) {
    if (components_[i]->surface->DoEvent(components_[i])) break;
  }
  // These extra references must go, or ClearTouchComponent would find no area unshared and could
  // reuse none.
  components_.RemoveAllElements();
  // The last surface handles its events first.
  for (int i = surfaceList_.Size() - 1; i >= 0; i--) surfaceList_[i]->DoEnd();
  if (isMeasuring_) paintRects_.Update(*surfaceList_[0]);
}

void SurfaceManagerBase::Draw(Graphics& g) {
  struct Current {
    explicit Current(Ptr<SurfaceBase> surface) { currentSurface = surface; }
    // Runs at the end of each round, even if Draw throws, so no surface stays current outside its
    // own drawing.
    ~Current() { currentSurface = nullptr; }
  };
  for (const Ptr<SurfaceBase>& surface : surfaceList_) {
    const Current current(surface);
    g.ResetRender();
    surface->Draw(g);
  }
  if (isMeasuring_) paintRects_.Draw(g, *surfaceList_[0]);
}

void SurfaceManagerBase::DrawComponents(Graphics& g) {
  for (const Ptr<SurfaceBase>& surface : surfaceList_) {
    const float scale = surface->GetScaleRatio() / 100;
    for (int i = surface->GetComponentLength() - 1; i >= 0; i--) {
      const Rect& area = surface->GetComponent(i)->area;
      // On a surface at x 5 with a scale of 150, an area at x 10 and 20 wide starts at pixel 20
      // and is 30 wide.
      const Rect pixels{surface->GetX() + Truncate(scale * area.X),
                        surface->GetY() + Truncate(scale * area.Y), Truncate(scale * area.Width),
                        Truncate(scale * area.Height)};
      g.SetColor(Graphics::AQUA);
      g.SetRenderMode(Graphics::OP_ADD, 32, 223);
      g.FillRect(pixels.X, pixels.Y, pixels.Width, pixels.Height);
      g.SetRenderMode();
      g.SetColor(Graphics::RED);
      g.DrawRect(pixels.X, pixels.Y, pixels.Width - 1, pixels.Height - 1);
    }
  }
}

void SurfaceManagerBase::OnReceiveTouchEvent(const MotionEvent& event) {
  // Reports are dropped here and not kept for later.
  if (isMeasuring_) return;
  for (const Ptr<SurfaceBase>& surface : surfaceList_) surface->OnReceiveTouchEvent(event);
}

void SurfaceManagerBase::OnKeyDown(int key) {
  for (const Ptr<SurfaceBase>& surface : surfaceList_) surface->OnKeyDown(key);
}

}  // namespace brothwick
