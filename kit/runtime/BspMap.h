#pragma once

#include <map>
#include <optional>
#include <set>
#include <utility>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// Finds the objects near a place without looking at all of them. The plane is cut into cells, and
// each object is filed under every cell that its rectangle touches. T tells its rectangle with
// `std::optional<RectF> GetBspRect() const`; an object without one is not filed.
template <class T>
class BspMap {
 public:
  BspMap(int cellWidth, int cellHeight) : cellWidth_(cellWidth), cellHeight_(cellHeight) {}

  int Count() const { return static_cast<int>(cellsOf_.size()); }

  // Adds an object, or files it anew after it has moved.
  void Update(const Ref<T>& object) {
    const std::optional<RectF> rect = object->GetBspRect();
    if (!rect) return;
    const Cells now = FindCells(*rect);
    Cells& before = cellsOf_.try_emplace(object).first->second;
    before.ForEach([&](Cell cell) {
      if (!now.Has(cell)) filed_[cell].RemoveElement(object);
    });
    now.ForEach([&](Cell cell) {
      if (!before.Has(cell)) filed_[cell].AddElement(object);
    });
    before = now;
  }

  void Remove(const Ref<T>& object) {
    const auto known = cellsOf_.find(object);
    if (known == cellsOf_.end()) return;
    known->second.ForEach([&](Cell cell) { filed_[cell].RemoveElement(object); });
    cellsOf_.erase(known);
  }

  // Everything in the cells that the rectangle touches, each object once.
  Vector<Ref<T>> GetRange(const RectF& rect) const {
    const Cells range = FindCells(rect);
    Vector<Ref<T>> found;
    std::set<Ref<T>> known;
    for (auto at = filed_.lower_bound({range.top, range.left});
         at != filed_.end() && at->first.first <= range.bottom; ++at) {
      if (!range.Has(at->first)) continue;
      for (const Ref<T>& object : at->second) {
        if (known.insert(object).second) found.AddElement(object);
      }
    }
    return found;
  }

 private:
  using Cell = std::pair<int, int>;  // row and column

  struct Cells {
    int left = 0, top = 0, right = -1, bottom = -1;

    bool Has(Cell cell) const {
      return cell.first >= top && cell.first <= bottom && cell.second >= left &&
             cell.second <= right;
    }
    template <class Visit>
    void ForEach(Visit visit) const {
      for (int row = top; row <= bottom; ++row) {
        for (int column = left; column <= right; ++column) visit(Cell(row, column));
      }
    }
  };

  Cells FindCells(const RectF& rect) const {
    return {.left = Divide(Truncate(rect.Left()), cellWidth_),
            .top = Divide(Truncate(rect.Top()), cellHeight_),
            .right = Divide(Truncate(rect.Right() - 1), cellWidth_),
            .bottom = Divide(Truncate(rect.Bottom() - 1), cellHeight_)};
  }

  int cellWidth_, cellHeight_;
  std::map<Cell, Vector<Ref<T>>> filed_;
  std::map<Ref<T>, Cells> cellsOf_;
};

}  // namespace brothwick
