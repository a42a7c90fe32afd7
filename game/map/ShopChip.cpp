#include "game/map/ShopChip.h"

#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/HideArea.h"
#include "game/map/ShopChipStore.h"

namespace brothwick {

ShopChip::ShopChip() = default;
ShopChip::~ShopChip() = default;

bool ShopChip::IsCovered() const {
  return areaIndex_ != -1 && !DataTables::GetInstance().hideArea_[areaIndex_]->IsOpen();
}

const data::ChipModel& ShopChip::GetModel() const {
  return *DataTables::GetInstance().chipModelList_[IsCovered() ? coverID_ : modelID_];
}

}  // namespace brothwick
