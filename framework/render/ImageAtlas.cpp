#include "framework/render/ImageAtlas.h"

namespace brothwick {
namespace {

constexpr int kPageSize = 1024;
constexpr int kLargestSide = 256;

}  // namespace

bool ImageAtlas::IsSmall(int width, int height) {
  return width <= kLargestSide && height <= kLargestSide;
}

ImageAtlas::Place ImageAtlas::Add(int width, int height) {
  Row* row = FindRow(width, height);
  if (!row) {
    page_ = MakeRef<Texture>(kPageSize, kPageSize, host::Filter::Point);
    rows_.assign(1, {0, height, 0});
    row = &rows_.front();
  }
  const int x = row->used;
  row->used += width;
  return {page_, x, row->y};
}

// The lowest row that is high enough; a new one rather than one that would waste much height.
ImageAtlas::Row* ImageAtlas::FindRow(int width, int height) {
  if (!page_) return nullptr;
  Row* best = nullptr;
  for (Row& row : rows_) {
    const bool fits = row.height >= height && row.used + width <= kPageSize;
    if (fits && (!best || row.height < best->height)) best = &row;
  }
  if (best && best->height <= height + height / 4) return best;
  const int bottom = rows_.back().y + rows_.back().height;
  if (bottom + height > kPageSize) return best;
  return &rows_.emplace_back(Row{bottom, height, 0});
}

}  // namespace brothwick
