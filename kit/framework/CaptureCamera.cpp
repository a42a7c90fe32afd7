#include "kit/framework/CaptureCamera.h"

#include "framework/render/Offscreen.h"

namespace brothwick {

Ref<Image> CaptureCamera(const std::function<void(Graphics& g)>& camera, const Rect& rect) {
  Ref<Image> picture = Image::CreateImage(rect.Width, rect.Height, Image::Format::ARGB32);
  Offscreen::Render(*picture, [&](Graphics& g, Offscreen&) {
    g.PushOriginBy(-rect.X, -rect.Y);
    camera(g);
    g.PopOrigin();
    return true;
  });
  return picture;
}

}  // namespace brothwick
