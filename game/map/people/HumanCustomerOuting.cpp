/*
 * Sends a guest to his next destination by queueing a route to walk and, behind it, the command
 * that runs when he arrives. A visit that fails or ends goes through GoHomeCustomer, which clears
 * it, lowers mood and interest, and then either finds another building or shop or sends him home.
 * EndVisit wipes the script and the visit pointers, so it has to run before anything new is
 * queued. StepAside and ComeBack form a pair: the first takes him off his map with a copy of his
 * order, the second puts him back in the line or on a chair.
 */
#include "game/data/BalloonIds.h"
#include "game/data/ChipModel.h"
#include "game/data/GameDate.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/Arrivals.h"
#include "game/map/people/HumanCustomer.h"

// Where a guest goes, one place after another.

namespace brothwick {

using data::ChipModel;

void HumanCustomer::GoStore(StoreInfo& store, int wait) {
  state_ = STATE_STORE;
  SetVisitStore(&store);
  // GoSomewhereElse passes these cells to GetIsStopStore when it looks for the next shop.
  visitStoreHistoty_.AddElement({store.area_.X, store.area_.Y});
  appearWait_ = wait;
  AddCommandMoveRoute(GetLineEnd(store));
  AddCommand(QueueWait{});
}

// On the street he heads for whoever is last.
Point HumanCustomer::GetLineEnd(const StoreInfo& store) const {
  // Of the guests doing QueueWait, the one with the highest index wins: with 0, 1 and 4 in line he
  // heads for 4. If nobody waits, last stays null and he heads for the ticket machine.
  if (store.IsMainShop()) {
    Ptr<const HumanCustomer> last;
    for (const Ptr<HumanCustomer>& guest : store.line_.GetGuests()) {
      if (!guest->Does<QueueWait>()) continue;
      if (!last || guest->storeQueueIndex_ > last->storeQueueIndex_) last = guest;
    }
    if (last) return last->GetDrawPos();
  } else if (!store.IsEnemyStore() && !store.waitFloors_.IsEmpty()) {
    // The route aims at the last floor cell however long the line is; Join works out the real
    // place once he arrives.
    return MapBase::GetCellCenter(store.waitFloors_.LastElement()->cell_);
  }
  const Ptr<const ShopChip> machine = store.GetTicketChip();
  return machine ? MapBase::GetCellCenter(machine->cell_) : GetPosition();
}

// His order comes along, but the kitchen throws away what it has begun for him.
void HumanCustomer::StepAside() {
  if (ticket_) {
    // The copy has to be made before DropTicket, which lets go of the ticket it is taken from.
    const Ref<RamenTicket> order = MakeRef<RamenTicket>(*ticket_);
    DropTicket();
    ticket_ = order;
  }
  // He must be visiting a shop at this point, and the chair has to be freed before
  // SetVisitStore(nullptr) takes away the way to find it.
  if (const Ptr<StoreInfo::Chair> chair = visitStore_->GetMyChair(id_)) chair->humanID_ = -1;
  SetVisitStore(nullptr);
  map_ = nullptr;
}

void HumanCustomer::ComeBack(StoreInfo& shop) {
  map_ = shop.map_;
  SetVisitStore(&shop);
  appearWait_ = 0;
  way_.RemoveAllElements();
  if (ticket_) return GoOnWithMeal(shop);
  ClearScript();
  // If the last place taken is 3, he gets 4. He is put there directly and his command starts at
  // WALK_UP with the same place, so Join can't turn him away for a long line and DoQueueWait
  // doesn't take him for someone called up.
  const int place = shop.line_.GetLast() + 1;
  SetStoreQueueIndex(place);
  // The shop must have a position for this place, since value() throws on an empty optional.
  SetPosition(GetVisitOrderPosition(place).value(), dir_);
  AddCommand(QueueWait{.step = QueueWait::WALK_UP, .place = place});
}

// Or he orders once more. As many as could sit there before still can.
void HumanCustomer::GoOnWithMeal(const StoreInfo& shop) {
  const Vector<Ptr<StoreInfo::Chair>> chairs = shop.GetEmptyChair();
  StoreInfo::Chair& chair = *chairs[Lib::Random(chairs.Size())];
  const bool hasBowl = ticket_->state_ == RamenTicket::STATE_EAT_CUSTOMER && Does<EatOrder>();
  // The running command is copied before ClearScript removes it, so what he has eaten so far still
  // counts. Without a bowl he starts a fresh meal at the ORDER step.
  EatOrder meal = hasBowl ? GetFirstScript<EatOrder>() : BeginMeal(chair.dir_);
  meal.dir = chair.dir_;
  if (!hasBowl) meal.step = EatOrder::ORDER;
  isGreeted_ = true;
  chair.humanID_ = id_;
  ClearScript();
  SetPosition(chair.place_, chair.dir_);
  AddCommand(meal);
}

void HumanCustomer::GoBuild(ShopBuild& building) {
  const Point cell = building.parentChip_->cell_;
  state_ = STATE_VISIT;
  SetVisitBuild(&building);
  // GetNewBuilds leaves out the cells noted here, so he doesn't return to the same facility or
  // exercise building. ATMs are picked without that filter.
  visitBuildHistory_.AddElement(cell);
  AddCommandMoveRoute(MapBase::GetCellCenter(cell));
  AddCommand(VisitBuildQueue{});
}

// EndVisit comes first because it clears the script; the other way round it would wipe the route
// home.
void HumanCustomer::Home() {
  EndVisit();
  state_ = STATE_GO_HOME;
  AddCommandMoveRoute(map_->GetAppearPos());
  AddCommand(Remove{});
}

// GoHomeCustomer calls this and Home calls it again. The second time both visit pointers are
// already null, so there is no chair or building left to give up.
void HumanCustomer::EndVisit() {
  // Someone who only queues for the building isn't its visitor and must not clear another's entry.
  // The test reads the script, so it has to come before ClearScript.
  if (visitBuild_ && Does<VisitBuild>()) visitBuild_->visitor_ = {};
  if (visitStore_) {
    if (const Ptr<StoreInfo::Chair> chair = visitStore_->GetMyChair(id_)) chair->humanID_ = -1;
  }
  SetVisitStore(nullptr);
  SetVisitBuild(nullptr);
  DropTicket();
  ClearScript();
  way_.RemoveAllElements();
  isGreeted_ = false;
}

// What went wrong spoils his mood, and so does a full stomach.
void HumanCustomer::GoHomeCustomer(GoHomeState why) {
  EndVisit();
  gaveUp_.reset();
  // At night he goes straight home, with no loss of mood or interest.
  if (GameDate::GetNow().IsNightTime()) return Home();
  evaluationRatio_ = 0;
  if (ShopChain::GetInstance().review_.GetEntryReview()) return Home();
  if (why == GO_HOME_STATE_LINE_OVER || why == GO_HOME_STATE_EAT_END) {
    // The level stops at -1, which means none; MealRating::Get uses aura + 1 as an index and can't
    // take less.
    aura_ = std::max(aura_ - 1, -1);
  }
  switch (why) {
    case GO_HOME_STATE_LINE_OVER: AddInterest(-50); break;
    case GO_HOME_STATE_EAT_END: AddInterest(-100); break;
    case GO_HOME_STATE_VISIT_ERR: AddInterest(-25); break;
    case GO_HOME_STATE_FORCE_END:
    case GO_HOME_STATE_VISIT_END: break;
  }
  if (map_->IsMainShop() || !GoSomewhereElse()) Home();
}

// The reason is stored after GoHomeCustomer, which resets gaveUp_. By then the script has been
// replaced, so callers return this verdict at once and no longer touch their command.
HumanBase::Verdict HumanCustomer::GiveUp(GaveUp why) {
  GoHomeCustomer(GO_HOME_STATE_LINE_OVER);
  gaveUp_ = why;
  SayWhy(why);
  return Verdict::EndTick;
}

// So that the player can do something about it.
void HumanCustomer::SayWhy(GaveUp why) {
  constexpr int kTime = 20;
  switch (why) {
    case GaveUp::LineTooLong:
    case GaveUp::NoPlaceInLine: return SetFukidashi({data::ID_NARABISUGI}, kTime);
    case GaveUp::LostPatience:
    case GaveUp::NobodyServes:
      return SetFukidashi({data::ID_OSOI, data::ID_KYUUKEI_OWATTYAU}, kTime);
    case GaveUp::TooExpensive:
      return SetFukidashi({data::ID_TAKAI, data::ID_OKANEGA_TARINAI}, kTime);
    case GaveUp::NothingToEat:
    case GaveUp::ShopClosed:
    case GaveUp::SeatLost: return SetFukidashi({data::ID_HOKANI_IKOU}, kTime);
  }
}

// Tries a cash machine, exercise, a curious look and another shop, in that order, and stops at the
// first that works. False means that nothing was queued and the caller has to send him home.
bool HumanCustomer::GoSomewhereElse() {
  const bool isPoor = Lib::GetRatio(haveMoney_, haveMoneyMax_) <= 30;
  if (isPoor && atmChage_ && GoAnyBuild(map_->GetBuildChip(ChipModel::BUILD_TYPE_ATM))) return true;
  if (GetSatietyRatio() > 74 && Lib::Random(101) <= 74 &&
      GoAnyBuild(GetNewBuilds(ChipModel::BUILD_TYPE_EXERCISE))) {
    return true;
  }
  // Someone with interest left for two or more shops is distracted half as often, 25 against 50 in
  // 101.
  const int curiosity = interestCount_ >= 2 ? 25 : 50;
  if (Lib::Random(101) < curiosity && GoCuriousBuild()) return true;
  if (interestCount_ < 1) return false;
  const Ptr<StoreInfo> store = Arrivals::GetIsStopStore(*map_, GetModel(), visitStoreHistoty_);
  if (!store) return false;
  if (!visitStoreHistoty_.IsEmpty()) {
    SetFukidashi({data::ID_MOU_IKKEN_IKOU, data::ID_TUGI_NO_MISEIKOU, data::ID_SAA_TUGINO_MISEDA},
                 20);
  }
  GoStore(*store);
  return true;
}

bool HumanCustomer::GoAnyBuild(const Vector<Ptr<ShopBuild>>& buildings) {
  if (buildings.IsEmpty()) return false;
  GoBuild(*buildings[Lib::Random(buildings.Size())]);
  return true;
}

Vector<Ptr<ShopBuild>> HumanCustomer::GetNewBuilds(int buildType) const {
  Vector<Ptr<ShopBuild>> buildings;
  for (const Ptr<ShopBuild>& building : map_->GetBuildChip(buildType)) {
    if (!visitBuildHistory_.Contains(building->parentChip_->cell_)) buildings.AddElement(building);
  }
  return buildings;
}

// He looks at one after another, in any order. Exercise tempts him less.
bool HumanCustomer::GoCuriousBuild() {
  Vector<Ptr<ShopBuild>> buildings = GetNewBuilds(ChipModel::BUILD_TYPE_FACILITY);
  // Facilities fill the front of the list, so the index alone tells the kind: with 3 facilities
  // and 2 exercise buildings, 0 to 2 use 50 and 3 to 4 use 25.
  const int facilities = buildings.Size();
  for (const auto& place : GetNewBuilds(ChipModel::BUILD_TYPE_EXERCISE))
    buildings.AddElement(place);
  for (const int i : Lib::GetRandTable(buildings.Size())) {
    if (Lib::Random(101) >= (i < facilities ? 50 : 25)) continue;
    GoBuild(*buildings[i]);
    return true;
  }
  return false;
}

}  // namespace brothwick
