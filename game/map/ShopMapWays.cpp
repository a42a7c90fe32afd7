#include <limits>

#include "game/data/ChipModel.h"
#include "game/drawing/LibMath.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopMap.h"

// How people find their way across a map, and where they enter and leave it.

namespace brothwick {

// From the middle of one cell to that of the next. The first and the last place are where he is and
// where he wants to go.
Vector<Point> ShopMap::MoveStart(Route::Type type, Point start, Point goal, int dir) {
  Vector<Point> way;
  const Vector<Point>& cells =
      route_.Find(type, GetCellLocation(start), GetCellLocation(goal), dir);
  way.EnsureCapacity(cells.Size());
  for (int i = 1; i < cells.Size() - 1; i++) way.AddElement(GetCellCenter(cells[i]));
  if (goal != start) way.AddElement(goal);
  return way;
}

Point ShopMap::GetFreePlace(Point place) const {
  int nearest = std::numeric_limits<int>::max();
  Point free = place;
  for (const ShopChip& chip : mapchips_) {
    const data::ChipModel::Type ground = chip.GetModel().type_;
    const bool isGround = ground == data::ChipModel::TYPE_SHOP_OUT_FLOOR ||
                          ground == data::ChipModel::TYPE_SHOP_IN_FLOOR ||
                          ground == data::ChipModel::TYPE_SIDE_WALK;
    if (!isGround || chip.IsBlocked() || chip.waitFloor_) continue;
    const Point middle = GetCellCenter(chip.cell_);
    const Point way = MapGeometry::TransormTopView(middle - place);
    if (way.Dot(way) >= nearest) continue;
    nearest = way.Dot(way);
    free = middle;
  }
  return free;
}

Point ShopMap::GetAppearPos() const {
  const Vector<Point>& edge = appearPos_[Lib::Random(appearPos_.Size())];
  return GetCellCenter(edge[Lib::Random(edge.Size())]);
}

}  // namespace brothwick
