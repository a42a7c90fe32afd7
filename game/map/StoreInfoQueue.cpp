#include "game/map/MapGeometry.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/WaitFloor.h"

// The ticket machine of a shop, the seats behind it, and the floors on which guests queue before
// it.

namespace brothwick {
namespace {

// In which another cell lies; none when they don't touch.
std::optional<int> GetSide(Point cell, Point other) {
  for (int dir = 0; dir < 4; dir++) {
    if (cell + MapGeometry::DIRECT1[dir] == other) return dir;
  }
  return std::nullopt;
}

}  // namespace

Vector<Ptr<StoreInfo::Chair>> StoreInfo::GetChair() const {
  Vector<Ptr<Chair>> chairs;
  for (const Ptr<ShopChip>& chip : chips_) {
    for (Chair& chair : chip->store_->chair_) chairs.AddElement(&chair);
  }
  return chairs;
}

Vector<Ptr<StoreInfo::Chair>> StoreInfo::GetEmptyChair() const {
  Vector<Ptr<Chair>> chairs;
  for (const Ptr<ShopChip>& chip : chips_) {
    for (Chair& chair : chip->store_->chair_) {
      if (chair.IsEmpty()) chairs.AddElement(&chair);
    }
  }
  return chairs;
}

Ptr<StoreInfo::Chair> StoreInfo::GetMyChair(int humanID) const {
  for (const Ptr<ShopChip>& chip : chips_) {
    for (Chair& chair : chip->store_->chair_) {
      if (chair.humanID_ == humanID) return &chair;
    }
  }
  return nullptr;
}

Ptr<ShopChip> StoreInfo::GetTicketChip() const {
  for (const Ptr<ShopChip>& chip : chips_) {
    if (chip->store_->objType_ == data::StoreParts::TYPE_TICKET) return chip;
  }
  return nullptr;
}

void StoreInfo::AddWaitFloor(ShopChip& chip) {
  chip.waitFloor_ = std::make_unique<ShopChip::WaitFloor>(this);
  waitFloors_.AddElement(&chip);
  AdjustFloor();
}

void StoreInfo::RemoveLastWaitFloor() {
  if (waitFloors_.IsEmpty()) return;
  waitFloors_.LastElement()->waitFloor_ = nullptr;
  waitFloors_.RemoveElementAt(waitFloors_.Size() - 1);
  AdjustFloor();
}

// The line comes from the ticket machine, follows the floors, and leaves the last of them straight
// on. All other sides are closed. Where a floor doesn't touch the next one it is open on all sides,
// so that nobody is shut in.
void StoreInfo::AdjustFloor() {
  constexpr int kAllSides = 15;
  const Ptr<const ShopChip> machine = GetTicketChip();
  for (int i = 0; i < waitFloors_.Size(); i++) {
    const Point cell = waitFloors_[i]->cell_;
    const Ptr<const ShopChip> before = i == 0 ? machine : waitFloors_[i - 1];
    std::optional<int> head, next;
    if (before) head = GetSide(cell, before->cell_);
    if (i + 1 < waitFloors_.Size()) {
      next = GetSide(cell, waitFloors_[i + 1]->cell_);
    } else if (head) {
      next = MapGeometry::GetOpposite(*head);
    }
    ShopChip::WaitFloor& floor = *waitFloors_[i]->waitFloor_;
    floor.headDir_ = head ? *head : MapGeometry::GetOpposite(next.value_or(2));
    floor.nextDir_ = next.value_or(MapGeometry::GetOpposite(floor.headDir_));
    floor.walkFlag_ = head && next ? kAllSides & ~(1 << *head | 1 << *next) : 0;
    floor.railFlag_ = floor.walkFlag_;
    floor.poleFlag_ = kAllSides;
  }
  SharePoles();
  ShareRails();
}

// Two floors that follow each other share the posts between them.
void StoreInfo::SharePoles() {
  for (int i = 0; i + 1 < waitFloors_.Size(); i++) {
    const auto side = GetSide(waitFloors_[i]->cell_, waitFloors_[i + 1]->cell_);
    if (!side) continue;
    for (const int corner : {*side, (*side + 1) % 4}) {
      if (!waitFloors_[i]->waitFloor_->HasPole(corner)) continue;
      const int same = (2 * *side + 3 - corner) % 4;  // seen from the next floor
      waitFloors_[i + 1]->waitFloor_->poleFlag_ &= ~(1 << same);
    }
  }
}

// Where the line runs back beside itself one rail is enough.
void StoreInfo::ShareRails() {
  for (const Ptr<ShopChip>& chip : waitFloors_) {
    for (int side = 0; side < 4; side++) {
      if (!chip->waitFloor_->HasRail(side)) continue;
      const Ptr<ShopChip> beside = map_->GetMapChip(chip->cell_ + MapGeometry::DIRECT1[side]);
      if (!beside || !waitFloors_.Contains(beside)) continue;
      beside->waitFloor_->railFlag_ &= ~(1 << MapGeometry::GetOpposite(side));
    }
  }
}

Vector<Point> StoreInfo::GetLineEnds() const {
  const Ptr<const ShopChip> last =
      waitFloors_.IsEmpty() ? GetTicketChip() : waitFloors_.LastElement();
  Vector<Point> cells;
  for (int dir = 0; last && dir < 4; dir++) {
    if (last->waitFloor_ && last->waitFloor_->IsClosed(dir)) continue;
    cells.AddElement(last->cell_ + MapGeometry::DIRECT1[dir]);
  }
  return cells;
}

std::optional<Point> StoreInfo::GetQueuePosition(int place) const {
  constexpr int kPlaces = 3;  // on each floor, a third of a cell apart
  if (!waitFloors_.HasIndex(place / kPlaces)) return std::nullopt;
  const ShopChip& chip = *waitFloors_[place / kPlaces];
  const Point middle = MapBase::GetCellCenter(chip.cell_);
  if (place % kPlaces == 1) return middle;
  const int dir = place % kPlaces == 0 ? chip.waitFloor_->headDir_ : chip.waitFloor_->nextDir_;
  return middle + MapBase::GetCellPos(MapGeometry::DIRECT1[dir]) / kPlaces;
}

}  // namespace brothwick
