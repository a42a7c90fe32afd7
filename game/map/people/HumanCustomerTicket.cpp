/*
 * Runs a guest's turn at the ticket machine tick by tick: he looks, chooses, pays, perhaps adds
 * side orders, takes his ticket and walks to his seat. DoBuyTicket checks the shop and the
 * machine, then hands over to the current sub-step. The sub-steps share command.frame as their
 * timer, so each must leave it at the value that the next one starts from. WaitAtFront has
 * reserved a chair before any of this begins, and GoToSeat finds it again by the guest's id.
 */
#include "game/company/Company.h"
#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/EventIds.h"
#include "game/data/Region.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/ResourcePacks.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"

// How a guest buys his ticket. He keeps the first place of the line until he goes to his seat.

namespace brothwick {

// Once he has paid he gets his bowl, even if it takes new soup.
HumanBase::Verdict HumanCustomer::DoBuyTicket(BuyTicket& command) {
  // Looked up on every call, so a machine that disappears in the middle of a purchase makes him
  // give up.
  const Ptr<const ShopChip> machine = visitStore_->GetTicketChip();
  if (!machine) return GiveUp(GaveUp::ShopClosed);
  // This concerns only a guest without a ticket. If the flag is set he leaves; otherwise he stands
  // still and the same check comes again on the next tick.
  if (!ticket_ && !visitStore_->IsStopAt()) {
    Company& company = Company::GetInstance();
    if (company.CheckEventFlag(FLAG_OPEN_CREATE)) return GiveUp(GaveUp::NothingToEat);
    company.StartEvent(data::EV_FIRST_TALK);  // the very first guest waits for the very first ramen
    return Verdict::EndTick;
  }
  if (command.step == BuyTicket::GO_TO_SEAT) return GoToSeat();
  // Take reads the length of this same animation, so it has to be chosen before any sub-step runs.
  overwriteSeb_ = machine->store_->GetPartsDir() == 3 ? 13 : 12;
  frame_ = 0;
  switch (command.subStep) {
    case BuyTicket::LOOK: return Look(command);
    case BuyTicket::CHOOSE: return Choose(command);
    case BuyTicket::BUY: return Buy(command);
    case BuyTicket::SIDE_ORDER: return OrderBeside(command);
    default: return Take(command);
  }
}

// A long line behind him makes him hurry.
HumanBase::Verdict HumanCustomer::Look(BuyTicket& command) {
  const int last = visitStore_->line_.GetLast();
  // A last place of 3 gives pace 20, 7 gives 10 and 12 gives 5. At pace 10 he looks for 10 to 20
  // ticks, and Buy uses the pace again for its own length.
  command.pace = last < 5 ? 20 : last < 10 ? 10 : 5;
  command.frame = Lib::GetRand(command.pace, command.pace * 2);
  command.subStep = BuyTicket::CHOOSE;
  if (!isReviewer_ && !visitStore_->IsEnemyStore()) {
    TalkAboutMenu(command.pace);
    FeelCharisma();
  }
  return Verdict::EndTick;
}

void HumanCustomer::TalkAboutMenu(int time) {
  using namespace data;
  constexpr int kNew = 10;  // bowls sold
  const Customer& model = GetModel();
  const bool canPay = CanPay();
  for (const Ref<RamenRecipe>& recipe : visitStore_->menu_) {
    // A new ramen gets its remark even from someone who can't pay; the remarks on taste below need
    // money.
    if (recipe->buyCount_ < kNew && Lib::Random(101) < 80) {
      return SetFukidashi({ID_SIN_MENU_DA, ID_ATARASII_NODA, ID_ATARASII_NEXE}, time);
    }
    if (!canPay) continue;
    const NoodlesParams& noodles = recipe->noodles_.params_;
    const bool isThick = noodles.thickType == model.likeThick_;
    const bool isShape = noodles.shapeType == model.likeShape_;
    const bool isSoup = model.IsLikeSoup(recipe->soup_.GetFeatureIndex());
    if (isThick && isShape && isSoup && Lib::Random(101) < 30) {
      SetFukidashi({ID_SAIKOUNI_KONOMI, ID_SUKINANO_ATTA, ID_KOREKORE}, time);
      break;
    }
    if (isSoup && Lib::Random(101) < 30) {
      // The balloon ids for soups have to follow one another in the order of likeSoup_.
      return SetFukidashi({ID_SHOUYU_SUKI + model.likeSoup_}, time);
    }
    if ((isThick || isShape) && Lib::Random(101) < 30) {
      return SetFukidashi({ID_MENGA_YAMITUKI, ID_KOMUGINO_KAORIGA, ID_NODOGOSI_GA_II}, time);
    }
  }
  if (Lib::Random(101) < 30) {
    SetFukidashi(
        {ID_DORENI_SIYOU, ID_ONAKASUITA, ID_E_TO, ID_KYOUHA_DOREKANA, ID_HU_MU, ID_MAYOUNA}, time);
  }
}

void HumanCustomer::FeelCharisma() {
  const int charisma = visitStore_->GetStoreParam(STORE_PARAM_CHARISMA);
  // A charisma of 300 gives 300 / 15 + 5 = 25 chances in 1001. The cap of 200 is reached at 2925.
  if (Lib::Random(1001) >= std::min(charisma / 15 + 5, 200)) return;
  // Level 3 is the highest for which MealRating::Get has a percentage. With most at 0 the draw may
  // give -1, which is raised to 0.
  const int most = charisma <= 100 ? 0 : charisma <= 300 ? 1 : charisma <= 600 ? 2 : 3;
  SetAura(std::max(Lib::GetRand(most - 1, most), 0));
}

// Judges don't look at prices.
HumanBase::Verdict HumanCustomer::Choose(BuyTicket& command) {
  command.frame--;
  // The pose changes every 12 ticks: frame 13 shows 2 and frame 11 shows 1.
  frame_ = command.frame / 12 % 2 + 1;
  if (command.frame > 0) return Verdict::EndTick;
  if (!isReviewer_ && !CanPay()) return GiveUp(GaveUp::TooExpensive);
  // The countdown has reached exactly 0 here, and Buy depends on that, since it sells only at
  // frame 0.
  command.subStep = BuyTicket::BUY;
  return Verdict::RunOn;
}

// One bowl within his means is enough. A rival's prices come from its own menu.
bool HumanCustomer::CanPay() const {
  if (visitStore_->IsEnemyStore()) {
    const auto canPay = [&](const data::RivalMenu& menu) { return menu.price_ <= haveMoney_; };
    return std::ranges::any_of(visitStore_->enemyInfo_->menu_, canPay);
  }
  const auto canPay = [&](const Ref<RamenRecipe>& recipe) {
    return recipe->GetSalePrice() <= haveMoney_;
  };
  return std::ranges::any_of(visitStore_->menu_, canPay);
}

HumanBase::Verdict HumanCustomer::Buy(BuyTicket& command) {
  frame_ = 3;
  // The sale happens on the first call only. At pace 5 the sixth call moves on.
  if (command.frame == 0) visitStore_->SellRamen(*this);
  if (++command.frame <= command.pace) return Verdict::EndTick;
  command.frame = 0;
  command.sideOrders = isReviewer_ || GetPayableSideMenu().IsEmpty() ? 0 : DecideSideOrders();
  command.subStep = command.sideOrders > 0 ? BuyTicket::SIDE_ORDER : BuyTicket::TAKE;
  return Verdict::EndTick;
}

// It grows with the appetite of the people where he lives, and when he feels great.
int HumanCustomer::DecideSideOrders() const {
  // Without an aura, 31 draws in 101 end with no side order at all.
  if (Lib::Random(101) >= 70 && aura_ == -1) return 0;
  const int most = GetModel().GetRegion().GetAppetiteRatio() / 20;
  // An appetite ratio of 60 allows 1 to 3 orders, and an aura of 0 adds one, which makes 2 to 4.
  // An aura of -1 adds nothing.
  return Lib::GetRand(1, std::max(most, 1)) + aura_ + 1;
}

Vector<Ptr<data::ToppingMaterial>> HumanCustomer::GetPayableSideMenu() const {
  Vector<Ptr<data::ToppingMaterial>> payable;
  for (const Ptr<data::ToppingMaterial>& topping : visitStore_->sideMenu_) {
    if (topping->GetSalePrice() <= haveMoney_) payable.AddElement(topping);
  }
  return payable;
}

HumanBase::Verdict HumanCustomer::OrderBeside(BuyTicket& command) {
  constexpr int kSpeaks = 10, kBuys = 20, kEnd = 40;
  if (command.frame == kSpeaks) {
    SetFukidashi({data::ID_ATO_KORE, data::ID_KOREMO, data::ID_TOPPING_TUIKA}, 10);
  }
  if (++command.frame == kBuys) {
    const Vector<Ptr<data::ToppingMaterial>> payable = GetPayableSideMenu();
    if (payable.IsEmpty()) {
      // Nothing is affordable any more, so the timer jumps to its end instead of playing out a
      // purchase.
      command.frame = kEnd;
    } else {
      data::ToppingMaterial& topping = *payable[Lib::Random(payable.Size())];
      command.topping = topping.id_;
      visitStore_->SellSideMenu(*ticket_, topping);
    }
  }
  frame_ = command.frame < kBuys ? 2 : 3;
  if (command.frame < kEnd) return Verdict::EndTick;
  const bool wantsMore = --command.sideOrders > 0 && !GetPayableSideMenu().IsEmpty();
  // At kBuys - 1 the next call buys at once, without the balloon. The first order takes 40 calls,
  // each later one 21.
  command.frame = wantsMore ? kBuys - 1 : 0;
  if (!wantsMore) command.subStep = BuyTicket::TAKE;
  return Verdict::EndTick;
}

HumanBase::Verdict HumanCustomer::Take(BuyTicket& command) {
  const int frames = ResourcePacks::GetInstance().resBody_->GetSeb(overwriteSeb_).GetMaxFrame();
  // Each picture from 4 on lasts five ticks. Past the end he holds the last one and the step
  // changes, so the next call goes to GoToSeat.
  frame_ = command.frame / 5 + 4;
  if (frame_ < frames) {
    command.frame++;
  } else {
    frame_ = frames - 1;
    command.step = BuyTicket::GO_TO_SEAT;
  }
  return Verdict::EndTick;
}

HumanBase::Verdict HumanCustomer::GoToSeat() {
  // Giving up the index frees the first place, so the guest behind him finds it untaken and closes
  // up. It comes before the chair check so that the line moves even if the seat is gone.
  SetStoreQueueIndex(-1);
  const Ptr<const StoreInfo::Chair> chair = visitStore_->GetMyChair(id_);
  if (!chair) return GiveUp(GaveUp::SeatLost);
  AddCommandMoveRoute(chair->place_);
  AddCommand(BeginMeal(chair->dir_));
  return Verdict::Done;
}

HumanCustomer::EatOrder HumanCustomer::BeginMeal(int dir) const {
  EatOrder meal{.dir = dir};
  // Notes the model's values as they stand before the meal can change them.
  for (int i = 0; i < data::CUSTOMER_PARAM_END; i++) meal.before[i] = GetModel().GetShowParam(i);
  return meal;
}

}  // namespace brothwick
