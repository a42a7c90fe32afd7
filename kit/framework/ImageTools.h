#pragma once

#include <functional>

#include "framework/render/Image.h"

// What can be done with pictures beside drawing them. Whoever holds a picture sees it change.
namespace brothwick::ImageTools {

// The picture is there at once, and empty until the method, on a thread of its own, has made it. If
// that fails, it stays so, and the log says why.
Ref<Image> CreateAsyncImage(std::function<Ref<Image>()> method);

// Stretches the picture, or a part of it, to a new size. Pixels are not mixed.
void Resize(Image& image, Size size);
void Resize(Image& image, Size size, const Rect& part);

// Makes the pixels of one colour transparent, or all of them opaque.
void SetTransparentEnabled(Image& image, int color, bool enabled);

void EraseColor(Image& image, int r, int g, int b, int a);  // each held within 0 to 255

// Between pixels their mixture. Beyond the border it goes on as it ends.
uint32_t GetPixelBilinear(const Image& image, float x, float y);

}  // namespace brothwick::ImageTools
