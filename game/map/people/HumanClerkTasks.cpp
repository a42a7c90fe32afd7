/*
 * Chooses a clerk's next job and keeps the claims on the appliances he uses. Control acts when he
 * is idle and tries the choices in order of urgency; the first that returns true ends the search.
 * Most kitchen choices claim an appliance with SetTargetChip and queue a command, and the jobs get
 * the appliance back through GetUseChip. ClearTargetChip returns the claims before a new choice is
 * made.
 */
#include "game/data/EventIds.h"
#include "game/drawing/LibMath.h"
#include "game/map/MapGeometry.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"

// What a clerk does next.

namespace brothwick {

using data::StoreParts;

void HumanClerk::Control() {
  // Comes before the test for idleness, so tickets without a guest are dropped during a job too.
  // The choices below use human_ unchecked.
  DropLostOrders();
  if (!IsIdle()) return;
  // Has to come before SortOrders, which would stop at the finished tickets and return false.
  if (isCarrying_) return ServeNextGuest();
  // A chain broken off midway can leave soup and claims behind.
  carrySoup_.RemoveAllElements();
  ClearTargetChip();
  if (!SortOrders()) return Clear();
  if (physical_ <= 0) {
    Company::GetInstance().Teach(data::EV_FIRST_SLEEP);
    return AddCommand(Sleep{});
  }
  if (VisitAny(storeInfo_->GetSwitchEquip()) || ParamBoost(StoreEquip::O_TYPE_WALK_UP)) return;
  if (mainCategory_ == MAIN_CATEGORY_COOKING ? Cook() : Serve()) return;
  // Reached when Serve has found nothing, not even another empty bowl, so he may bring several at
  // once.
  if (emptyBowlCount_ > 0 ? BringEmptyBowls() : GoToCounter()) return;
  DoIdleWork();
}

// Guests who leave take their names off their tickets.
void HumanClerk::DropLostOrders() {
  // Backwards, so that a removal doesn't shift the entries still to be checked.
  for (int i = order_.Size() - 1; i >= 0; i--) {
    if (!order_[i]->human_) order_.RemoveElementAt(i);
  }
}

void HumanClerk::ServeNextGuest() {
  const Ref<RamenTicket> ticket = FindOrder(RamenTicket::STATE_COMPLETE);
  if (!ticket) {
    isCarrying_ = false;
  } else if (!WorkAtCounter<PassRamen>(ticket->human_->GetUnderChip())) {
    // The ticket stays in order_ until the guest has let go of it; then DropLostOrders removes it.
    ticket->human_->ForceGoHome();
  }
}

// What he can't go on with goes to others, also when he is about to fall asleep.
bool HumanClerk::SortOrders() {
  for (int i = order_.Size() - 1; i >= 0; i--) {
    const Ref<RamenTicket> ticket = order_[i];
    if (ticket->state_ > RamenTicket::STATE_BOIL) return false;
    if (ticket->state_ == RamenTicket::STATE_ORDER_WAIT) {
      order_.RemoveElementAt(i);
      // DoGetTicket may have hidden it already.
      ticket->human_->showTicket_ = true;
      // Going backwards and inserting in front keeps the sequence: of A and B, B goes in first,
      // then A before it.
      storeInfo_->order_.InsertElementAt(ticket, 0);
    } else if (mainCategory_ == MAIN_CATEGORY_SERVICE || !IsAwake()) {
      order_.RemoveElementAt(i);
      GiveToKitchen(ticket);
    }
  }
  return true;
}

bool HumanClerk::VisitAny(const Vector<Ptr<Equip>>& equips) {
  if (equips.IsEmpty()) return false;
  SetTargetChip(*equips[Lib::Random(equips.Size())]);
  AddCommand(EquipVisit{});
  return true;
}

// An appliance that helps with everything comes first.
bool HumanClerk::ParamBoost(StoreEquip::OtherType type) {
  const auto visit = [this](StoreEquip::OtherType kind) {
    return !IsBoosted(kind) && VisitAny(storeInfo_->GetEquipOtherChip(kind));
  };
  // O_TYPE_FINISH_UP skips the appliance for everything, because that one sets the timers and not
  // finishBoostCount_.
  return (type != StoreEquip::O_TYPE_FINISH_UP && visit(StoreEquip::O_TYPE_ALL_UP)) || visit(type);
}

bool HumanClerk::Cook() {
  // Later stages come first, so bowls already begun are finished before new noodles go in.
  return ParamBoost(StoreEquip::O_TYPE_COOK_UP) || ParamBoost(StoreEquip::O_TYPE_FINISH_UP) ||
         FinishRamen() || FillBowls() || Boil();
}

// He also does work that no awake cook has as his category. So a lone cook does both, and when the
// one who boils falls asleep, the others step in.
bool HumanClerk::IsInCharge(CookCategory work) const {
  return cookCategory_ == work ||
         std::ranges::none_of(storeInfo_->clerk_.Span(), [work](const Ptr<HumanClerk>& clerk) {
           return clerk->mainCategory_ == MAIN_CATEGORY_COOKING && clerk->cookCategory_ == work &&
                  clerk->IsAwake();
         });
}

bool HumanClerk::FinishRamen() {
  if (!IsInCharge(COOK_CATEGORY_SETOUT)) return false;
  const Ptr<Equip> worktop = storeInfo_->GetCompletedWaitingChip();
  if (!worktop) return false;
  SetTargetChip(*worktop);
  AddCommand(RamenFinish{});
  return true;
}

bool HumanClerk::FillBowls() {
  if (!IsInCharge(COOK_CATEGORY_BOIL)) return false;
  const Ptr<Equip> boiler = storeInfo_->GetCompleteBoilChip();
  if (!boiler) return false;
  const Ptr<Equip> stove = storeInfo_->GetSoupStoveChip();
  const Ptr<Equip> worktop = storeInfo_->GetEmptyWorktopChip();
  if (!stove || !worktop) return false;
  // Claimed only when all three are there, so a missing one doesn't leave the others reserved. The
  // commands depend on this order: the soups drawn decide how many bowls are set out and how many
  // noodles drained, and PutTheNoodles needs both.
  for (const Ptr<Equip>& equip : {boiler, stove, worktop}) SetTargetChip(*equip);
  AddCommand(DrawTheSoup{});
  AddCommand(OpenBowl{});
  AddCommand(HotWaterLimit{});
  AddCommand(PutTheNoodles{});
  return true;
}

bool HumanClerk::Boil() {
  const Ptr<Equip> boiler = order_.IsEmpty() ? nullptr : storeInfo_->GetAddBoileChip();
  if (!boiler) return false;
  SetTargetChip(*boiler);
  AddCommand(BoilNoodles{});
  return true;
}

bool HumanClerk::Serve() {
  if (FetchEmptyBowl() || ParamBoost(StoreEquip::O_TYPE_SERVICE_UP)) return true;
  const Ptr<Equip> worktop = storeInfo_->GetCarryRamenChip();
  if (!worktop) return FetchOrder();
  SetTargetChip(*worktop);
  AddCommand(CarryRamen{});
  return true;
}

bool HumanClerk::FetchEmptyBowl() {
  const Ptr<StoreInfo::Chair> chair = FindEmptyBowl(-1);
  if (!chair || !WorkAtCounter<GetEmptyBowl>(chair->parentChip_)) return false;
  // Locked once the walk is queued. A lock set before a failed WorkAtCounter would reserve the
  // bowl with nobody coming for it.
  chair->emptyBowl_->lock = id_;
  return true;
}

bool HumanClerk::FetchOrder() {
  Vector<Ref<RamenTicket>>& waiting = storeInfo_->order_;
  if (waiting.IsEmpty()) return false;
  const Ref<RamenTicket> ticket = waiting.FirstElement();
  waiting.RemoveElementAt(0);
  const Ptr<const ShopChip> counter = ticket->human_->GetUnderChip();
  if (!counter) return false;  // a damaged save may put him anywhere
  TakeOrder(ticket, *counter);
  return true;
}

bool HumanClerk::IsFreeForService() const {
  // A walk to a counter may be broken off for an order, other jobs may not.
  return mainCategory_ == MAIN_CATEGORY_SERVICE && !isCarrying_ && (IsIdle() || Does<FreeMove>());
}

void HumanClerk::TakeOrder(const Ref<RamenTicket>& ticket, const ShopChip& counter) {
  ClearScript();
  order_.AddElement(ticket);
  if (!WorkAtCounter<GetTicket>(&counter)) Clear();
}

bool HumanClerk::BringEmptyBowls() {
  const Vector<Ptr<Equip>> worktops = storeInfo_->GetEquipChip(StoreEquip::TYPE_WORKTOP);
  if (worktops.IsEmpty()) return false;
  const Equip& worktop = *worktops[Lib::Random(worktops.Size())];
  // The work top isn't claimed, so its user can go on; DoThrowEmpty checks what is there on
  // arrival.
  AddCommandMoveRoute(MapBase::GetCellCenter(worktop.parentChip_->cell_));
  AddCommand(ThrowEmpty{});
  return true;
}

// Waiters wait for guests behind a counter.
bool HumanClerk::GoToCounter() {
  if (mainCategory_ != MAIN_CATEGORY_SERVICE || (IsNight() && !IsRested())) return false;
  for (const Point step : MapGeometry::DIRECT1) {
    const Ptr<const ShopChip> chip = map_->GetMapChip(GetCell() + step);
    // Beside a counter he stays put; otherwise he would change places each time he is idle.
    if (chip && chip->store_ && chip->store_->objType_ == StoreParts::TYPE_COUNTER) return false;
  }
  Vector<Point> cells;
  for (const Ptr<ShopChip>& counter : storeInfo_->GetCounterChips()) {
    const auto pos = GetCounterPos(*counter);
    if (pos && IsFreeCell(pos->cell)) cells.AddElement(pos->cell);
  }
  if (cells.IsEmpty()) return false;
  const Point place = MapBase::GetCellCenter(cells[Lib::Random(cells.Size())]);
  AddCommand(FreeMove{place.X, place.Y});
  return true;
}

// What can wait until there are no guests. The dishes wait until the night.
void HumanClerk::DoIdleWork() {
  // MakeSoup decides for itself about day and night, so it comes before the test for the night.
  if (storeInfo_->line_.IsVisited() || MakeSoup() || !IsNight() || WashBowls()) return;
  // FreeSleep ends as soon as guests come, while Sleep goes on until he is rested.
  if (IsRested()) {
    AddCommand(FreeSleep{});
  } else {
    AddCommand(Sleep{});
  }
}

// By day only when there is none left, or for a jury.
bool HumanClerk::MakeSoup() {
  const Ptr<Equip> stove = storeInfo_->GetSoupChargeChip();
  if (!stove || !stove->Available()) return false;
  const bool isDue =
      IsNight() || !stove->HasSoup() || ShopChain::GetInstance().review_.IsReviewStart();
  if (!isDue) return false;
  SetTargetChip(*stove);
  AddCommand(CreateSoup{});
  return true;
}

bool HumanClerk::WashBowls() {
  const auto sinks = storeInfo_->GetAvailableEquipChip(StoreInfo::AVAILABLE_EQUIP_WASH_BOWL);
  if (sinks.IsEmpty()) return false;
  SetTargetChip(*sinks.FirstElement());
  AddCommand(WashBowl{});
  return true;
}

// Both sides note the claim: he the cell and model, the appliance its clerk. There is one entry
// per type, so a second appliance of the same type pushes out the first, which ClearTargetChip
// then no longer finds.
void HumanClerk::SetTargetChip(Equip& equip) {
  targets_.at(equip.GetModelType()) = {equip.parentChip_->cell_, equip.modelID_};
  equip.SetUseClerk(this);
}

// Looks at the cell each time instead of keeping a pointer. If the appliance is gone, is another
// model or has another clerk by now, the result is null, and callers take the claim as lost.
Ptr<HumanClerk::Equip> HumanClerk::GetUseChip(StoreEquip::Type type) const {
  const Claim& claim = targets_.at(type);
  if (claim.modelID == -1) return nullptr;
  const Ptr<ShopChip> chip = map_->GetMapChip(claim.cell);
  if (!chip || !chip->store_ || !chip->store_->equip_) return nullptr;
  const Ptr<Equip> equip = chip->store_->equip_;
  return equip->modelID_ == claim.modelID && equip->useClerk_ == id_ ? equip : nullptr;
}

void HumanClerk::ClearTargetChip() {
  for (int type = 0; type < StoreEquip::TYPE_ALL; type++) {
    // Fetched before the entry is wiped, since GetUseChip reads it. An appliance that has passed
    // to another clerk gives null, and his claim stays untouched.
    const Ptr<Equip> equip = GetUseChip(static_cast<StoreEquip::Type>(type));
    targets_[type] = {};
    if (!equip) continue;
    equip->SetUseClerk(nullptr);
    if (type != StoreEquip::TYPE_WORKTOP) continue;
    // Takes back bowls that were set out or in his hands when the job ended.
    for (Equip::Obj& place : equip->objects_) place.step_ = Equip::Obj::BOWL_AS_ORDERED;
  }
}

// Opposite the guests. The last four are corners.
std::optional<HumanClerk::CounterPos> HumanClerk::GetCounterPos(const ShopChip& counter) const {
  constexpr std::array<Point, 8> kClerkSides = {
      {{0, 1}, {-1, 0}, {0, -1}, {1, 0}, {1, 1}, {-1, 1}, {-1, -1}, {1, -1}}};
  const Ptr<const ShopChip::Store> inside = counter.store_;
  if (!inside || inside->info_ != storeInfo_) return std::nullopt;
  if (inside->objType_ != StoreParts::TYPE_COUNTER) return std::nullopt;
  // A counter at (4, 7) with objFrame_ 1 is served from (3, 7). A frame outside 0 to 7 makes at()
  // throw.
  return CounterPos{counter.cell_ + kClerkSides.at(inside->objFrame_), inside->objFrame_};
}

template <class Job>
bool HumanClerk::WorkAtCounter(Ptr<const ShopChip> counter) {
  // For no counter, or one of another store, nothing is queued; the caller has to settle what
  // becomes of the order or bowl.
  const auto pos = counter ? GetCounterPos(*counter) : std::nullopt;
  if (!pos) return false;
  AddCommandMoveRoute(MapBase::GetCellCenter(pos->cell));
  AddCommand(Job{{.side = pos->side}});
  return true;
}

// Goes by where the other clerks stand now, not by where they are heading.
bool HumanClerk::IsFreeCell(Point cell) const {
  return std::ranges::none_of(storeInfo_->clerk_.Span(), [&](const Ptr<HumanClerk>& clerk) {
    return clerk.get() != this && clerk->GetCell() == cell;
  });
}

Ref<RamenTicket> HumanClerk::FindOrder(RamenTicket::State state) const {
  for (const Ref<RamenTicket>& ticket : order_) {
    if (ticket->state_ == state) return ticket;
  }
  return nullptr;
}

}  // namespace brothwick
