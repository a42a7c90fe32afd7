#include "game/map/ShopChipStore.h"

#include "framework/io/ResourceManager.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/MapBase.h"

namespace brothwick {

using data::StoreParts;

ShopChip::Store::Store(const data::StoreDataManager::StoreObj& plan, Point cell)
    : floorType_(plan.floorType_),
      objType_(plan.objType_),
      objFrame_(plan.objFrame_),
      wallFrame_(plan.wallFrame_) {
  if (objType_ != StoreParts::TYPE_COUNTER) return;
  const Seb& counters =
      ResourcePacks::GetInstance().resStoreParts_->GetSeb(StoreParts::SEB_COUNTER);
  for (int layer = 0; layer < counters.GetLayersNum(); layer++) {
    const auto sprite = counters.GetSprite(objFrame_, layer);
    if (!sprite || sprite->texId != StoreParts::kChairPicture) continue;
    const Point foot{sprite->x + sprite->width / 2, sprite->y + sprite->height};
    chair_.AddElement({MapBase::GetCellPos(cell) + foot});
  }
}

}  // namespace brothwick
