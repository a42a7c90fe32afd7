/*
 * Lays one kind of floor over a rectangle in two steps. The first select stores a corner in
 * start_, the cursor serves as the other, and the second select pays and changes the cells.
 * GetCells works the rectangle out afresh from these two whenever it is asked, so the marks, the
 * price and the cells that change agree.
 */
#include "game/main/modes/FloorMode.h"

#include "framework/text/Language.h"
#include "game/data/ChipModel.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {

FloorMode::FloorMode(GameForm& form, data::ChipModel& model) : BuildState(form), model_(model) {
  model_.new_ = Lib::NO;
  BeginWhere([this](const ShopChip& chip) { return FloorMode::IsAllowed(chip); });
}

// The corners may come in either order. Cells are listed row by row: {4,2} and {3,3} give {3,2},
// {4,2}, {3,3}, {4,3}, less those that can't take a floor.
Vector<Point> FloorMode::GetBuildRoadList(const ShopMap& map, Point corner, Point other) {
  Vector<Point> cells;
  for (int y = std::min(corner.Y, other.Y); y <= std::max(corner.Y, other.Y); y++) {
    for (int x = std::min(corner.X, other.X); x <= std::max(corner.X, other.X); x++) {
      const Ptr<const ShopChip> chip = map.GetMapChip({x, y});
      if (chip && chip->CheckBuildFloor()) cells.AddElement({x, y});
    }
  }
  return cells;
}

Vector<Point> FloorMode::GetCells() const {
  return start_ ? GetBuildRoadList(GetMap(), *start_, GetCursorCell()) : Vector<Point>();
}

// What has this floor already is free.
int64_t FloorMode::GetBuildRoadPrice() const {
  int64_t price = 0;
  for (const Point cell : GetCells()) {
    // GetCells leaves out places without a chip, so the lookup needs no check. Five cells at 100,
    // two of them with this floor, cost 300.
    if (GetMap().GetMapChip(cell)->floorIndex_ != model_.id_) price += model_.buildCost_;
  }
  return price;
}

bool FloorMode::IsAllowed(const ShopChip& chip) const {
  // Once a corner is set, the cursor's own cell may be unfit as long as some cell of the rectangle
  // will do.
  return start_ ? !GetCells().IsEmpty() : chip.CheckBuildFloor();
}

void FloorMode::Select(ShopChip& chip) {
  if (!start_) {
    PlaySe(RESSND_SE_01);
    start_ = chip.cell_;
    return;
  }
  const int64_t price = GetBuildRoadPrice();
  if (!CanPay(price)) return;
  PlaySe(RESSND_SE_SECCHI);
  Player::GetInstance().AddMoney(MONEY_TYPE_OTHER, -price);
  // Comes after the price, which depends on the old floors, and before the reset, which empties
  // GetCells.
  for (const Point cell : GetCells()) GetMap().GetMapChip(cell)->floorIndex_ = model_.id_;
  start_.reset();
  UpdateMap();
}

// A finger draws the whole of it: where it goes down is the first corner. Another tap pays.
MapPointer::Grip FloorMode::TouchDown(Point place) {
  const MapPointer::Grip grip = BuildState::TouchDown(place);
  const Ptr<ShopChip> chip = GetMap().GetMapChip(GetCursorCell());
  isStartTouched_ = grip == MapPointer::Grip::Cursor && !start_ && chip && IsAllowed(*chip);
  if (isStartTouched_) start_ = chip->cell_;
  return grip;
}

// The touch that set the corner must not count as a select too, or it could pay for a single cell
// at once.
bool FloorMode::Tap(Point place) { return !isStartTouched_ && BuildState::Tap(place); }

Point FloorMode::GetGripCell() const {
  const Vector<Point> cells = GetCells();
  if (cells.IsEmpty()) return GetCursorCell();
  // The end away from the start: with all cells fit, start {4,3} and cursor {2,1} give {2,1}.
  return cells.LastElement() == *start_ ? cells[0] : cells.LastElement();
}

void FloorMode::DrawPlan(Graphics& g, Point) const {
  for (const Point cell : GetCells()) MarkCell(g, cell);
}

BuildState::Guide FloorMode::GetGuide() const {
  if (start_) return {Language::LT(u"どこまで敷きますか?"), GetBuildRoadPrice()};
  return {Language::LT(u"どこから<0>を敷きますか", model_.name_)};
}

}  // namespace brothwick
