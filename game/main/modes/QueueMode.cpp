#include "game/main/modes/QueueMode.h"

#include "framework/text/Language.h"
#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/main/GameForm.h"
#include "game/main/modes/BranchMode.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/shops/StoreEdit.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {

QueueMode::QueueMode(GameForm& form, StoreInfo& store, Branch branch)
    : BuildState(form), store_(store), branch_(branch) {
  UpdateMap(&store_);
  MoveOn();
}

MapMode::SoftKeys QueueMode::GetSoftKeys() const {
  return {laid_ > 0 || branch_ == Branch::Old ? SOFT_KANRYOU : SOFT_NONE, SOFT_MODORU};
}

std::optional<int> QueueMode::GetRemaining() const {
  return Player::GetInstance().state_[STATE_LINE_FLOOR] - store_.waitFloors_.Size();
}

Vector<Point> QueueMode::GetPlaces() const {
  return *GetRemaining() > 0 ? GetMap().GetSetWaitFloorList(store_) : Vector<Point>();
}

bool QueueMode::IsAllowed(const ShopChip& chip) const { return GetPlaces().Contains(chip.cell_); }

void QueueMode::Select(ShopChip& chip) {
  PlaySe(RESSND_SE_SECCHI);
  store_.AddWaitFloor(chip);
  UpdateMap(&store_);
  laid_++;
  if (*GetRemaining() <= 0) return Finish();
  MoveOn();
}

// Straight on if it can be, so that another select makes the queue longer.
void QueueMode::MoveOn() {
  const Vector<Point> places = GetPlaces();
  if (places.IsEmpty()) return;
  Point before = store_.GetTicketChip()->cell_, last = before;
  for (const Ptr<ShopChip>& floor : store_.waitFloors_) {
    before = std::exchange(last, floor->cell_);
  }
  const Point ahead = last + (last - before);
  GlideTo(places.Contains(ahead) ? ahead : places.FirstElement());
}

void QueueMode::Finish() {
  if (branch_ == Branch::New) {
    GetMap().OpenBranch(store_);
    EventDriver::ExeTutorial(data::EV_BUILD_WAIT_FLOOR_END);
  }
  GetMap().UpdataMapInfo();
  End();
  if (branch_ == Branch::Old) return form_.Push(MakeQueueEdit(store_));
  GlideTo(store_.GetTicketChip()->cell_);  // its buttons say what it lacks
}

void QueueMode::Back() {
  if (laid_ > 0) {
    const Point last = store_.waitFloors_.LastElement()->cell_;
    store_.RemoveLastWaitFloor();
    UpdateMap(&store_);
    GlideTo(last);
    laid_--;
  } else if (branch_ == Branch::New) {
    data::StoreData& kind = store_.GetBaseModelData();
    GetMap().GiveUpBranch(store_);
    GetMap().UpdataMapInfo();
    form_.SetMode<BranchMode>(kind);
  } else {
    Finish();
  }
}

BuildState::Guide QueueMode::GetGuide() const { return {Language::LT(u"行列床を設定しましょう")}; }

void QueueMode::DrawPlan(Graphics& g, Point cell) const {
  constexpr int kPulse = 40;
  const int glow = Lib::Easing2(84, 255, kPulse, frame_ % kPulse, 100);
  for (const Point place : GetPlaces()) {
    const Point corner = MapBase::GetCellPos(place);
    Lib::SetBlendColor(g, Graphics::GetColorOfRGB(glow, 255, glow));
    const int picture = frame_ % Lib::GetSeb(RESGAME_SEB_BUILD_WAIT_FLOOR_CURSOR).GetMaxFrame();
    Lib::DrawSeb(g, corner.X, corner.Y, RESGAME_SEB_BUILD_WAIT_FLOOR_CURSOR, picture);
    Lib::ClearBlendColor(g);
  }
  if (!IsPlanShown() || !IsAllowed(*GetMap().GetMapChip(cell))) return;
  const Point corner = MapBase::GetCellPos(cell);
  data::StoreParts::DrawSample(g, corner.X, corner.Y, {data::StoreParts::TYPE_WAIT_FLOOR},
                               data::StoreParts::GetLook(store_.pattern_));
}

}  // namespace brothwick
