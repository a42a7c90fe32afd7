#include "game/map/MapGeometry.h"
#include "game/map/ShopMap.h"

// The walls of the lane. They stand in its outermost cells, and have gaps for the entrances.

namespace brothwick {
namespace {

enum Direction : int { UP, RIGHT, DOWN, LEFT };
enum WallSheet : int { WALL_CORNER = 4 };  // before it one for each side

// Pictures of a side: two that take turns, each with one for the cell behind an entrance, and the
// one before it. Those of a corner begin with the four at which the lane ends; the others lie in
// its notches.
enum WallFrame : int { BEHIND_ENTRANCE = 1, EVERY_OTHER = 2, BEFORE_ENTRANCE = 4, NOTCH = 4 };

constexpr Point kDiagonals[] = {{1, -1}, {1, 1}, {-1, 1}, {-1, -1}};

}  // namespace

bool ShopMap::IsInside(Point cell) const {
  const Ptr<const ShopChip> chip = GetMapChip(cell);
  return chip && chip->baseType_ == ShopChip::BASE_TYPE_SHOP_IN && !chip->IsCovered();
}

bool ShopMap::IsEntrance(Point cell) const {
  const Ptr<const ShopChip> chip = GetMapChip(cell);
  return chip && chip->IsEntranceChip();
}

void ShopMap::AdjustWall() {
  for (ShopChip& chip : mapchips_) {
    chip.wallSeb_ = -1;
    chip.wallFrame_ = 0;
  }
  if (IsMainShop()) return;
  for (ShopChip& chip : mapchips_) {
    if (IsInside(chip.cell_) && !chip.IsEntranceChip()) SetOuterWall(chip);
  }
  for (ShopChip& chip : mapchips_) SetWallPicture(chip);
}

void ShopMap::SetOuterWall(ShopChip& chip) const {
  std::array<bool, 4> isWall{};
  for (int dir = 0; dir < 4; dir++) {
    const Point step = MapGeometry::DIRECT1[dir];
    const bool leadsToEntrance = (dir == RIGHT || dir == DOWN) && IsEntrance(chip.cell_ + step * 2);
    if (leadsToEntrance || IsInside(chip.cell_ + step)) continue;
    isWall[dir] = true;
    chip.wallSeb_ = dir;
  }
  if (std::ranges::count(isWall, true) < 2) return;
  chip.wallSeb_ = WALL_CORNER;
  for (int corner = 0; corner < 4; corner++) {
    if (!isWall[corner] || !isWall[(corner + 3) % 4]) continue;
    chip.wallFrame_ = corner;
    return;
  }
}

// Row by row: a notch that has its corner already is no wall for the next one.
void ShopMap::SetWallPicture(ShopChip& chip) const {
  if (chip.wallSeb_ == RIGHT || chip.wallSeb_ == DOWN) {
    const Point along = chip.wallSeb_ == RIGHT ? Point{0, 1} : Point{1, 0};
    chip.wallFrame_ = chip.cell_.Dot(along) % 2 * EVERY_OTHER;
    if (IsEntrance(chip.cell_ - along)) chip.wallFrame_ += BEHIND_ENTRANCE;
    if (IsEntrance(chip.cell_ + along)) chip.wallFrame_ = BEFORE_ENTRANCE;
    return;
  }
  if (chip.IsWall() || !IsInside(chip.cell_)) return;
  const auto isSide = [&](int dir) {
    const Ptr<const ShopChip> next = GetMapChip(chip.cell_ + MapGeometry::DIRECT1[dir]);
    return next && next->IsWall() && next->wallFrame_ < NOTCH;
  };
  for (int dir = 0; dir < 4; dir++) {
    const int nextDir = (dir + 1) % 4;
    if (!isSide(dir) || !isSide(nextDir) || IsInside(chip.cell_ + kDiagonals[dir])) continue;
    chip.wallSeb_ = WALL_CORNER;
    chip.wallFrame_ = NOTCH + nextDir;
    return;
  }
}

}  // namespace brothwick
