#include "framework/render/ImageAtlas.h"

#include <algorithm>

#include "host/Host.h"

namespace brothwick {
namespace {

// Everybody on the street and the shops around them fit on one. A card may allow only less.
int GetPageSize() {
  constexpr int kWanted = 2048;
  return std::min(kWanted, host::Host::Get().GetDevice().GetMaxTextureSize());
}

constexpr int kLargestSide = 256;

}  // namespace

bool ImageAtlas::IsSmall(int width, int height) {
  return width <= kLargestSide && height <= kLargestSide;
}

ImageAtlas::Place ImageAtlas::Add(int width, int height) {
  Row* row = FindRow(width, height);
  if (!row) {
    // The first pictures come before the first frame, and a small page is there sooner.
    const int size = page_ ? GetPageSize() : kLargestSide;
    page_ = MakeRef<Texture>(size, size, host::Filter::Point);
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
    const bool fits = row.height >= height && row.used + width <= page_->GetWidth();
    if (fits && (!best || row.height < best->height)) best = &row;
  }
  if (best && best->height <= height + height / 4) return best;
  const int bottom = rows_.back().y + rows_.back().height;
  if (bottom + height > page_->GetHeight()) return best;
  return &rows_.emplace_back(Row{bottom, height, 0});
}

}  // namespace brothwick
