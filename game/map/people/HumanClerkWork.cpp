/*
 * Carries out a clerk's commands, one call of Execute at a time. Work that needs an appliance goes
 * through WorkAt, which first lets GoEquipChip bring him there and only then calls the method for
 * that work. How far he has come, on the way and in the work, is kept in the command's own data,
 * so each call goes on where the last one stopped. The way itself lies in way_: PlanWay fills it,
 * and FollowWay takes points off its front until it is empty, which is the sign that he has
 * arrived.
 */
#include "framework/io/ResourceManager.h"
#include "game/drawing/MapLayers.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"

// What all work has in common: the way to it, and the film that shows it.

namespace brothwick {
namespace {

constexpr int kWalkEffort = 25;  // strength that a step takes

// By which somebody leans towards a counter, or a work top, at each side of him.
constexpr std::array<Point, 8> kTableOffsets = {
    {{10, -5}, {10, 5}, {-10, 5}, {-10, -5}, {0, -10}, {20, 0}, {0, 10}, {-20, 0}}};

// Left squared, since PlanWay only compares two distances and needs no root.
int SquareDistance(Point a, Point b) { return (a - b).Dot(a - b); }

// Where somebody stands who uses an appliance that is no part of the kitchen.
std::optional<Point> GetStandingSpot(const ShopChip::Equip& equip) {
  constexpr int kSpotMark = -200;  // a picture
  if (equip.GetModelType() != data::StoreEquip::TYPE_OTHER) return std::nullopt;
  const Seb& sheet = ResourcePacks::GetInstance().resStoreEquip_->GetSeb(equip.seb_);
  // The first layer that carries the mark in frame 0 decides. A sheet without one gives no spot,
  // and GoEquipChip then leaves him where his way ended.
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    const auto mark = sheet.GetSprite(0, layer);
    if (!mark || mark->texId != kSpotMark) continue;
    return MapBase::GetCellPos(equip.parentChip_->cell_) +
           Point{mark->x + MapLayers::GetFlipShift(sheet), mark->y};
  }
  return std::nullopt;
}

}  // namespace

HumanBase::Verdict HumanClerk::Execute(Command& command) {
  constexpr auto kStove = StoreEquip::TYPE_STOVE, kBoiler = StoreEquip::TYPE_BOIL,
                 kWorktop = StoreEquip::TYPE_WORKTOP, kOther = StoreEquip::TYPE_OTHER;
  // The order within a list matters: he walks to the first appliance, while the others only have
  // to be there. To draw soup he goes to the stove, yet gives up if there is no boiler or work top
  // for him.
  switch (command.GetCode()) {
    case SCR_BOIL_NOODLES: return WorkAt({kBoiler}, &HumanClerk::DoBoilNoodles, command);
    case SCR_DRAW_THE_SOUP:
      return WorkAt({kStove, kBoiler, kWorktop}, &HumanClerk::DoDrawTheSoup, command);
    case SCR_OPEN_BOWL:
      return WorkAt({kWorktop, kStove, kBoiler}, &HumanClerk::DoOpenBowl, command);
    case SCR_HOT_WATER_LIMIT:
      return WorkAt({kBoiler, kStove, kWorktop}, &HumanClerk::DoHotWaterLimit, command);
    case SCR_PUT_THE_NOODLES:
      return WorkAt({kWorktop, kStove, kBoiler}, &HumanClerk::DoPutTheNoodles, command);
    case SCR_RAMEN_FINISH: return WorkAt({kWorktop}, &HumanClerk::DoRamenFinish, command);
    case SCR_CARRY_RAMEN: return WorkAt({kWorktop}, &HumanClerk::DoCarryRamen, command);
    case SCR_CREATE_SOUP: return WorkAt({kStove}, &HumanClerk::DoCreateSoup, command);
    case SCR_WASH_BOWL: return WorkAt({kWorktop}, &HumanClerk::DoWashBowl, command);
    case SCR_EQUIP_VISIT: return WorkAt({kOther}, &HumanClerk::DoEquipVisit, command);
    // From here on the work has no appliance to walk to, so it runs without the checks of WorkAt.
    case SCR_GET_TICKET: return Run(*this, &HumanClerk::DoGetTicket, command);
    case SCR_PASS_RAMEN: return Run(*this, &HumanClerk::DoPassRamen, command);
    case SCR_GET_EMPTY_BOWL: return Run(*this, &HumanClerk::DoGetEmptyBowl, command);
    case SCR_THROW_EMPTY: return Run(*this, &HumanClerk::DoThrowEmpty, command);
    case SCR_SLEEP: return Run(*this, &HumanClerk::DoSleep, command);
    case SCR_FREE_MOVE: return Run(*this, &HumanClerk::DoFreeMove, command);
    case SCR_FREE_SLEEP: return Run(*this, &HumanClerk::DoFreeSleep, command);
    // A plain walk costs strength on each call and is then carried out by the base class, hence
    // the fallthrough.
    case SCR_MOVE: UsePhysical(kWalkEffort); [[fallthrough]];
    default: return ExecuteBase(command);
  }
}

template <class Step>
HumanBase::Verdict HumanClerk::WorkAt(std::initializer_list<StoreEquip::Type> equips,
                                      Verdict (HumanClerk::*work)(Step&, Equip&),
                                      Command& command) {
  // Looked up again on each call, so he also gives up when an appliance is lost halfway through
  // the work.
  for (const StoreEquip::Type type : equips) {
    if (!GetUseChip(type)) return GiveUp();
  }
  // The loop has just found this one. The list must not be empty, or there would be no first type
  // to read.
  Equip& equip = *GetUseChip(*equips.begin());
  // This is a copy. GoEquipChip and the work change it, and without the Set below the next call
  // would begin from the old step.
  Step job = command.Get<Step>();
  const bool isThere = GoEquipChip(*equip.parentChip_, job.walk);
  const Verdict verdict = isThere ? (this->*work)(job, equip) : Verdict::EndTick;
  command.Set(job);
  return verdict;
}

HumanBase::Verdict HumanClerk::GiveUp() {
  Clear();
  return Verdict::EndTick;
}

HumanBase::Verdict HumanClerk::Finish() {
  ClearTargetChip();
  return Verdict::Done;
}

// The walk goes from PLAN over ON_THE_WAY to THERE. Planning takes a call of its own, and so does
// arriving: true comes only on the call after THERE was set, so work never starts in the tick in
// which he arrives.
bool HumanClerk::GoEquipChip(const ShopChip& chip, int& walk) {
  if (walk == THERE) return true;
  if (walk == PLAN) {
    PlanWay(chip);
    walk = ON_THE_WAY;
    return false;
  }
  if (!way_.IsEmpty()) {
    // At night the way to an appliance costs him no strength.
    if (!IsNight()) UsePhysical(kWalkEffort);
    FollowWay();
    return false;
  }
  if (chip.store_ && chip.store_->equip_) {
    const Equip& equip = *chip.store_->equip_;
    const auto spot = GetStandingSpot(equip);
    // The planned way ends at the appliance's cell. From there he moves on to the marked spot, and
    // stays ON_THE_WAY until Move reports that he has reached it.
    if (spot && !Move(*spot)) return false;
    // On the appliance's own cell he faces against its direction, so 1 becomes 3. From another
    // cell he faces the same way as the appliance.
    dir_ = GetCell() == chip.cell_ ? (equip.dir_ + 2) % 4 : equip.dir_;
  }
  walk = THERE;
  return false;
}

// He works at a work top from the side where he is. Only the dishes are always washed at the wall.
void HumanClerk::PlanWay(const ShopChip& chip) {
  // Emptied first, because a return without a new way must mean that he is already in place.
  way_.RemoveAllElements();
  const Point place = MapBase::GetCellCenter(chip.cell_);
  const Ptr<const Equip> equip = chip.store_ ? chip.store_->equip_.get() : nullptr;
  if (equip && equip->GetModelType() == StoreEquip::TYPE_WORKTOP && !Does<WashBowl>()) {
    const Point front = chip.cell_ + MapGeometry::DIRECT1[(equip->dir_ + 2) % 4];
    const Ptr<const ShopChip> frontChip = map_->GetMapChip(front);
    // The front cell counts only if it belongs to the same shop and is strictly nearer to him.
    // When both are equally far he goes to the work top's own cell.
    if (frontChip && frontChip->store_ && frontChip->store_->info_ == storeInfo_ &&
        SquareDistance(GetCell(), front) < SquareDistance(GetCell(), chip.cell_)) {
      // The direction of the work top, 0 to 3, picks one of the first four offsets. For 0 he
      // stands at (10, -5) from the centre of the front cell.
      const Point spot = MapBase::GetCellCenter(front) + kTableOffsets[equip->dir_];
      if (GetDrawPos() == spot) return;
      // This replaces way_, so the spot off the centre has to be appended afterwards, as the last
      // point.
      AddSubMove(MapBase::GetCellCenter(front));
      return way_.AddElement(spot);
    }
  }
  if (GetDrawPos() != place) AddSubMove(place);
}

void HumanClerk::AddSubMove(Point place) { way_ = FindWay(place); }

// True only when called with nothing left to walk. The call that reaches the last point still
// returns false.
bool HumanClerk::FollowWay() {
  if (way_.IsEmpty()) return true;
  if (Move(way_[0])) way_.RemoveElementAt(0);
  return false;
}

bool HumanClerk::LeanOver(AtCounter& job) {
  switch (job.step) {
    case AtCounter::COME:
      // The starting point is kept, because a goal reckoned from his current position would move
      // along with him.
      job.x = GetPosition().X;
      job.y = GetPosition().Y;
      job.step = AtCounter::LEAN_OVER;
      return false;
    case AtCounter::LEAN_OVER:
      // The side must be 0 to 7, and at() throws for anything else. Side 5 leans him 20 to the
      // right.
      if (Move(Point{job.x, job.y} + kTableOffsets.at(job.side))) job.step = AtCounter::WORK;
      return false;
    default: return true;
  }
}

// The last frame stays until he does something else.
bool HumanClerk::Animate(int seb, int& frame) {
  const int frames = GetFrames(seb);
  overwriteSeb_ = seb;
  // With four frames the counter runs 1, 2, 3, 0. At 0 the film is through, true is returned, and
  // frame 3 is shown instead of the first. The sheet must have at least one frame, or the
  // remainder divides by zero.
  frame = (frame + 1) % frames;
  frame_ = frame == 0 ? frames - 1 : frame;
  return frame == 0;
}

int HumanClerk::GetFrames(int seb) {
  return ResourcePacks::GetInstance().resClerk_->GetSeb(seb).GetMaxFrame();
}

bool HumanClerk::HasMark(int seb, int frame, Mark mark) {
  const Seb& sheet = ResourcePacks::GetInstance().resClerk_->GetSeb(seb);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    const auto sprite = sheet.GetSprite(frame, layer);
    if (sprite && sprite->texId == mark) return true;
  }
  return false;
}

}  // namespace brothwick
