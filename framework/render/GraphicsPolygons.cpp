/*
 * Draws free triangles, textured or plain, from a list of corners. The corners are mapped into
 * vertices_ and then go to AddPicture or AddShape, along with their optional colours.
 */
#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "runtime/config/Config.h"

namespace brothwick {

void Graphics::DrawPolygons(Ptr<Image> image, std::span<const Corner> corners,
                            std::span<const uint32_t> triangles, std::optional<Position> pivot) {
  if (corners.empty()) return;
  // Without a pivot, the smallest x and the smallest y are used, which need not belong to the same
  // corner.
  if (!pivot) {
    pivot = {corners[0].x, corners[0].y};
    for (const Corner& corner : corners) {
      pivot = {std::min(pivot->x, corner.x), std::min(pivot->y, corner.y)};
    }
  }
  // GetFigureMatrix gets a copy, so each corner can be placed by its distance from the pivot,
  // starting at whatever origin holds after the call.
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
    // Vertices are in the order of the corners, so colour i belongs to vertex i. Pictures are
    // counted here, while AddShape counts for itself.
    AddPicture(*image, vertices_, triangles, corners);
    if (Config::COUNT_ENABLE) Config::drawImageCount_++;
  } else {
    AddShape(vertices_, triangles, corners);
  }
}

}  // namespace brothwick
