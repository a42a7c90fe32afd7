/*
 * Places a branch of one kind and then hands it to QueueMode. BuildState runs the cursor, the keys
 * and the drawing, and asks this class what may stand where. The same isTurned_ goes into the
 * check, the building and the picture, so the plan on the map shows what Select will build.
 */
#include "game/main/modes/BranchMode.h"

#include "framework/text/Language.h"
#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "game/main/GameForm.h"
#include "game/main/modes/QueueMode.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {

BranchMode::BranchMode(GameForm& form, data::StoreData& kind) : BuildState(form), kind_(kind) {
  kind_.new_ = Lib::NO;
  // The class is named because a constructor cannot reach an override further down anyway. The
  // search tries the kind unturned.
  BeginWhere([this](const ShopChip& chip) { return BranchMode::IsAllowed(chip); });
}

bool BranchMode::IsAllowed(const ShopChip& chip) const {
  return GetMap().StoreAddCheck(kind_, chip.cell_, isTurned_);
}

// The money is for a slow start: it is not taken.
void BranchMode::Select(ShopChip& chip) {
  // Money is asked first, so when both are lacking only that message appears.
  if (!CanPay(kind_.buildCost_) || !IsInStock(kind_)) return;
  PlaySe(RESSND_SE_SECCHI);
  StoreInfo& branch = GetMap().BuildStore(chip.cell_, kind_, isTurned_);
  GetMap().UpdataMapInfo();
  EventDriver::ExeTutorial(data::EV_BUILD_WAIT_FLOOR);
  Say(Language::LT(u"行列床を設定しましょう"));
  form_.SetMode<QueueMode>(branch, QueueMode::Branch::New);
}

void BranchMode::DrawPlan(Graphics& g, Point cell) const {
  if (!IsPlanShown()) return;
  const Point corner = MapBase::GetCellPos(cell);
  kind_.Draw(g, corner.X, corner.Y, isTurned_);
}

BuildState::Guide BranchMode::GetGuide() const {
  return {.text = kind_.name_, .price = kind_.buildCost_, .isKept = true};
}

}  // namespace brothwick
