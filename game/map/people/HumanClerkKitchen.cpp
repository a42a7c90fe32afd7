/*
 * Takes orders through boiling, soup, bowls and finishing. The jobs run tick by tick and move
 * tickets between order_ and the places of an appliance, while state_ records how far each has
 * got. From DoDrawTheSoup to DoPutTheNoodles they form one chain, in which carrySoup_ sets the
 * number of bowls and of noodles drained. DoCreateSoup refills the pots that DoDrawTheSoup uses
 * up.
 */
#include "framework/render/Image.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"

// From an order to a finished bowl.

namespace brothwick {

using data::ClerkSkill;

// Rivals' clerks handle more at once.
int HumanClerk::GetInNoodlesNum(ClerkSkill::Type rivalSkill) const {
  const int servings = GetParam(PARAM_COOK) < 120 ? 1 : 2;
  return storeInfo_->IsEnemyStore() ? servings + GetSkillValue(rivalSkill) : servings;
}

HumanBase::Verdict HumanClerk::DoBoilNoodles(BoilNoodles& job, Equip& boiler) {
  if (!Animate(RESCLERK_SEB_BOIL + GetWallSide(), job.frame)) return Verdict::EndTick;
  const int servings = GetInNoodlesNum(ClerkSkill::TYPE_BOIL_NOODLE);
  const int room = boiler.GetEmptyNoodlesNum();
  // Cut to the orders at hand, so the loop can't take from an empty order_. With 2 servings, room
  // for 5 and 3 orders, he puts in 2 now and 1 in the next round.
  const int boiled = std::min({servings, room, order_.Size()});
  for (int i = 0; i < boiled; i++) {
    boiler.AddNoodles(order_.FirstElement(), *this);
    order_.RemoveElementAt(0);
  }
  AddExp(EXP_TYPE_BOIL_NOODLES, boiled);
  // room was measured before the noodles went in, so servings < room means that some is left after
  // this round.
  return servings < room && !order_.IsEmpty() ? Verdict::EndTick : Finish();
}

// For as many bowls as the work top holds. Without any soup left they stay thin: better than guests
// who wait for ever.
HumanBase::Verdict HumanClerk::DoDrawTheSoup(DrawTheSoup& job, Equip& stove) {
  if (!Animate(RESCLERK_SEB_DRAW_SOUP + GetWallSide(), job.frame)) return Verdict::EndTick;
  const int room = GetUseChip(StoreEquip::TYPE_WORKTOP)->objects_.Size();
  for (const Equip::Obj& basket : GetUseChip(StoreEquip::TYPE_BOIL)->objects_) {
    if (!basket.IsBoiled() || carrySoup_.Size() >= room) continue;
    carrySoup_.AddElement(basket.ticket_->GetSoupFeatureIndex());
    const auto pot =
        std::ranges::find_if(stove.objects_, [](const Equip::Obj& p) { return p.count_ > 0; });
    if (pot != stove.objects_.end()) pot->count_--;
  }
  return Verdict::Done;
}

// He sets out all bowls but one first, and then the others one by one.
HumanBase::Verdict HumanClerk::DoOpenBowl(OpenBowl& job, Equip& worktop) {
  if (!Animate(RESCLERK_SEB_OPEN_BOWL + dir_, job.frame)) return Verdict::EndTick;
  const int soups = carrySoup_.Size();
  // Given enough places, 4 soups and 1 serving make 3 bowls in the first round and 1 in the
  // second. With as many servings as soups he sets out all at once.
  const int first = std::max(GetInNoodlesNum(ClerkSkill::TYPE_TECHNIQUE), soups - 1);
  for (Equip::Obj& place : worktop.objects_) {
    if (job.bowls >= soups) break;
    if (place.step_ == Equip::Obj::BOWL_SET_OUT) continue;
    place.step_ = Equip::Obj::BOWL_SET_OUT;
    place.soupColor_ = carrySoup_[job.bowls++];
    if (job.bowls >= first) break;
  }
  return job.bowls < soups ? Verdict::EndTick : Verdict::Done;
}

HumanBase::Verdict HumanClerk::DoHotWaterLimit(HotWaterLimit& job, Equip& boiler) {
  // The baskets empty as the movement starts. carrySoup_ has to last until then, because
  // DrainNoodles takes its limit from it.
  if (job.frame == 0) DrainNoodles(boiler);
  if (!Animate(RESCLERK_SEB_DRAIN + GetDrainWay(), job.frame)) return Verdict::EndTick;
  carrySoup_.RemoveAllElements();
  return Verdict::Done;
}

// Those first that have waited longest.
void HumanClerk::DrainNoodles(Equip& boiler) {
  int drained = 0;
  // No more than the soups drawn: noodles that get done later stay in the water for another chain,
  // as no bowl was set out for them.
  for (; drained < carrySoup_.Size(); drained++) {
    Ptr<Equip::Obj> oldest;
    for (Equip::Obj& basket : boiler.objects_) {
      if (basket.IsBoiled() && (!oldest || basket.count_ > oldest->count_)) oldest = &basket;
    }
    if (!oldest) break;
    order_.AddElement(std::exchange(oldest->ticket_, nullptr));
  }
  AddExp(EXP_TYPE_HOT_WATER_LIMIT, drained);
}

// Goes by the image name of his head: 1 if it contains _w_, 0 if it doesn't or if there is no such
// image. Animations with four directions add it times 4, the draining itself adds it once.
int HumanClerk::GetDrainWay() const {
  const auto& heads = ResourcePacks::GetInstance().resHead_->img;
  const bool isPatient = heads.HasIndex(clerk_->imgHead_) && heads[clerk_->imgHead_] &&
                         heads[clerk_->imgHead_]->GetName().find(u"_w_") != String::npos;
  return isPatient ? 1 : 0;
}

HumanBase::Verdict HumanClerk::DoPutTheNoodles(PutTheNoodles& job, Equip& worktop) {
  const int servings = GetInNoodlesNum(ClerkSkill::TYPE_TECHNIQUE);
  const int seb = RESCLERK_SEB_PUT_NOODLES + GetDrainWay() * 4 + dir_;
  if (HasMark(seb, job.frame, MARK_TAKE)) {  // the bowls are in his hands
    int taken = 0;
    for (Equip::Obj& place : worktop.objects_) {
      if (place.IsFree() && taken++ < servings) place.step_ = Equip::Obj::BOWL_IN_HAND;
    }
  }
  if (!Animate(seb, job.frame)) return Verdict::EndTick;
  for (int i = 0; i < servings; i++) {
    const Ref<RamenTicket> ticket = FindOrder(RamenTicket::STATE_BOIL_END);
    if (!ticket) break;
    const auto place = std::ranges::find_if(worktop.objects_, &Equip::Obj::IsFree);
    // Without a free place the order is lost and its guest goes home.
    if (place != worktop.objects_.end()) {
      place->step_ = Equip::Obj::BOWL_AS_ORDERED;
      place->ticket_ = ticket;
      // Withdraws the soup that DoOpenBowl noted here, now that the place has a ticket.
      place->soupColor_ = -1;
      ticket->state_ = RamenTicket::STATE_IN_THE_SOUP;
    } else {
      ticket->human_->ForceGoHome();
    }
    order_.RemoveElement(ticket);
    AddExp(EXP_TYPE_NOODLES_IN_BOWL);
  }
  return FindOrder(RamenTicket::STATE_BOIL_END) ? Verdict::EndTick : Finish();
}

HumanBase::Verdict HumanClerk::DoRamenFinish(RamenFinish& job, Equip& worktop) {
  if (!Animate(RESCLERK_SEB_FINISH + dir_, job.frame)) return Verdict::EndTick;
  int finished = 0;
  for (const Equip::Obj& place : worktop.objects_) {
    if (place.IsFree()) continue;
    place.ticket_->state_ = RamenTicket::STATE_COMPLETE;
    FinishEffect(*place.ticket_);
    finished++;
  }
  AddExp(EXP_TYPE_FINISH_RAMEN, finished);
  return Finish();
}

// A value of 50 at ratio 80 falls to 40, and skill 10 lifts it to 44. Each bowl uses up one boost.
// The boost counts for the disappointed look, the skill doesn't.
void HumanClerk::FinishEffect(RamenTicket& ticket) {
  constexpr int kDisappointed = 0, kTime = 20;
  if (ticket.IsEnemyTicket()) return;
  int ratio = clerk_->GetRamenFinishRatio(ticket.GetDifficult());
  if (finishBoostCount_ > 0) {
    finishBoostCount_--;
    ratio = ratio * kBoosted / 100;
  }
  const int skill = GetSkillValue(ClerkSkill::TYPE_FINISH_UP);
  for (int& value : ticket.param_) {
    value = value * ratio / 100;
    value += value * skill / 100;
  }
  if (ratio < 70 && feelingIcon_ == -1) SetFeelingIcon(kDisappointed, kTime);
}

HumanBase::Verdict HumanClerk::DoCreateSoup(CreateSoup& job, Equip& stove) {
  // GetSoupTime returns at least 1, so 0 marks a job that hasn't begun.
  if (job.duration == 0) {
    job.isNight = IsNight();
    job.duration = GetSoupTime(stove.objects_[0]);
  }
  // Soup begun at night is broken off at dawn, even half done; soup begun by day goes on.
  const bool isMorning = job.isNight && !IsNight();
  if (isMorning || !stove.objects_.HasIndex(job.pot)) return Finish();
  Animate(RESCLERK_SEB_CREATE_SOUP + GetWallSide(), job.frame);
  Equip::Obj& pot = stove.objects_[job.pot];
  job.elapsed++;
  if (pot.count_ < pot.countMax_) {  // what was in it stays
    // With 12 of 20 in the pot, half the time gives 10 and it stays at 12; at 80 percent it rises
    // to 16.
    const int cooked = pot.countMax_ * Lib::GetRatio(job.elapsed, job.duration) / 100;
    pot.count_ = std::max(pot.count_, cooked);
    return Verdict::EndTick;
  }
  AddExp(EXP_TYPE_CREATE_SOUP);
  job.elapsed = 0;
  job.pot++;
  if (stove.objects_.HasIndex(job.pot)) job.duration = GetSoupTime(stove.objects_[job.pot]);
  return Verdict::EndTick;
}

// With 5 of 20 left, 75 percent is missing. A recovery time of 400 then gives 300, less 30 at
// skill 10 and less 20 at PARAM_COOK 100, which makes 250.
int HumanClerk::GetSoupTime(const Equip::Obj& pot) const {
  const int missing = 100 - Lib::GetRatio(pot.count_, pot.countMax_);
  const int time = missing * pot.parent_->GetModel()->stoveRecoveryTime_ / 100;
  const int saved = time * GetSkillValue(ClerkSkill::TYPE_QUICK_SOUP) / 100;
  return std::max(time - saved - GetParam(PARAM_COOK) / 5, 1);
}

}  // namespace brothwick
