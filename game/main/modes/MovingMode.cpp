#include "game/main/modes/MovingMode.h"

#include "framework/io/ResourceManager.h"
#include "framework/text/Language.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/main/GameForm.h"
#include "game/main/modes/BuildingMode.h"
#include "game/map/ShopMap.h"
#include "game/player/Constructing.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

const data::ChipModel& GetModel(int row) { return *DataTables::GetInstance().chipModelList_[row]; }

}  // namespace

MapMode::SoftKeys MovingMode::GetSoftKeys() const {
  const bool isTurnable = carried_ && GetModel(carried_->model).IsRotate();
  return {isTurnable ? SOFT_ROTATE : SOFT_NONE, SOFT_TOJIRU};
}

bool MovingMode::IsAllowed(const ShopChip& chip) const {
  if (!carried_) return chip.building_ && !chip.IsCovered();
  return Constructing::CanStand(GetMap(), GetModel(carried_->model), chip.cell_, carried_->angle);
}

void MovingMode::Select(ShopChip& chip) {
  if (!carried_) {
    PlaySe(RESSND_SE_01);
    const ShopBuild& building = *chip.building_;
    carried_ = {building.parentChip_->cell_, building.modelID_, building.parentChip_->angle_};
    return;
  }
  PlaySe(RESSND_SE_SECCHI);
  GetMap().Build(chip.cell_, carried_->model, carried_->angle);
  GetMap().Destruct(carried_->from);
  carried_.reset();
  UpdateMap();
}

void MovingMode::LeftKey() {
  carried_->angle = BuildingMode::Turn(GetModel(carried_->model), carried_->angle);
}

void MovingMode::DrawPlan(Graphics& g, Point cell) const {
  if (!carried_ || !IsPlanShown()) return;
  BuildingMode::DrawModel(g, GetMap(), GetModel(carried_->model), cell, carried_->angle);
}

void MovingMode::DrawCursor(Graphics& g, Point cell) const {
  BuildState::DrawCursor(g, cell);
  const Point corner = MapBase::GetCellPos(cell);
  Lib::DrawSeb(g, corner.X + 18, corner.Y - 20, RESCOM_SEB_CHANGE_CURSOR);
}

BuildState::Guide MovingMode::GetGuide() const {
  return {carried_ ? Language::LT(u"交換先を選択してください")
                   : Language::LT(u"交換元を選択してください")};
}

}  // namespace brothwick
