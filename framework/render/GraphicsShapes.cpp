/*
 * Builds rectangles, frames and lines from triangles and adds untextured figures to list_. Each
 * figure maps its corners through the figure matrix and hands them to the first AddShape, which
 * turns them into vertices for the second. That one gives them a colour for every pass.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "framework/render/Graphics.h"
#include "runtime/config/Config.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr std::array<uint32_t, 6> kQuad{0, 1, 2, 0, 2, 3};

// The four corners, clockwise.
std::array<Position, 4> MapCorners(const Matrix& matrix, float x, float y, float width,
                                   float height) {
  return {matrix.Map(x, y), matrix.Map(x + width, y), matrix.Map(x + width, y + height),
          matrix.Map(x, y + height)};
}

}  // namespace

void Graphics::FillRect(float x, float y, float width, float height) {
  const Matrix matrix = GetFigureMatrix(x, y);
  AddShape(MapCorners(matrix, x, y, width, height), kQuad);
}

// The frame is one unit thick and its outer edge reaches one unit beyond the size. For 10 by 5 at
// the origin, the outside is 11 by 6 and the hole runs from 1 to 10 and from 1 to 5.
void Graphics::DrawRect(float x, float y, float width, float height) {
  const Matrix matrix = GetFigureMatrix(x, y);
  const auto outer = MapCorners(matrix, x, y, width + 1, height + 1);
  const auto inner = MapCorners(matrix, x + 1, y + 1, width - 1, height - 1);
  std::array<Position, 8> corners;
  // The outer corners take 0 to 3 and the inner ones 4 to 7; kFrame relies on that, with two
  // triangles for each side.
  std::copy(inner.begin(), inner.end(), std::copy(outer.begin(), outer.end(), corners.begin()));
  static constexpr std::array<uint32_t, 24> kFrame{0, 1, 5, 0, 5, 4, 1, 2, 6, 1, 6, 5,
                                                   2, 3, 7, 2, 7, 6, 3, 0, 4, 3, 4, 7};
  AddShape(corners, kFrame);
}

// Keeps the frame within the given width and height.
void Graphics::DrawRect2(float x, float y, float width, float height) {
  DrawRect(x, y, width - 1, height - 1);
}

void Graphics::DrawLine(float x1, float y1, float x2, float y2, float lineWidth) {
  const float dx = x2 - x1, dy = y2 - y1;
  // Includes the end point: from (2, 3) to (6, 3) is a rectangle of 5 by 1. This comes before the
  // matrix below, as FillRect gets its own.
  if (lineWidth == 1 && (dx == 0 || dy == 0)) {
    FillRect(x1, y1, dx + 1, dy + 1);
    return;
  }
  const Matrix matrix = GetFigureMatrix(x1, y1);
  const float length = std::hypot(dx, dy);
  // A line without length has no direction; zero avoids the division and lets all corners fall
  // together.
  const float normalX = length > 0 ? dy / length : 0;
  const float normalY = length > 0 ? -dx / length : 0;
  // An odd width cannot be split evenly, so the left side gets more: 3 becomes 1 and 2.
  const float right = std::trunc(lineWidth * 0.5f), left = lineWidth - right;
  const auto corner = [&](float x, float y, float distance) {
    return matrix.Map(x + normalX * distance, y + normalY * distance);
  };
  AddShape(std::array{corner(x1, y1, -right), corner(x1 + dx, y1 + dy, -right),
                      corner(x1 + dx, y1 + dy, left), corner(x1, y1, left)},
           kQuad);
}

void Graphics::AddShape(std::span<const Position> corners, std::span<const uint32_t> triangles) {
  // Reuses vertices_, so the corners must not come from there.
  vertices_.clear();
  for (const Position& corner : corners) vertices_.push_back({.x = corner.x, .y = corner.y});
  AddShape(vertices_, triangles);
}

void Graphics::AddShape(std::span<host::Vertex> vertices, std::span<const uint32_t> triangles,
                        std::span<const Corner> colors) {
  if (Config::COUNT_ENABLE) Config::drawShapeCount_++;
  Log::AddLogDrawCall(u"* shape");
  // Shapes that go into the figure clip have been counted and logged by now, but are not drawn.
  if (AddToFigureClip(vertices)) return;
  for (const Pass& pass : GetPasses()) {
    const uint32_t current = GetShapeColor(pass, color_);
    for (size_t i = 0; i < vertices.size(); i++) {
      const bool hasColor = i < colors.size() && colors[i].color;
      vertices[i].rgba = hasColor ? GetShapeColor(pass, *colors[i].color) : current;
    }
    list_.Add({.blend = pass.blend, .scissor = GetScissor()}, vertices, triangles);
  }
}

}  // namespace brothwick
