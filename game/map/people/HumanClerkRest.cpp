/*
 * Lets a clerk recover, visit appliances that help him and pass the time. DoSleep and DoFreeSleep
 * show the same sleeper, but only DoSleep raises physical_, through Rest. A visit ends in
 * AddBoost, which feeds the timers and the counter that IsBoosted reads, so that he doesn't go
 * again while the help lasts. Where a job has a walk, PLAN lays the route and later ticks follow
 * it.
 */
#include "game/data/StoreEquip.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/SebIds.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"

// Sleep, a little help, and waiting for guests.

namespace brothwick {
namespace {

int GetUserSeb(const ShopChip::Equip& equip) {
  const data::StoreEquip& model = *equip.GetModel();
  const bool isTurned = equip.dir_ != data::StoreEquip::kFacingDefault;
  return isTurned ? model.exClerkTurnSeb_ : model.exClerkSeb_;
}

}  // namespace

// In a bed as soon as one is free, and until then on the spot.
HumanBase::Verdict HumanClerk::DoSleep(Sleep& job) {
  // Asked on every tick, so a bed that comes free is taken in the middle of his sleep, and a lost
  // claim puts him back on the spot. PLAN makes him walk to the new bed.
  if (!GetUseChip(StoreEquip::TYPE_OTHER)) {
    const Vector<Ptr<Equip>> beds = storeInfo_->GetEquipOtherChip(StoreEquip::O_TYPE_BREAK);
    if (!beds.IsEmpty()) {
      SetTargetChip(*beds[Lib::Random(beds.Size())]);
      job.walk = PLAN;
    }
  }
  const Ptr<const Equip> bed = GetUseChip(StoreEquip::TYPE_OTHER);
  if (!GoEquipChip(bed ? *bed->parentChip_ : *GetUnderChip(), job.walk)) return Verdict::EndTick;
  const bool isRested =
      bed ? Rest(GetUserSeb(*bed), bed->GetModel()->exEffect_) : Rest(RESCLERK_SEB_SLEEP, 1);
  return isRested ? Finish() : Verdict::EndTick;
}

// Each tick gives 50 times pace, so pace 3 gives 150, up to GetOwnPhysicalMax. frame_ wraps at the
// length of the snore, because Draw passes it on for the snore as it is.
bool HumanClerk::Rest(int seb, int pace) {
  constexpr int kRecovery = 50;
  overwriteSeb_ = seb;
  frame_ = (frame_ + 1) % GetFrames(RESCLERK_SEB_SNORE);
  if (!IsRested()) physical_ = std::min(physical_ + pace * kRecovery, GetOwnPhysicalMax());
  return IsRested();
}

HumanBase::Verdict HumanClerk::DoEquipVisit(EquipVisit& job, Equip& equip) {
  constexpr int kTalk = 20;
  const StoreEquip& model = *equip.GetModel();
  if (model.exSwitch_ == Lib::YES) equip.isSwitchedOn_ = true;
  if (job.frame == 0 && model.exBalloon_.Length() > 0) {
    SetFukidashi({model.exBalloon_[Lib::Random(model.exBalloon_.Length())]}, kTalk);
  }
  // Set on each tick of use and put back to 0 at the end. If he is interrupted before that, he
  // gets no boost.
  equip.frame_ = model.exFrame_;
  if (!Animate(GetUserSeb(equip), job.frame)) return Verdict::EndTick;
  equip.frame_ = 0;
  AddBoost(model.exType_);
  return Finish();
}

// Types without a boost count as boosted, so ParamBoost doesn't send him there. O_TYPE_ALL_UP
// needs every timer running: a single 0 is enough for another visit.
bool HumanClerk::IsBoosted(StoreEquip::OtherType type) const {
  switch (type) {
    case StoreEquip::O_TYPE_WALK_UP: return boostTime_[PARAM_SPEED] > 0;
    case StoreEquip::O_TYPE_SERVICE_UP: return boostTime_[PARAM_SERVICE] > 0;
    case StoreEquip::O_TYPE_COOK_UP: return boostTime_[PARAM_COOK] > 0;
    case StoreEquip::O_TYPE_FINISH_UP: return finishBoostCount_ > 0;
    case StoreEquip::O_TYPE_ALL_UP: return std::ranges::count(boostTime_, 0) == 0;
    default: return true;
  }
}

void HumanClerk::AddBoost(StoreEquip::OtherType type) {
  constexpr int kTime = 600;
  switch (type) {
    case StoreEquip::O_TYPE_WALK_UP: boostTime_[PARAM_SPEED] = kTime; break;
    case StoreEquip::O_TYPE_SERVICE_UP: boostTime_[PARAM_SERVICE] = kTime; break;
    case StoreEquip::O_TYPE_COOK_UP: boostTime_[PARAM_COOK] = kTime; break;
    // Counted in bowls, not in ticks: FinishEffect uses up one for each.
    case StoreEquip::O_TYPE_FINISH_UP: finishBoostCount_++; break;
    case StoreEquip::O_TYPE_ALL_UP: boostTime_.fill(kTime); break;
    default: break;
  }
}

HumanBase::Verdict HumanClerk::DoFreeMove(FreeMove& job) {
  if (job.walk == PLAN) {
    AddSubMove({job.x, job.y});
    job.walk = ON_THE_WAY;
    return Verdict::EndTick;
  }
  return FollowWay() ? Verdict::Done : Verdict::EndTick;
}

// Somewhere in the kitchen, until the morning or until somebody comes.
HumanBase::Verdict HumanClerk::DoFreeSleep(FreeSleep& job) {
  if (!IsNight() || storeInfo_->line_.IsVisited()) return Verdict::Done;
  if (job.walk == PLAN) {
    const Vector<Point> cells = GetFreeKitchenCells();
    // Without a free cell no route is added, and he stays where he is.
    if (!cells.IsEmpty()) AddSubMove(MapBase::GetCellCenter(cells[Lib::Random(cells.Size())]));
    job.walk = ON_THE_WAY;
  } else if (FollowWay()) {
    overwriteSeb_ = RESCLERK_SEB_SLEEP;
    frame_ = (frame_ + 1) % GetFrames(RESCLERK_SEB_SNORE);
  }
  return Verdict::EndTick;
}

Vector<Point> HumanClerk::GetFreeKitchenCells() const {
  Vector<Point> cells;
  for (const Ptr<ShopChip>& chip : storeInfo_->GetKitchenChips()) {
    // IsFreeCell leaves him out, so the cell he stands on can be drawn too.
    if (IsFreeCell(chip->cell_)) cells.AddElement(chip->cell_);
  }
  return cells;
}

}  // namespace brothwick
