#pragma once

#include <functional>

#include "framework/render/Image.h"

namespace brothwick {

class Graphics;

// A picture of whatever a camera draws within that rectangle. Only the main thread may take one.
Ref<Image> CaptureCamera(const std::function<void(Graphics& g)>& camera, const Rect& rect);

}  // namespace brothwick
