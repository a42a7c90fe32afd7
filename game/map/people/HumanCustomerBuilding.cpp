/*
 * Takes a customer through a visit to a building on the shop map, from the waiting line to what
 * the visit gives and costs him. DoVisitBuildQueue gives him a place and, once he is first, adds
 * the VisitBuild command, whose step leads on through StepIn, GoThroughMotion and TakeEffect.
 * Step, frame and loop count live in that command, which is how a visit carries over from tick to
 * tick. If the building is gone, he goes home with the error state.
 */
#include <algorithm>

#include "game/company/Company.h"
#include "game/data/BalloonIds.h"
#include "game/data/ChipModel.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/MapEffects.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopBuild.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanCustomer.h"

namespace brothwick {

using data::ChipModel;

// At the head of the line he goes in at once; the others wait where they stand and move up.
HumanBase::Verdict HumanCustomer::DoVisitBuildQueue(VisitBuildQueue&) {
  constexpr int kPlaces = 4;
  const Ptr<ShopBuild> building = GetVisitBuild();
  if (!building) return SendHome(GO_HOME_STATE_VISIT_ERR);
  VisitLine& line = building->line_;
  // -1 means that he has no place yet. Places run from 0 to 3: when the last one taken is 3 he
  // would get 4, so he complains and goes home.
  if (buildQueueIndex_ == -1) {
    const int place = line.GetLast() + 1;
    if (place >= kPlaces) {
      SetFukidashi({data::ID_NARABISUGI}, 20);
      return SendHome(GO_HOME_STATE_VISIT_ERR);
    }
    SetBuildQueueIndex(place);
  }
  const int place = buildQueueIndex_;
  if (place == 0) {
    dir_ = 2;
    AddCommand(VisitBuild{});
    return Verdict::Done;
  }
  const Point door = MapBase::GetCellCenter(building->parentChip_->cell_);
  if (!Move(MapGeometry::GetVisitOrderPosition(door, place, 0))) return Verdict::EndTick;
  dir_ = 2;
  if (line.IsTaken(place - 1)) return Verdict::EndTick;
  // The gap closes for everybody from his place backwards. If place 1 is free and he stands at 2,
  // those at 2 and 3 get 1 and 2, so nobody ends up sharing a place.
  for (const Ptr<HumanCustomer>& guest : line.GetGuests()) {
    const int old = guest->buildQueueIndex_;
    if (old >= place) guest->SetBuildQueueIndex(old - 1);
  }
  return Verdict::EndTick;
}

HumanBase::Verdict HumanCustomer::DoVisitBuild(VisitBuild& visit) {
  const Ptr<ShopBuild> building = GetVisitBuild();
  if (!building) return SendHome(GO_HOME_STATE_VISIT_ERR);
  switch (visit.step) {
    case VisitBuild::STEP_IN: return StepIn(visit, *building);
    case VisitBuild::MOTION: return GoThroughMotion(visit, *building);
    default: return TakeEffect(*building);
  }
}

HumanBase::Verdict HumanCustomer::StepIn(VisitBuild& visit, const ShopBuild& building) {
  if (!Move(MapBase::GetCellCenter(building.parentChip_->cell_))) return Verdict::EndTick;
  frame_ = 0;
  const Array<int>& balloons = building.GetModel().balloon_;
  // A building may have no balloons, and then there is no index to draw.
  if (balloons.Length() > 0) SetFukidashi({balloons[Lib::Random(balloons.Length())]}, 20);
  visit.step = VisitBuild::MOTION;
  return Verdict::EndTick;
}

// Either he moves, or the building shows him inside.
HumanBase::Verdict HumanCustomer::GoThroughMotion(VisitBuild& visit, ShopBuild& building) {
  const ChipModel& model = building.GetModel();
  // The next line reads entry 0 or entry 1, depending on the angle, so both must exist.
  if (model.motion_.Length() < 2) return SendHome(GO_HOME_STATE_VISIT_ERR);
  const int seb = model.motion_[building.parentChip_->angle_ == 1 ? 1 : 0];
  const bool isInside = model.motionType_ == ChipModel::MOTION_TYPE_CHIP;
  // The picture number belongs to one of two packs, so its length must be looked up in the right
  // one: the building's own if it shows him inside, the shared bodies if he moves himself.
  const ResourceManager& pack =
      isInside ? model.GetResource() : *ResourcePacks::GetInstance().resBody_;
  visit.frame = (visit.frame + 1) % pack.GetSeb(seb).GetMaxFrame();
  if (isInside) {
    building.visitor_ = {modelIndex_, seb, visit.frame};
  } else {
    overwriteSeb_ = seb;
    frame_ = visit.frame;
  }
  // The frame advances before it is shown, so 0 comes last and closes a loop. Starting from 0,
  // with 8 frames and a motionNum_ of 3, the motion takes 24 ticks.
  if (visit.frame == 0 && ++visit.loops >= model.motionNum_) visit.step = VisitBuild::EFFECT;
  return Verdict::EndTick;
}

HumanBase::Verdict HumanCustomer::TakeEffect(ShopBuild& building) {
  const ChipModel& model = building.GetModel();
  // Facilities and exercise go on to the point count and the fee below. The ATM and unknown kinds
  // return from inside the switch and cost nothing.
  switch (model.buildType_) {
    case ChipModel::BUILD_TYPE_FACILITY:
      // A parameter of 3 gives 40, and 0 still gives 10.
      AddInterest(model.GetParam(ChipModel::PARAM_EFFECT_INTEREST_HEAL) * 10 + 10);
      break;
    case ChipModel::BUILD_TYPE_EXERCISE:
      exerciseEffect_ = model.GetParam(ChipModel::PRAMA_EFFECT_EXERCISE);
      satietyLevel_ /= 2;
      break;
    case ChipModel::BUILD_TYPE_ATM:
      atmChage_ = false;
      haveMoney_ = haveMoneyMax_;
      return SendHome(GO_HOME_STATE_VISIT_END);
    default: return SendHome(GO_HOME_STATE_VISIT_END);
  }
  if (building.AddPointCount()) pointGetStock_.AddElement(0);
  PayFee(model.GetParam(ChipModel::PARAM_EFFECT_USAGEFEE));
  return SendHome(GO_HOME_STATE_VISIT_END);
}

// Whoever has too little gives what he has. The company gets its price all the same.
void HumanCustomer::PayFee(int fee) {
  if (fee <= 0) return;
  Company::GetInstance().AddMoney(MONEY_TYPE_GUEST, fee);
  MapEffects::GetInstance().AddMoneyEffect(map_->mode_, GetDrawPos() - Point{0, 32}, fee);
  // With 100 in his pocket and a fee of 300 he ends at 0, not at -200.
  haveMoney_ = std::max(0, haveMoney_ - fee);
}

}  // namespace brothwick
