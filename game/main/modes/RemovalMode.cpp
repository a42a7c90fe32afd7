#include "game/main/modes/RemovalMode.h"

#include "framework/io/ResourceManager.h"
#include "framework/text/Language.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MessageBox.h"
#include "game/main/GameForm.h"
#include "game/main/modes/FloorMode.h"
#include "game/map/MapEffects.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/MonthClose.h"
#include "game/player/Player.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

Ptr<StoreInfo> GetBranch(const ShopChip& chip) {
  const bool isBranch = chip.store_ && !chip.store_->info_->IsEnemyStore();
  return isBranch ? chip.store_->info_ : nullptr;
}

}  // namespace

bool RemovalMode::IsAllowed(const ShopChip& chip) const {
  if (chip.IsCovered() || (cleared_ && cleared_->cell == chip.cell_)) return false;
  return start_ || chip.floorIndex_ != -1 || chip.building_ || GetBranch(chip);
}

void RemovalMode::Key() {
  if (form_.TakeAnswer() == kYes) return DestructStore();
  if (cleared_ && (frame_ > cleared_->until || GetCursorCell() != cleared_->cell)) cleared_.reset();
  BuildState::Key();
}

void RemovalMode::Select(ShopChip& chip) {
  if (start_) {
    PlaySe(RESSND_SE_DESTRUCT);
    for (const Point cell : FloorMode::GetBuildRoadList(GetMap(), *start_, chip.cell_)) {
      GetMap().GetMapChip(cell)->floorIndex_ = -1;
    }
    start_.reset();
    UpdateMap();
  } else if (chip.building_) {
    DestructBuilding(chip);
  } else if (const Ptr<StoreInfo> branch = GetBranch(chip)) {
    doomed_ = branch;
    const String debt =
        Language::LT(u"今月の維持費 <0>G", Lib::Comma(MonthClose::GetDebt(*branch)));
    form_.Push(Language::LT(u"店舗を撤去しますか") + u"<br>" + debt, BUTTONSTR_HAI_IIE, kNo);
  } else {
    PlaySe(RESSND_SE_01);
    start_ = chip.cell_;
  }
}

// No money comes back, but what is counted by the piece does.
void RemovalMode::DestructBuilding(const ShopChip& chip) {
  ShopBuild& building = *chip.building_;
  if (building.IsEntrance() && GetMap().entrance_.Size() < 2) {
    return Say(Language::LT(u"入口の最後の一つは撤去できません"));
  }
  data::ChipModel& model = building.GetModel();
  if (model.noNumLimit_) model.Add(1);
  for (int y = building.area_.Top(); y < building.area_.Bottom(); y++) {
    for (int x = building.area_.Left(); x < building.area_.Right(); x++) {
      MapEffects::GetInstance().AddDestructEffect(GetMap().mode_, MapBase::GetCellCenter({x, y}));
    }
  }
  GetMap().Destruct(chip.cell_);
  ShowChange(chip.cell_);
}

void RemovalMode::DestructStore() {
  StoreInfo& branch = *std::exchange(doomed_, nullptr);
  MonthClose::Settle(branch);
  GetMap().CloseStore(branch);
  ShowChange(GetCursorCell());
}

void RemovalMode::ShowChange(Point cell) {
  constexpr int kRest = 40;
  cleared_ = {cell, frame_ + kRest};
  PlaySe(RESSND_SE_DESTRUCT);
  ShopMap& map = GetMap();
  Player::GetInstance().shows_.AddEffectChipParamUp(map, map.UpdateBuildParam());
  map.SetWaitFloorNobuild();
}

void RemovalMode::DrawPlan(Graphics& g, Point cell) const {
  if (!start_) return;
  for (const Point place : FloorMode::GetBuildRoadList(GetMap(), *start_, cell)) {
    MarkCell(g, place);
  }
}

void RemovalMode::DrawCursor(Graphics& g, Point cell) const {
  const Point corner = MapBase::GetCellPos(cell);
  Lib::DrawSeb(g, corner.X, corner.Y, RESGAME_SEB_DESTRUCT);
}

BuildState::Guide RemovalMode::GetGuide() const {
  if (start_) return {Language::LT(u"どこまで撤去しますか?")};
  const Ptr<const ShopChip> chip = GetMap().GetMapChip(GetCursorCell());
  if (!chip || !IsAllowed(*chip)) return {Language::LT(u"何を撤去しますか?")};
  const auto& models = DataTables::GetInstance().chipModelList_;
  const Ptr<const StoreInfo> branch = GetBranch(*chip);
  return {Language::LT(u"『<0>』を撤去", chip->building_ ? chip->building_->GetModel().name_
                                         : branch        ? branch->GetName()
                                                         : models[chip->floorIndex_]->name_)};
}

}  // namespace brothwick
