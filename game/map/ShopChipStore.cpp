#include "game/map/ShopChipStore.h"

#include "framework/io/ResourceManager.h"
#include "game/drawing/MapBase.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/StoreInfo.h"

namespace brothwick {

using data::StoreParts;

namespace {

// How guests hop onto a seat, and from which side.
constexpr int kHeights[] = {0, 1, 1, 1, 1, 0};
constexpr Point kSides[] = {{-2, 1}, {-2, -1}, {2, -1}, {2, 1}};

constexpr int kBowlMark = -400;  // a picture: the place where a seat's bowl is left

// Frames of counters. Once its seats stand, one with two of them is like any other on its side.
constexpr int kStraight = 2, kStraightWithTwoSeats = 8;

// Where a guest looks who sits on a layer of a counter. Corners have seats on two sides.
int GetSeatDir(int frame, int layer) {
  switch (frame) {
    case 0: return 2;
    case 1: return 3;
    case 2: return 0;
    case 3: return 1;
    case 4: return layer == 0 ? 2 : layer == 1 ? 1 : 0;
    case 5: return layer == 0 ? 2 : layer == 3 ? 3 : 0;
    case 6: return layer == 2 ? 3 : 0;
    default: return layer == 0 ? 1 : 0;
  }
}

}  // namespace

// In a turned shop everything shows its other side.
ShopChip::Store::Store(const data::StoreDataManager::StoreObj& plan, ShopChip& chip,
                       StoreInfo& info)
    : info_(&info),
      floorType_(plan.floorType_),
      objType_(plan.objType_),
      objFrame_(plan.objFrame_) {
  if (info.isTurned_) objFrame_ = StoreParts::GetReverseFrame(objType_, objFrame_);
  if (objType_ != StoreParts::TYPE_COUNTER) return;
  const Seb& counters =
      ResourcePacks::GetInstance().resStoreParts_->GetSeb(StoreParts::SEB_COUNTER);
  for (int layer = 0; layer < counters.GetLayersNum(); layer++) {
    const auto sprite = counters.GetSprite(objFrame_, layer);
    if (!sprite) continue;
    if (sprite->texId == StoreParts::kChairPicture) {
      const Point foot{sprite->x + sprite->width / 2, sprite->y + sprite->height};
      Chair chair;
      chair.parentChip_ = &chip;
      chair.id_ = layer;
      chair.place_ = MapBase::GetCellPos(chip.cell_) + foot;
      chair.dir_ = GetSeatDir(objFrame_, layer);
      chair_.AddElement(chair);
    } else if (sprite->texId == kBowlMark) {
      for (Chair& chair : chair_) {
        if (chair.id_ != sprite->u) continue;
        const auto next = counters.GetSprite(objFrame_, layer + 1);
        chair.emptyBowl_ = EmptyBowl{.place = {sprite->x, sprite->y}, .depth = next ? next->y : 0};
      }
    }
  }
  if (objFrame_ == kStraightWithTwoSeats) objFrame_ = kStraight;
}

void ShopChip::Store::LoadFinal(ShopChip& chip) {
  constexpr int kCounters = 8;
  for (Chair& chair : chair_) chair.parentChip_ = &chip;
  const bool isCounter = objType_ == StoreParts::TYPE_COUNTER;
  if ((isCounter && (objFrame_ < 0 || objFrame_ >= kCounters)) ||
      !std::ranges::all_of(chair_, &Chair::IsSound)) {
    throw FormatException(u"A saved part of a shop is damaged");
  }
  if (!equip_) return;
  equip_->parentChip_ = &chip;
  for (Equip::Obj& place : equip_->objects_) place.parent_ = equip_;
}

int ShopChip::Store::GetPartsDir() const {
  return objType_ == StoreParts::TYPE_TICKET ? objFrame_ / 2 : 0;
}

bool ShopChip::Store::Chair::IsSound() const {
  return dir_ >= 0 && dir_ < std::ssize(kSides) && frame_ >= 0 && frame_ < std::ssize(kHeights);
}

ShopChip::Store::Chair::Hop ShopChip::Store::Chair::Process() {
  add_ = kSides[dir_] * kHeights[frame_];
  const bool hasRisen = frame_ >= 3;
  frame_ = (frame_ + 1) % static_cast<int>(std::size(kHeights));
  if (frame_ == 0) return Hop::Done;
  return hasRisen ? Hop::Sitting : Hop::Rising;
}

}  // namespace brothwick
