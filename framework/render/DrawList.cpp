/*
 * Gathers figures into shared vertex and index buffers and hands them to the device, joining
 * neighbours that agree into one draw. Add appends a figure under the order last given to SetOrder
 * and joins it to the previous one where it can. Submit sorts if orders have gone backwards, joins
 * again across the new neighbours and draws. It leaves the list filled, so Clear has to come
 * before a fresh one.
 */
#include "framework/render/DrawList.h"

#include <algorithm>
#include <tuple>

namespace brothwick {
namespace {

bool Agree(host::TextureId a, host::TextureId b) { return a == 0 || b == 0 || a == b; }

// Whether both can leave in one draw.
bool Agree(const host::Run& a, const host::Run& b) {
  return Agree(a.image, b.image) && Agree(a.glyphs, b.glyphs) && a.blend == b.blend &&
         a.tint == b.tint && a.scissor == b.scissor;
}

// Agree must hold first: two ids that differ are then 0 and a real one, and max keeps the real
// one. 0 joined with 7 gives 7, and the run refuses an 8 from then on.
void Join(host::Run& run, const host::Run& next) {
  run.image = std::max(run.image, next.image);
  run.glyphs = std::max(run.glyphs, next.glyphs);
  run.indexCount += next.indexCount;
}

}  // namespace

void DrawList::SetOrder(Order order) {
  order_ = order;
  front_ = std::max(front_, order);
}

void DrawList::Add(const host::Run& style, std::span<const host::Vertex> vertices,
                   std::span<const uint32_t> triangles) {
  const auto firstVertex = static_cast<uint32_t>(vertices_.size());
  host::Run run = style;
  run.firstIndex = GetEnd();
  run.indexCount = static_cast<uint32_t>(triangles.size());
  vertices_.insert(vertices_.end(), vertices.begin(), vertices.end());
  for (const uint32_t corner : triangles) indices_.push_back(firstVertex + corner);

  if (!figures_.empty()) {
    Figure& last = figures_.back();
    // After a Sort the last figure need not be the one whose indices end the buffer, and joining
    // would take in foreign triangles.
    const bool follows = last.run.firstIndex + last.run.indexCount == run.firstIndex;
    if (follows && last.order == order_ && Agree(last.run, run)) {
      Join(last.run, run);
      return;
    }
    inOrder_ &= last.order <= order_;
  }
  figures_.push_back({order_, run});
}

void DrawList::Submit(host::Device& device, host::Placement placement) {
  if (figures_.empty()) return;
  if (!inOrder_) Sort();
  runs_.clear();
  uint32_t firstIndex = 0;
  for (const Figure& figure : figures_) {
    if (runs_.empty() || !Agree(runs_.back(), figure.run)) {
      runs_.push_back(figure.run);
      runs_.back().firstIndex = firstIndex;
    } else {
      Join(runs_.back(), figure.run);
    }
    firstIndex += figure.run.indexCount;
  }
  device.Draw({.vertices = vertices_,
               .indices = inOrder_ ? indices_ : sortedIndices_,
               .runs = runs_,
               .placement = placement});
}

void DrawList::Sort() {
  std::sort(figures_.begin(), figures_.end(), [](const Figure& a, const Figure& b) {
    // std::sort may swap equals; the first index keeps the older figure beneath the newer.
    return std::tie(a.order, a.run.firstIndex) < std::tie(b.order, b.run.firstIndex);
  });
  sortedIndices_.clear();
  for (const Figure& figure : figures_) {
    const auto begin = indices_.begin() + figure.run.firstIndex;
    sortedIndices_.insert(sortedIndices_.end(), begin, begin + figure.run.indexCount);
  }
}

void DrawList::Clear() {
  order_ = front_ = {};
  vertices_.clear();
  indices_.clear();
  figures_.clear();
  inOrder_ = true;
}

// What is left are triangles without a surface.
void DrawList::Erase(uint32_t begin, uint32_t end) {
  // The length stays as it was, so the first indices of later figures still hold.
  std::fill(indices_.begin() + begin, indices_.begin() + end, 0);
}

}  // namespace brothwick
