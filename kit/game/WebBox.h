#pragma once

#include <memory>

#include "framework/app/touch/SurfaceBase.h"

namespace brothwick {

// A page of the web over the game, which a phone draws itself. A desktop has a program of its own
// for pages, so there is never such a box.
class WebBox {
 public:
  virtual ~WebBox() = default;

  static std::unique_ptr<WebBox> Create() { return nullptr; }

  virtual void SetViewRect(const Rect& pixels) = 0;
  virtual void LoadUrl(StringView url) = 0;
  virtual void SetVisible(bool isVisible) = 0;

  // Where an area of the game lies in the window.
  static Rect ToPixels(const SurfaceBase& view, const Rect& area);
};

}  // namespace brothwick
