/*
 * Takes orders at the counter, hands them to the cooks, serves the finished bowls, and clears and
 * washes the empty ones. The jobs at the counter start with LeanOver; taking an order and passing
 * ramen then go on through the steps of AtCounter. What he has with him is kept on the clerk:
 * tickets in order_, used bowls in emptyBowlCount_. A used bowl has to carry his id as its lock
 * before DoGetEmptyBowl runs, which finds it by that.
 */
#include "game/company/Company.h"
#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/EventIds.h"
#include "game/data/Talk.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/Popups.h"
#include "game/drawing/SebIds.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"

// Between kitchen and guests.

namespace brothwick {
namespace {

constexpr int kShortTalk = 10;  // ticks

bool HasOrdered(const HumanCustomer& guest) {
  using EatOrder = HumanCustomer::EatOrder;
  return guest.Does<EatOrder>() && guest.GetFirstScript<EatOrder>().step >= EatOrder::WAIT;
}

}  // namespace

// Whoever has just been made a cook may get other orders meanwhile.
HumanBase::Verdict HumanClerk::DoGetTicket(GetTicket& job) {
  constexpr int kTimeToRepeat = 13;
  // Has to come before the search for the ticket. By now it has left order_, and the job would end
  // without his stepping back.
  if (job.step == AtCounter::STEP_BACK) {
    return Move({job.x, job.y}) ? Verdict::Done : Verdict::EndTick;
  }
  const Ref<RamenTicket> ticket = FindOrder(RamenTicket::STATE_ORDER_WAIT);
  if (!ticket) return Verdict::Done;
  if (!LeanOver(job)) return Verdict::EndTick;
  HumanCustomer& guest = *ticket->human_;
  if (job.step == AtCounter::WORK) {
    // He may be leaning over before the guest gets as far as WAIT; then he stands by.
    if (!HasOrdered(guest)) return Verdict::EndTick;
    dir_ = GetDirect(GetDrawPos(), guest.GetPosition());
    const int seb = RESCLERK_SEB_TAKE + dir_;
    if (Animate(seb, job.frame)) job.step = AtCounter::AFTERWARDS;
    if (job.frame >= GetFrames(seb) / 2) guest.showTicket_ = false;  // he has it in his hand
    return Verdict::EndTick;
  }
  if (++job.frame < kTimeToRepeat) return Verdict::EndTick;
  job.frame = 0;
  // With 2 toppings, shown is 0, 1 and 2 in turn, and after the third round he goes on below.
  // Until then the ticket stays in order_, where DrawOrder looks for it.
  if (job.shown++ < ticket->addToppinng_.Size()) return Verdict::EndTick;
  GetToKnow(guest);
  // Removed first: if he is a cook himself by now, GiveToKitchen may put it into his own order_,
  // and removing it afterwards would lose it.
  order_.RemoveElement(ticket);
  GiveToKitchen(ticket);
  AddExp(EXP_TYPE_GET_TICKET);
  job.step = AtCounter::STEP_BACK;
  return Verdict::EndTick;
}

void HumanClerk::GetToKnow(HumanCustomer& guest) {
  Company& company = Company::GetInstance();
  if (!Company::CheckEvent(data::EV_FIRST_GET_TICKET)) {
    company.EventFlagOn(FLAG_OPEN_CREATE_INFO);
    company.StartEvent(data::EV_FIRST_GET_TICKET, {data::Talk::TYPE_CLERK, clerk_->modelID_, u""});
  }
  const int service = GetParam(PARAM_SERVICE);
  guest.AddAuraChageValue(service);
  data::Customer& model = guest.GetModel();
  // Outside the main shop AddLikeFound isn't even called, so nothing is found out there.
  if (!storeInfo_->IsMainShop() || !model.AddLikeFound(service)) return;
  Popups::GetInstance().AddPopupCustomerLikeFound(clerk_->modelID_, model.id_, model.name_);
  company.Teach(data::EV_FIRST_LIKE_FOUND, {data::Talk::TYPE_CLERK, clerk_->modelID_, model.name_});
}

// Where nobody cooks, guests get nothing.
void HumanClerk::GiveToKitchen(const Ref<RamenTicket>& ticket) {
  const Vector<Ptr<HumanClerk>> cooks = storeInfo_->GetBoiler();
  if (cooks.IsEmpty()) return ticket->human_->ForceGoHome();
  HumanClerk& cook = *cooks[Lib::Random(cooks.Size())];
  ticket->state_ = RamenTicket::STATE_BOIL;
  cook.order_.AddElement(ticket);
  // A cook who sleeps or talks gets the order all the same, but doesn't answer.
  if (cook.IsSleeping() || cook.IsTalking()) return;
  cook.SetFukidashi({data::ID_RYOUKAI, data::ID_KASHIKOMARI}, kShortTalk);
}

HumanBase::Verdict HumanClerk::DoCarryRamen(CarryRamen& job, Equip& worktop) {
  const int seb = RESCLERK_SEB_LIFT_RAMEN + dir_;
  if (HasMark(seb, job.frame, MARK_TAKE)) {
    const auto place = std::ranges::find_if(worktop.objects_, &Equip::Obj::IsComplete);
    if (place != worktop.objects_.end()) place->step_ = Equip::Obj::BOWL_IN_HAND;
  }
  if (!Animate(seb, job.frame)) return Verdict::EndTick;
  int room = GetCarryNum();
  for (Equip::Obj& place : worktop.objects_) {
    // room falls only for finished bowls: with 3 of them and room for 2, the third stays on the
    // work top.
    if (place.IsComplete() && room-- > 0) order_.AddElement(std::exchange(place.ticket_, nullptr));
  }
  // Makes Control serve guests and nothing else until ServeNextGuest finds no finished ticket and
  // clears the flag.
  isCarrying_ = true;
  return Finish();
}

HumanBase::Verdict HumanClerk::DoPassRamen(PassRamen& job) {
  // Once the last bowl is handed over order_ is empty, but the rest of the movement still has to
  // play.
  if (order_.IsEmpty() && job.step != AtCounter::AFTERWARDS) return GiveUp();
  if (!LeanOver(job)) return Verdict::EndTick;
  const int seb = RESCLERK_SEB_PASS_RAMEN + dir_;
  if (job.step == AtCounter::WORK) {
    if (job.frame == 0) SetFukidashi({data::ID_HEI_OMATI, data::ID_OMATIDOUSAMA}, kShortTalk);
    const Ref<RamenTicket> ticket = FindOrder(RamenTicket::STATE_COMPLETE);
    if (ticket && HasMark(seb, job.frame, MARK_TAKE)) ticket->isShown_ = true;
    if (HasMark(seb, job.frame, MARK_HAND_OVER)) {
      job.step = AtCounter::AFTERWARDS;
      if (ticket) {
        ticket->state_ = RamenTicket::STATE_EAT_CUSTOMER;
        ticket->human_->evaluationRatio_ = GetSkillValue(data::ClerkSkill::TYPE_CUSTOMER_POINT);
        order_.RemoveElement(ticket);
      }
    }
  }
  if (!Animate(seb, job.frame)) return Verdict::EndTick;
  AddExp(EXP_TYPE_PASS_RAMEN);
  return Verdict::Done;
}

// The first bowl on the counter that a clerk of that number fetches; -1 for nobody.
Ptr<StoreInfo::Chair> HumanClerk::FindEmptyBowl(int lock) const {
  for (const Ptr<ShopChip>& chip : storeInfo_->chips_) {
    for (StoreInfo::Chair& chair : chip->store_->chair_) {
      const auto& bowl = chair.emptyBowl_;
      // soup is -1 where there is no bowl to fetch, and lock is -1 while nobody has reserved it.
      if (bowl && bowl->soup != -1 && bowl->lock == lock) return &chair;
    }
  }
  return nullptr;
}

HumanBase::Verdict HumanClerk::DoGetEmptyBowl(GetEmptyBowl& job) {
  constexpr Point kMiddle{5, 10};
  const Ptr<StoreInfo::Chair> chair = FindEmptyBowl(id_);
  if (!chair) return GiveUp();
  if (!LeanOver(job)) return Verdict::EndTick;
  const Point cell = MapBase::GetCellPos(chair->parentChip_->cell_);
  dir_ = GetDirect(GetDrawPos(), cell + chair->emptyBowl_->place + kMiddle);
  if (!Animate(RESCLERK_SEB_TAKE + dir_, job.frame)) return Verdict::EndTick;
  AddExp(EXP_TYPE_GET_EMPTY_BOWL);
  // Both go back to -1, which ends the reservation together with the bowl.
  chair->emptyBowl_->soup = chair->emptyBowl_->lock = -1;
  emptyBowlCount_++;
  return Verdict::Done;
}

// On the work top where he stands.
HumanBase::Verdict HumanClerk::DoThrowEmpty(ThrowEmpty&) {
  const Ptr<ShopChip> chip = GetUnderChip();
  if (chip && chip->store_ && chip->store_->equip_ &&
      chip->store_->equip_->GetModelType() == StoreEquip::TYPE_WORKTOP) {
    // If he stands anywhere else he keeps the bowls, and Control can send him again.
    chip->store_->equip_->emptyBowl_ += std::exchange(emptyBowlCount_, 0);
  }
  return Verdict::Done;
}

HumanBase::Verdict HumanClerk::DoWashBowl(WashBowl& job, Equip& worktop) {
  // Random(101) gives 0 to 100, so he speaks in 30 of 101 cases.
  if (job.frame == 0 && Lib::Random(101) < 30) {
    SetFukidashi({data::ID_GOSI_GOSI, data::ID_JABU_JABU}, kShortTalk);
  }
  const int wall = worktop.dir_ == StoreEquip::kFacingDefault ? 0 : 1;
  if (!Animate(RESCLERK_SEB_WASH + wall, job.frame)) return Verdict::EndTick;
  AddExp(EXP_TYPE_WASH_BOWL);
  // One bowl for each run of the animation, until none is left.
  worktop.emptyBowl_--;
  return worktop.emptyBowl_ > 0 ? Verdict::EndTick : Finish();
}

}  // namespace brothwick
