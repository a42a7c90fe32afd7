#include <algorithm>
#include <array>
#include <cmath>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "runtime/config/Config.h"
#include "runtime/math/FastMath.h"

namespace brothwick {
namespace {

// Where the ray from the middle of a rectangle leaves it, from its top left corner. Angles start on
// the right and go up.
Position LeaveRect(float width, float height, float angle) {
  const float cos = FastMath::Cos(angle), sin = FastMath::Sin(angle);
  const float way = std::min(width / 2 / std::abs(cos), height / 2 / std::abs(sin));
  return {width / 2 + way * cos, height / 2 - way * sin};
}

}  // namespace

void Graphics::DrawPolygons(Ptr<Image> image, std::span<const Corner> corners,
                            std::span<const uint32_t> triangles, std::optional<Position> pivot) {
  if (corners.empty()) return;
  if (!pivot) {
    pivot = {corners[0].x, corners[0].y};
    for (const Corner& corner : corners) {
      pivot = {std::min(pivot->x, corner.x), std::min(pivot->y, corner.y)};
    }
  }
  Position origin = *pivot;
  const Matrix matrix = GetFigureMatrix(origin.x, origin.y);
  const Image::Region region = image ? image->CheckUse() : Image::Region();
  if (image && !region.texture) return;

  vertices_.clear();
  for (const Corner& corner : corners) {
    const Position at = matrix.Map(corner.x - pivot->x + origin.x, corner.y - pivot->y + origin.y);
    vertices_.push_back({.x = at.x, .y = at.y});
    if (!image) continue;
    vertices_.back().u =
        (static_cast<float>(region.x) + corner.sx) / static_cast<float>(region.textureWidth);
    vertices_.back().v =
        (static_cast<float>(region.y) + corner.sy) / static_cast<float>(region.textureHeight);
  }
  if (image) {
    AddPicture(*image, vertices_, triangles, corners);
    if (Config::COUNT_ENABLE) Config::drawImageCount_++;
  } else {
    AddShape(vertices_, triangles, corners);
  }
}

void Graphics::DrawImageArc(Ptr<Image> image, float x, float y, float startAngle, float arcAngle) {
  if (image) {
    DrawImageArc(image, x, y, 0, 0, image->GetWidth(), image->GetHeight(), startAngle, arcAngle);
  }
}

void Graphics::DrawImageArc(Ptr<Image> image, float x, float y, int sx, int sy, int width,
                            int height, float startAngle, float arcAngle) {
  if (!IsThere(image) || width <= 0 || height <= 0) return;
  const float arc = std::min(std::abs(arcAngle), 360.0f);
  if (!(arc >= 0.1f)) return;
  float start = std::fmod(arcAngle < 0 ? startAngle - arc : startAngle, 360.0f);
  if (start < 0) start += 360;

  // A fan from the middle, along the border from corner to corner.
  const auto regionWidth = static_cast<float>(width), regionHeight = static_cast<float>(height);
  std::array<Corner, 8> fan;
  std::array<uint32_t, 18> triangles;
  size_t corners = 0;
  const auto add = [&](Position at) {
    fan[corners++] = {x + at.x, y + at.y, static_cast<float>(sx) + at.x,
                      static_cast<float>(sy) + at.y};
  };
  add({regionWidth / 2, regionHeight / 2});
  add(LeaveRect(regionWidth, regionHeight, start));
  const float slope = FastMath::Atan2(regionWidth, regionHeight);
  const float turns[] = {slope, 180 - slope, 180 + slope, 360 - slope};
  for (int i = 0; i < 8; i++) {
    const float angle = turns[i % 4] + static_cast<float>(i / 4 * 360);
    if (angle > start && angle < start + arc) add(LeaveRect(regionWidth, regionHeight, angle));
  }
  add(LeaveRect(regionWidth, regionHeight, start + arc));
  size_t indices = 0;
  for (uint32_t corner = 1; corner + 1 < corners; corner++) {
    for (const uint32_t index : {0u, corner, corner + 1}) triangles[indices++] = index;
  }
  DrawPolygons(image, std::span(fan).first(corners), std::span(triangles).first(indices),
               Position{x, y});
}

void Graphics::DrawImageRepeat(Ptr<Image> image, float x, float y, int sx, int sy, int width,
                               int height) {
  if (!IsThere(image) || image->GetWidth() <= 0 || image->GetHeight() <= 0) return;
  const auto place = [](int position, int size) { return (position % size + size) % size; };
  BeginLocalCoordination(x, y);
  for (int down = 0, tall; down < height; down += tall) {
    const int top = place(sy + down, image->GetHeight());
    tall = std::min(height - down, image->GetHeight() - top);
    for (int across = 0, wide; across < width; across += wide) {
      const int left = place(sx + across, image->GetWidth());
      wide = std::min(width - across, image->GetWidth() - left);
      DrawImage(image, x + static_cast<float>(across), y + static_cast<float>(down), left, top,
                wide, tall);
    }
  }
  EndLocalCoordination();
}

}  // namespace brothwick
