/*
 * Answers what a single cell shows and what may be done with it, from its ground, cover, wall,
 * building and shop part. GetModel settles which ChipModel counts, and the checks for entrances
 * and floors build on it, so a building on the cell changes their answers too.
 */
#include "game/map/ShopChip.h"

#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/HideArea.h"
#include "game/map/ShopBuild.h"
#include "game/map/ShopChipStore.h"
#include "game/map/WaitFloor.h"

namespace brothwick {

using data::ChipModel;

ShopChip::ShopChip() = default;
ShopChip::~ShopChip() = default;

bool ShopChip::IsCovered() const {
  return areaIndex_ != -1 && !DataTables::GetInstance().hideArea_[areaIndex_]->IsOpen();
}

const ChipModel& ShopChip::GetModel() const {
  if (IsCovered()) return *DataTables::GetInstance().chipModelList_[coverID_];
  if (building_) return building_->GetModel();
  return *DataTables::GetInstance().chipModelList_[modelID_];
}

bool ShopChip::IsEntranceChip() const { return GetModel().type_ == ChipModel::TYPE_ENTRANCE; }

bool ShopChip::IsBlocked() const {
  // A building whose model is a floor, or has a type other than TYPE_BUILD, does not block the
  // cell by itself.
  const bool isBuilding = building_ && building_->GetModel().type_ == ChipModel::TYPE_BUILD &&
                          !building_->GetModel().IsFloor();
  return IsWall() || store_ || isBuilding;
}

bool ShopChip::CheckBuildFloor() const {
  if (IsWall() || IsCovered()) return false;
  const ChipModel::Type type = GetModel().type_;
  return type == ChipModel::TYPE_SHOP_IN_FLOOR || type == ChipModel::TYPE_BUILD;
}

bool ShopChip::CheckBuild() const {
  if (noBuild_ || IsWall() || building_ || store_ || waitFloor_ || IsCovered()) return false;
  // Cover and building are ruled out by now, so GetModel returns the ground itself.
  return GetModel().type_ == ChipModel::TYPE_SHOP_IN_FLOOR;
}

}  // namespace brothwick
