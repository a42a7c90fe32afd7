/*
 * Composes the program's picture, the open panels and a timed notice on one canvas texture, by
 * drawing quads through the device. Lay drives it: FitCanvas supplies a canvas of the window's
 * size, each panel paints itself in main memory and is uploaded for a single draw, and the notice
 * goes on last. GetTop also removes answered panels, so asking who takes the input changes the
 * list that Lay walks.
 */
#include "host/panel/Overlay.h"

#include <algorithm>
#include <array>

#include "host/panel/PanelPainter.h"
#include "host/panel/Utf32.h"

namespace brothwick::host {
namespace {

void DrawQuad(Device& device, TextureId image, PixelRect place, uint32_t rgba, PixelRect scissor) {
  const auto left = static_cast<float>(place.x), top = static_cast<float>(place.y);
  const float right = left + static_cast<float>(place.width);
  const float bottom = top + static_cast<float>(place.height);
  // Image 0 means none here, so the quad shows just its colour.
  const Fill fill = image ? Fill::Image : Fill::Plain;
  const std::array vertices{
      Vertex{left, top, 0, 0, rgba, fill}, Vertex{right, top, 1, 0, rgba, fill},
      Vertex{left, bottom, 0, 1, rgba, fill}, Vertex{right, bottom, 1, 1, rgba, fill}};
  // Two triangles share the diagonal between corners 1 (top right) and 2 (bottom left).
  const std::array<uint32_t, 6> indices{0, 1, 2, 2, 1, 3};
  const std::array runs{Run{.image = image, .scissor = scissor, .indexCount = 6}};
  device.Draw({.vertices = vertices, .indices = indices, .runs = runs});
}

void DrawPicture(Device& device, const Picture& picture, int x, int y, PixelRect scissor) {
  const PixelRect size{0, 0, picture.width, picture.height};
  const TextureId texture =
      device.CreateTexture(picture.width, picture.height, Channels::Rgba, Filter::Point);
  device.WriteTexture(texture, size, picture.rgba);
  DrawQuad(device, texture, {x, y, size.width, size.height}, 0xFFFFFFFF, scissor);
  device.DestroyTexture(texture);
}

}  // namespace

// The panel added last wins. The pointer does not own it, and a later call lets go of the panel
// once it has an answer.
Panel* Overlay::GetTop() {
  std::erase_if(panels_, [](const auto& panel) { return panel->GetAnswer().has_value(); });
  return panels_.empty() ? nullptr : panels_.back().get();
}

void Overlay::ShowNotice(std::string text, int64_t until) {
  notice_ = std::move(text);
  noticeEnd_ = until;
}

TextureId Overlay::Lay(ScreenDevice& device, TextureId picture, int width, int height,
                       int64_t now) {
  FitCanvas(device, width, height);
  const PixelRect all{0, 0, width, height};
  // Kept so that the caller's target can be put back after drawing on the canvas.
  const TextureId target = device.GetTarget();
  device.SetTarget(canvas_);
  DrawQuad(device, picture, all, 0xFFFFFFFF, all);
  // This call also clears out answered panels, so the loop below paints none of them.
  if (GetTop()) DrawQuad(device, 0, all, 0x80000000, all);
  for (const auto& panel : panels_) {
    panel->SetWindowSize(width, height);
    DrawPicture(device, panel->Paint(), panel->GetX(), panel->GetY(), all);
  }
  if (now < noticeEnd_) {
    const Picture notice = PaintNotice(Panel::GetScale(width, height));
    DrawPicture(device, notice, (width - notice.width) / 2, height * 4 / 5, all);
  }
  device.SetTarget(target);
  return canvas_;
}

void Overlay::FitCanvas(ScreenDevice& device, int width, int height) {
  // The canvas is reused from call to call. A change of size destroys it, and with it the id that
  // an earlier Lay returned.
  if (canvas_ && width == canvasWidth_ && height == canvasHeight_) return;
  if (canvas_) device.DestroyTexture(canvas_);
  canvas_ = device.CreateTexture(width, height, Channels::Rgb, Filter::Linear);
  canvasWidth_ = width, canvasHeight_ = height;
}

Picture Overlay::PaintNotice(float scale) const {
  constexpr int kSize = 10, kPadding = 6, kMostWidth = 200;
  Typeface& typeface = *typefaces_.Load("default");
  const auto lines = PanelPainter::Wrap(typeface, ToUtf32(notice_), kSize, kMostWidth);
  float width = 0;
  for (const auto& line : lines) {
    width = std::max(width, PanelPainter::Measure(typeface, line, kSize));
  }
  // Each line takes 13 units: two lines need 2 * 13 + 12 = 38.
  const int height = static_cast<int>(lines.size()) * (kSize + 3) + 2 * kPadding;
  // The extra unit makes up for the cut fraction: a text 57.6 wide gets 57 + 12 + 1 = 70, where
  // 69.6 are needed.
  PanelPainter painter(typeface, static_cast<int>(width) + 2 * kPadding + 1, height, scale);
  painter.Fill({0, 0, static_cast<int>(width) + 2 * kPadding + 1, height}, PanelPainter::kInk);
  float y = kPadding;
  for (const auto& line : lines) {
    painter.Write(kPadding, y, line, kSize, PanelPainter::kPaper);
    y += kSize + 3;
  }
  return painter.GetPicture();
}

}  // namespace brothwick::host
