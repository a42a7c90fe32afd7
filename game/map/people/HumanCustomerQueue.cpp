#include "game/company/Company.h"
#include "game/company/recipes/RamenRating.h"
#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/EventIds.h"
#include "game/data/ItemData.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"

// How a guest waits before a shop, until he can go to the ticket machine.

namespace brothwick {

using data::ItemData;

// Whoever closes up the line changes the places of others. They notice here; the new first one does
// so in front.
HumanBase::Verdict HumanCustomer::DoQueueWait(QueueWait& command) {
  if (command.step == QueueWait::JOIN) return Join(command);
  const bool isCalledUp = storeQueueIndex_ > 0 && storeQueueIndex_ != command.place;
  if (isCalledUp && !WalkTo(storeQueueIndex_, command)) return GiveUp(GaveUp::NoPlaceInLine);
  if (command.step == QueueWait::WALK_UP) return WalkUp(command);
  return storeQueueIndex_ < 1 ? WaitAtFront(command) : WaitInLine(command);
}

// He bears half as many people again as he likes, or any number before a shop that all talk of.
HumanBase::Verdict HumanCustomer::Join(QueueWait& command) {
  const int place = visitStore_->line_.GetLast() + 1;
  if (!visitStore_->IsFever() && GetParam(data::PARAM_LINE_LIMIT) * 15 <= place * 10) {
    return GiveUp(GaveUp::LineTooLong);
  }
  if (!WalkTo(place, command)) return GiveUp(GaveUp::NoPlaceInLine);
  SetStoreQueueIndex(place);
  if (!visitStore_->IsEnemyStore() && !map_->IsMainShop()) {
    int& longest = Company::GetInstance().count_[COUNT_LINE_MAX];
    longest = std::max(longest, place);
  }
  if (!isReviewer_) MakeShopPopular();
  return Verdict::EndTick;
}

// People come running where somebody queues for what he likes.
void HumanCustomer::MakeShopPopular() {
  int best = 0;
  for (const Ref<RamenRecipe>& recipe : visitStore_->menu_) {
    best = std::max(best, RatedRamen(*recipe).GetLikeRamenScore(GetModel()));
  }
  const int item = Company::GetInstance().GetUseCustomerEffect(ItemData::CUSTOMER_TYPE_POPULAR_UP);
  visitStore_->AddPopular((best + 1) * (100 + item) / 100);
}

bool HumanCustomer::WalkTo(int place, QueueWait& command) {
  const std::optional<Point> goal = GetVisitOrderPosition(place);
  if (!goal) return false;
  command.step = QueueWait::WALK_UP;
  command.place = place;
  way_ = FindWay(*goal);
  return true;
}

// Branches have a floor for their line. Elsewhere it begins at the ticket machine and goes on
// without an end.
std::optional<Point> HumanCustomer::GetVisitOrderPosition(int place) const {
  if (!visitStore_->IsMainShop() && !visitStore_->IsEnemyStore()) {
    return visitStore_->GetQueuePosition(place);
  }
  const Ptr<const ShopChip> machine = visitStore_->GetTicketChip();
  if (!machine) return {};
  const int side = machine->store_->objFrame_ == 0 ? -8 : 8;
  return MapBase::GetCellCenter(machine->cell_) + Point{side * place, -4 * place};
}

HumanBase::Verdict HumanCustomer::WalkUp(QueueWait& command) {
  if (!way_.IsEmpty()) {
    if (Move(way_[0])) way_.RemoveElementAt(0);
    return Verdict::EndTick;
  }
  const Ptr<const ShopChip> machine = visitStore_->GetTicketChip();
  if (machine && (visitStore_->IsMainShop() || visitStore_->IsEnemyStore())) {
    dir_ = GetDirect(GetDrawPos(), MapBase::GetCellCenter(machine->cell_));
  }
  command.step = QueueWait::WAIT;
  return Verdict::EndTick;
}

// Whoever comes early waits here for the morning. He takes a seat before he buys.
HumanBase::Verdict HumanCustomer::WaitAtFront(QueueWait& command) {
  if (People::GetInstance().GetMoment().isNight && !isReviewer_) return Verdict::EndTick;
  if (GetDrawPos() != GetVisitOrderPosition(0)) {
    return WalkTo(0, command) ? Verdict::EndTick : GiveUp(GaveUp::NoPlaceInLine);
  }
  const Vector<Ptr<StoreInfo::Chair>> chairs = visitStore_->GetEmptyChair();
  if (chairs.IsEmpty()) return Verdict::EndTick;
  const Ptr<const ShopChip> machine = visitStore_->GetTicketChip();
  if (!machine) return GiveUp(GaveUp::ShopClosed);
  chairs[Lib::Random(chairs.Size())]->humanID_ = id_;
  AddCommandMoveRoute(MapBase::GetCellCenter(machine->cell_));
  AddCommand(Rotate{.dir = visitStore_->isTurned_ ? 0 : 3});
  AddCommand(BuyTicket{});
  return Verdict::Done;
}

HumanBase::Verdict HumanCustomer::WaitInLine(QueueWait& command) {
  if (command.effect > 0) {
    command.effect = (command.effect + 1) % Lib::GetSeb(RESEFFECT_SEB_SPEED_UP).GetMaxFrame();
  }
  command.waited++;
  if (!isReviewer_ && !SmellKitchen(command) && LosesPatience(command)) {
    Company::GetInstance().Teach(data::EV_GUEST_WAIT_LIMIT_RETURN);
    return GiveUp(GaveUp::LostPatience);
  }
  if (!visitStore_->line_.IsTaken(storeQueueIndex_ - 1)) CloseUp();
  return Verdict::EndTick;
}

bool HumanCustomer::SmellKitchen(QueueWait& command) {
  const Vector<Ref<RamenRecipe>>& menu = visitStore_->menu_;
  if (command.waited % 100 != 0 || menu.IsEmpty() || Lib::Random(101) >= 50) return false;
  int smell = 0;
  for (const Ref<RamenRecipe>& recipe : menu) smell += recipe->GetParam(PARAM_FLAVOR);
  smell /= menu.Size();
  smell += smell * visitStore_->GetEquipOtherEffect(data::StoreEquip::O_TYPE_LINE_POPULAR_UP) / 100;
  if (smell < 5) return false;
  command.impatience = std::max(command.impatience - smell / 5, 0);
  command.effect = 1;
  if (Lib::Random(101) < 50) {
    SetFukidashi(
        {data::ID_IIKAORI, data::ID_SYOKUYOKU_WO_SASOU_KAORI, data::ID_II_NIOI, data::ID_YODAREGA},
        20);
  }
  return true;
}

bool HumanCustomer::LosesPatience(QueueWait& command) {
  if (GetParam(data::PARAM_LINE_LIMIT) > storeQueueIndex_) return false;
  if (command.waited % 100 == 0 && Lib::Random(101) < 30) {
    SetFukidashi({data::ID_MADAKANA, data::ID_SOROSOR_KAERU, data::ID_ASIGA_TUKARETA,
                  data::ID_KYUUKEI_OWATTYAU, data::ID_OSOI},
                 20);
  }
  return ++command.impatience > GetPatienceMax();
}

int HumanCustomer::GetPatienceMax() const {
  const int patience = People::GetInstance().GetMoment().patience;
  return patience +
         patience * visitStore_->GetClerkSkillValue(data::ClerkSkill::TYPE_PATIENCE) / 100;
}

// All who stand in line move up to the first places, in their order. Whoever is at the ticket
// machine still has the first one.
void HumanCustomer::CloseUp() {
  Vector<Ptr<HumanCustomer>> line;
  for (const Ptr<HumanCustomer>& guest : visitStore_->line_.GetGuests()) {
    if (guest->storeQueueIndex_ != -1) line.AddElement(guest);
  }
  Lib::ExchangeSort(line, [](const Ptr<HumanCustomer>& a, const Ptr<HumanCustomer>& b) {
    return a->storeQueueIndex_ < b->storeQueueIndex_;
  });
  for (int place = 0; place < line.Size(); place++) line[place]->SetStoreQueueIndex(place);
}

}  // namespace brothwick
