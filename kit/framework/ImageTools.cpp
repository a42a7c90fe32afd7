#include "kit/framework/ImageTools.h"

#include <algorithm>
#include <cmath>

#include "framework/app/IApplication.h"
#include "framework/render/Graphics.h"

namespace brothwick::ImageTools {

Ref<Image> CreateAsyncImage(std::function<Ref<Image>()> method) {
  Ref<Image> image = Image::CreateImage(0, 0);
  JThread([image, method = std::move(method)] {
    const Ref<Image> made = method();
    IApplication::GetCurrentApp()->RunOnUiThread([&] {
      image->SetName(made->GetName());
      image->SetStandardResolution(made->GetStandardWidth(), made->GetStandardHeight());
      image->CopyPixels(*made);
    });
  }).Start();
  return image;
}

void Resize(Image& image, Size size) {
  Resize(image, size, {0, 0, image.GetWidth(), image.GetHeight()});
}

void Resize(Image& image, Size size, const Rect& part) {
  const auto resized =
      Image::CreateImage(size.Width, size.Height, image.GetFormat(), image.GetFilter());
  Array<uint32_t> pixels(size.Width * size.Height);
  for (int i = 0; i < pixels.Length(); i++) {
    const int x = i % size.Width, y = i / size.Width;
    pixels[i] = image.GetARGBPixel(part.X + x * part.Width / size.Width,
                                   part.Y + y * part.Height / size.Height);
  }
  resized->SetARGBPixels(0, 0, size.Width, size.Height, pixels);
  image.CopyPixels(*resized);
}

void SetTransparentEnabled(Image& image, int color, bool enabled) {
  const int width = image.GetWidth(), height = image.GetHeight();
  Array<uint32_t> pixels = image.GetARGBPixels(0, 0, width, height);
  constexpr uint32_t kColor = 0xFFFFFF;
  for (uint32_t& pixel : pixels) {
    if (enabled && (pixel & kColor) == (static_cast<uint32_t>(color) & kColor)) pixel &= kColor;
  }
  const auto format = enabled ? Image::Format::ARGB32 : Image::Format::RGB24;
  const Ref<Image> changed = Image::CreateImage(width, height, format, image.GetFilter());
  changed->SetARGBPixels(0, 0, width, height, pixels);
  image.CopyPixels(*changed);
}

void EraseColor(Image& image, int r, int g, int b, int a) {
  image.Clear(Graphics::GetColorOfRGB(r, g, b, a));
}

uint32_t GetPixelBilinear(const Image& image, float x, float y) {
  x = std::clamp(x, 0.0f, static_cast<float>(std::max(image.GetWidth() - 1, 0)));
  y = std::clamp(y, 0.0f, static_cast<float>(std::max(image.GetHeight() - 1, 0)));
  const int left = static_cast<int>(x), top = static_cast<int>(y);
  const int right = std::min(left + 1, image.GetWidth() - 1);
  const int bottom = std::min(top + 1, image.GetHeight() - 1);
  const uint32_t corners[] = {image.GetARGBPixel(left, top), image.GetARGBPixel(right, top),
                              image.GetARGBPixel(left, bottom), image.GetARGBPixel(right, bottom)};
  uint32_t mixture = 0;
  for (const int shift : {0, 8, 16, 24}) {
    const auto channel = [&](int corner) {
      return static_cast<float>(corners[corner] >> shift & 0xFF);
    };
    const float above = std::lerp(channel(0), channel(1), x - static_cast<float>(left));
    const float below = std::lerp(channel(2), channel(3), x - static_cast<float>(left));
    const float value = std::lerp(above, below, y - static_cast<float>(top));
    mixture |= static_cast<uint32_t>(std::lround(value)) << shift;
  }
  return mixture;
}

}  // namespace brothwick::ImageTools
