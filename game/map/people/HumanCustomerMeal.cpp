/*
 * Plays a customer's meal at the counter, from sitting down to leaving. DoEatOrder runs one step
 * per call, and the steps choose their successor through meal.step. Waiting ends when the ticket's
 * state says that the bowl has come; eating then leads to a judgement, experience for his kind and
 * perhaps a level, except in an enemy store, where he just leaves. Several steps count with the
 * same meal.frame, so whoever hands over must leave it at 0. Poses go through Show and Play, which
 * set the picture and frame that are drawn.
 */
#include <algorithm>

#include "framework/render/Graph.h"
#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/Popups.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/map/ShopChain.h"
#include "game/map/ShopLack.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/MealRating.h"
#include "game/map/people/People.h"

namespace brothwick {
namespace {

using Hop = StoreInfo::Chair::Hop;

constexpr int kPause = 21;  // ticks in which he shows what he thinks

// What he does until his bowl comes.
struct IdleMotion {
  // Both are the first of four pictures, one for each direction; Show adds the direction.
  int seb, headSeb;  // in the second one he turns his head
  int leastLoops, mostLoops;
};
constexpr std::array<IdleMotion, 3> kIdleMotions = {{
    {RESBODY_SEB_SIT_UP, RESBODY_SEB_SIT_HEAD_UP, 60, 100},
    {RESBODY_SEB_SIT_FIDGET_UP, RESBODY_SEB_SIT_FIDGET_HEAD_UP, 5, 10},
    {RESBODY_SEB_SIT_LOOK_UP, RESBODY_SEB_SIT_LOOK_UP, 1, 5},
}};
// Weights in the order of kIdleMotions. The drawn index goes straight into that table, so both
// must have the same length.
constexpr std::array kIdleChances = {80, 5, 15};
// Frames of a turning head: to one side, back, to the other side and back.
constexpr std::array headFrameTable_ = {0, 1, 0, 2, 0};

int GetFrames(int seb) { return ResourcePacks::GetInstance().resBody_->GetSeb(seb).GetMaxFrame(); }

// At night nobody waits for a clerk who sleeps.
bool Works(const StoreInfo& store, HumanClerk::Category category) {
  const bool isNight = People::GetInstance().GetMoment().isNight;
  // By day a sleeping clerk still counts; only at night does sleep rule him out.
  return std::ranges::any_of(store.clerk_.Span(), [&](const Ptr<HumanClerk>& clerk) {
    return clerk->mainCategory_ == category && !(isNight && clerk->IsSleeping());
  });
}

// Somebody else still has the ticket, and the shop can cook and serve the bowl.
bool WillBeServed(const StoreInfo& store, const Ref<RamenTicket>& ticket) {
  const bool isCooked = ticket->state_ >= RamenTicket::STATE_COMPLETE;
  // The customer holds one reference himself, so a second one means that the order is still in
  // somebody's hands. The ticket must come in by reference, since a copy would count too. Once the
  // bowl is cooked, cooks and equipment no longer matter.
  return ticket.use_count() > 1 && Works(store, HumanClerk::MAIN_CATEGORY_SERVICE) &&
         (isCooked || (Works(store, HumanClerk::MAIN_CATEGORY_COOKING) && !FindEquipLack(store)));
}

}  // namespace

// These values serve as offsets and indexes later: dir chooses the picture, and idleType is looked
// up in kIdleMotions.
bool HumanCustomer::EatOrder::IsSound() const {
  return IsDir(dir) && idleType >= 0 && idleType < std::ssize(kIdleMotions) && idleCount >= 0;
}

HumanBase::Verdict HumanCustomer::DoEatOrder(EatOrder& meal) {
  const Ptr<StoreInfo> store = GetVisitStore();
  // The steps use the store and the ticket without checking again, so this test has to come first
  // on every call.
  if (!store || !ticket_ || !meal.IsSound()) return GiveUp(GaveUp::ShopClosed);
  // Show adds dir_ to each picture, so it must be set before any step runs.
  dir_ = meal.dir;
  switch (meal.step) {
    case EatOrder::SIT_DOWN: return SitDown(meal, *store);
    case EatOrder::ORDER: return Order(meal, *store);
    case EatOrder::WAIT: return WaitForBowl(meal, *store);
    case EatOrder::START: return StartEating(meal);
    case EatOrder::EAT: return Eat(meal, *store);
    case EatOrder::PLEASED: return BePleased(meal);
    case EatOrder::DELIGHTED: return BeDelighted(meal);
    case EatOrder::RATE: return ShowRating(meal);
    case EatOrder::EXPERIENCE: return GainExperience(meal, *store);
    case EatOrder::LEVEL_UP: return LevelUp(meal);
    case EatOrder::FULL: return BeFull(meal, *store);
    default: return LeaveSeat(meal, *store);
  }
}

HumanBase::Verdict HumanCustomer::SitDown(EatOrder& meal, StoreInfo& store) {
  const Ptr<StoreInfo::Chair> chair = store.GetMyChair(id_);
  if (!chair) return GiveUp(GaveUp::SeatLost);
  const auto hop = chair->Process();
  // While the chair lifts him he keeps his former picture, and he is shown seated once the rise is
  // over.
  if (hop != Hop::Rising) Show(RESBODY_SEB_SIT_UP, 0);
  if (hop == Hop::Done) {
    meal.step = EatOrder::ORDER;
  } else {
    drawAdd_ = chair->add_;
  }
  return Verdict::EndTick;
}

// A clerk may have taken the ticket already, when he came in.
HumanBase::Verdict HumanCustomer::Order(EatOrder& meal, StoreInfo& store) {
  Show(RESBODY_SEB_SIT_ORDER_UP, meal.frame);
  // Show has just put the full number, direction included, into overwriteSeb_. The step ends when
  // the frame wraps round to 0, which also leaves the counter clean.
  meal.frame = (meal.frame + 1) % GetFrames(overwriteSeb_);
  if (meal.frame != 0) return Verdict::EndTick;
  ticket_->state_ = RamenTicket::STATE_ORDER_WAIT;
  const bool isTaken = std::ranges::any_of(store.clerk_.Span(), [&](const Ptr<HumanClerk>& clerk) {
    return clerk->order_.Contains(ticket_);
  });
  // Entering a ticket that a clerk already holds would order the same bowl twice.
  if (!isTaken) store.order_.AddElement(ticket_);
  showTicket_ = true;
  meal.step = EatOrder::WAIT;
  return Verdict::EndTick;
}

// Whenever his motion begins anew he makes sure that his bowl can still come.
HumanBase::Verdict HumanCustomer::WaitForBowl(EatOrder& meal, const StoreInfo& store) {
  PassTime(meal);
  // The bowl is looked for before the staff. If it has come, it no longer matters who is still
  // working.
  if (ticket_->state_ == RamenTicket::STATE_EAT_CUSTOMER) {
    GreetBowl();
    // Play counts on from frame_, so the next motion must find it at 0.
    frame_ = 0;
    meal.step = EatOrder::START;
  } else if (meal.idleFrame == 0 && !WillBeServed(store, ticket_)) {
    return GiveUp(GaveUp::NobodyServes);
  }
  return Verdict::EndTick;
}

void HumanCustomer::PassTime(EatOrder& meal) {
  if (meal.idle == EatOrder::CHOOSE) meal.idleType = *Lib::RandomChoice(kIdleChances);
  const IdleMotion& motion = kIdleMotions.at(meal.idleType);
  switch (meal.idle) {
    case EatOrder::CHOOSE:
      meal.idle = Lib::Random(101) < 95 ? EatOrder::MOTION : EatOrder::TURN_HEAD;
      // idleCount has two uses: it counts loops down during a motion and ticks up during a turn of
      // the head. Both ways into the turn leave it at 0.
      meal.idleCount =
          meal.idle == EatOrder::MOTION ? Lib::GetRand(motion.leastLoops, motion.mostLoops) : 0;
      break;
    case EatOrder::MOTION:
      meal.idleFrame = (meal.idleFrame + 1) % GetFrames(motion.seb);
      // A loop is counted only when the frame is back at 0, so a motion is not cut off in the
      // middle.
      if (meal.idleFrame != 0 || --meal.idleCount > 0) break;
      meal.idle = Lib::Random(101) < 10 ? EatOrder::TURN_HEAD : EatOrder::CHOOSE;
      break;
    default: {
      // Each entry lasts five ticks, the first only four because the count starts at 1. Counts 5
      // to 9 show frame 1, 15 to 19 show frame 2, and at 25 the turn is over.
      const int turn = ++meal.idleCount / 5;
      const bool isOver = turn >= std::ssize(headFrameTable_);
      meal.idleFrame = isOver ? 0 : headFrameTable_[turn];
      if (isOver) meal.idle = EatOrder::CHOOSE;
    }
  }
  // This comes after the switch, so a change of mind shows in the same tick.
  Show(meal.idle == EatOrder::TURN_HEAD ? motion.headSeb : motion.seb, meal.idleFrame);
}

void HumanCustomer::GreetBowl() {
  using namespace data;
  if (Lib::Random(101) < 70) {
    SetFukidashi({ID_GOKURI, ID_TANOSIMI, ID_KITAKITA, ID_OISISOU, ID_ITADAKIMASU, ID_SA_TABERUZO,
                  ID_ATITI, ID_YATTO_KITA, ID_JURURI},
                 20);
  }
  const int rank = RamenRecipe::GetParamRank(ticket_->param_[PARAM_CHARISMA]);
  // Rank 1 gives 0 and thus never an aura. Rank 5 gives 5 * 4 / 2 / 2 = 5, and rank 10 gives 22.
  if (Lib::Random(101) < rank * (rank - 1) / 2 / 2) SetAura(aura_ + 1);
}

HumanBase::Verdict HumanCustomer::StartEating(EatOrder& meal) {
  if (!Play(RESBODY_SEB_SIT_RAMEN_START_UP)) return Verdict::EndTick;
  meal.frame = 0;
  meal.step = EatOrder::EAT;
  return Verdict::RunOn;
}

// He swallows before he stops, whether the bowl is empty or he has sat over it for too long.
HumanBase::Verdict HumanCustomer::Eat(EatOrder& meal, StoreInfo& store) {
  constexpr int kHalfTime = 200, kTimeMax = 400;
  // He picks a way of eating at the start of a mouthful and keeps it until he has swallowed.
  if (frame_ == 0) meal.variant = Lib::Random(2);
  const bool hasSwallowed =
      Play(meal.variant == 0 ? RESBODY_SEB_SIT_RAMEN_EAT_UP : RESBODY_SEB_SIT_RAMEN_FU_FU_EAT_UP);
  const int volume = ticket_->GetEatVolume();
  const int speed = GetParam(data::PARAM_EAT_SPEED);
  // A speed of 10 with an effect of 25 gives 12, as the fraction is dropped. A fever makes that
  // 48.
  const int bite =
      speed + speed * store.GetStorePartsEffect(data::StoreParts::EFFECT_TYPE_EAT_SPEED) / 100;
  meal.eaten += store.IsFever() ? bite * 4 : bite;
  meal.frame++;
  meal.percent = Lib::GetRatio(meal.eaten, volume);
  // The test for equality lets him complain at most once, at tick 200.
  if (meal.frame == kHalfTime && meal.percent < 50 && !isReviewer_) {
    SetFukidashi({data::ID_OOI_NAXA, data::ID_ONAKA_KURUSII, data::ID_VOLUME_OOI}, 20);
  }
  // The bowl counts as empty only when he has eaten more than its volume; an equal amount costs
  // another tick.
  const bool isOver = meal.eaten > volume || meal.frame > kTimeMax;
  // Waiting for the swallow also leaves frame_ at 0, where the next motion has to begin.
  if (!isOver || !hasSwallowed) return Verdict::EndTick;

  meal.frame = 0;
  exerciseEffect_ = 0;
  Digest(volume / 100, meal.percent, store);
  if (store.IsEnemyStore()) {
    meal.step = EatOrder::LEAVE;
  } else {
    Judge(meal, store);
  }
  return Verdict::RunOn;
}

void HumanCustomer::Digest(int volume, int percent, const StoreInfo& store) {
  const int filling = store.GetStorePartsEffect(data::StoreParts::EFFECT_TYPE_SATIETY);
  // With a volume of 30, a filling effect of 20 and half the bowl eaten, he gains (6 + 30) * 50 /
  // 100 = 18.
  satietyLevel_ += (filling * volume / 100 + volume) * percent / 100;
  satietyLevel_ = std::min(satietyLevel_, GetSatietyLevelMax());
}

HumanBase::Verdict HumanCustomer::BePleased(EatOrder& meal) {
  if (!Play(RESBODY_SEB_SIT_SOUP_DRINK_UP)) return Verdict::EndTick;
  // Even a perfect bowl delights only one guest in four.
  const bool isDelighted = meal.rating >= MealRating::kPerfect && Lib::Random(4) == 0;
  meal.step = isDelighted ? EatOrder::DELIGHTED : EatOrder::RATE;
  return Verdict::RunOn;
}

HumanBase::Verdict HumanCustomer::BeDelighted(EatOrder& meal) {
  // DrawBody recognises this pose and adds the sign of rapture above him.
  Show(RESBODY_SEB_SIT_UMASUGI_UP, 0);
  if (++meal.frame < kPause) return Verdict::EndTick;
  meal.frame = 0;
  meal.step = EatOrder::RATE;
  return Verdict::EndTick;
}

HumanBase::Verdict HumanCustomer::ShowRating(EatOrder& meal) {
  ShowContent(meal.rating);
  // While a feeling is shown the count stands still, because DrawOpt hides the rating then. So the
  // rating still gets its full time.
  if (feelingIcon_ != -1 || ++meal.frame < kPause) return Verdict::EndTick;
  if (isReviewer_) ShopChain::GetInstance().review_.AddReviewPoint(meal.rating);
  meal.frame = 0;
  meal.step = EatOrder::EXPERIENCE;
  return Verdict::EndTick;
}

// His judgement becomes experience of his kind, little by little. A new level interrupts that.
HumanBase::Verdict HumanCustomer::GainExperience(EatOrder& meal, StoreInfo& store) {
  ShowContent(meal.rating);
  if (!isReviewer_) {
    // Each tick gets the difference between two eased totals. Totals of 0, 3 and 7 give shares of
    // 3 and 4, so rounding loses nothing along the way.
    const auto total = [&](int tick) { return Graph::Easing(0, meal.rating, kPause - 1, tick, 0); };
    meal.frame++;
    const int gain = total(meal.frame) - total(meal.frame - 1);
    meal.given += gain;
    if (gain > 0 && GetModel().AddExp(gain, Company::GetInstance().GetMode()) > 0) {
      // LevelUp counts with effect and leaves frame alone. When it returns here, the shares go on
      // where they stopped and none is given twice.
      meal.effect = 0;
      meal.step = EatOrder::LEVEL_UP;
      return Verdict::RunOn;
    }
    if (meal.frame < kPause) return Verdict::EndTick;
  }
  store.AddStoreParam(STORE_PARAM_POPULAR,
                      MealRating::GetPopularity(meal.rating, ticket_->param_[PARAM_DEPTH]));
  meal.frame = 0;
  // Digest caps the level at the maximum, so reaching it is enough. Reviewers skip this as they
  // skip experience.
  const bool isFull = !isReviewer_ && satietyLevel_ >= GetSatietyLevelMax();
  meal.step = isFull ? EatOrder::FULL : EatOrder::LEAVE;
  return Verdict::EndTick;
}

HumanBase::Verdict HumanCustomer::LevelUp(EatOrder& meal) {
  ShowContent(meal.rating);
  const Seb& sign = Lib::GetSeb(RESGAME_SEB_LVUP);
  meal.effect = (meal.effect + 1) % sign.GetMaxFrame();
  if (meal.effect != 0) return Verdict::EndTick;
  // AddExp has already raised his kind, so the model now gives the new values. The old ones have
  // to come from the meal.
  Popups::LvupPopup popup{.customer = modelIndex_, .before = meal.before};
  for (int i = 0; i < data::CUSTOMER_PARAM_END; i++) popup.after[i] = GetModel().GetShowParam(i);
  Popups::GetInstance().AddLvupPopup(popup);
  // The same constant is drawn beside the icon in DrawLevelUp, so sign and gain agree.
  Company::GetInstance().AddResearchPoint(LV_UP_GET_POINT);
  meal.step = EatOrder::EXPERIENCE;
  return Verdict::RunOn;
}

HumanBase::Verdict HumanCustomer::BeFull(EatOrder& meal, const StoreInfo& store) {
  Show(RESBODY_SEB_SIT_SOUP_DRINK_UP, 0);
  Company& company = Company::GetInstance();
  // The lesson and the balloon belong to the first tick only, so this step relies on a frame of 0
  // when it begins.
  if (meal.frame == 0) {
    if (!store.IsMainShop()) company.Teach(data::EV_SATIETY_GUEST);
    SetFukidashi({data::ID_ONAKA_IPPAI, data::ID_HU_TABETA_TABETA, data::ID_MANPUKU}, 20);
  }
  if (++meal.frame < kPause) return Verdict::EndTick;
  company.AddResearchPoint(1);
  meal.step = EatOrder::LEAVE;
  return Verdict::EndTick;
}

// His bowl stays on the counter, and the clerks call after him.
HumanBase::Verdict HumanCustomer::LeaveSeat(const EatOrder& meal, StoreInfo& store) {
  Show(RESBODY_SEB_SIT_SOUP_DRINK_UP, 0);
  // He stays seated until his feeling and his words are gone, and only then does the chair start
  // to move.
  if (feelingIcon_ != -1 || IsTalking()) return Verdict::EndTick;
  const Ptr<StoreInfo::Chair> chair = store.GetMyChair(id_);
  if (!chair) return GiveUp(GaveUp::SeatLost);
  if (chair->emptyBowl_) {
    chair->emptyBowl_->ratio = meal.percent;
    chair->emptyBowl_->soup = ticket_->GetSoupFeatureIndex();
  }
  // The same call that seated him now brings him down, one part per tick. The bowl's values above
  // are written again meanwhile, without harm.
  const auto hop = chair->Process();
  drawAdd_ = chair->add_;
  Show(RESBODY_SEB_SIT_UP, 0);
  // After the rise the seated picture is dropped, and -1 lets DrawBody use the walking one.
  if (hop != Hop::Rising) overwriteSeb_ = -1;
  if (hop != Hop::Done) return Verdict::EndTick;
  for (const Ptr<HumanClerk>& clerk : store.clerk_) {
    if (clerk->IsSleeping() || clerk->IsTalking()) continue;
    clerk->SetFukidashi(
        {data::ID_ARIGATOU_GOZAIMASITA, data::ID_MATADOUZO, data::ID_MATA_ONEGAISIMASU}, 10);
  }
  AddCommand(GoHome{});
  return Verdict::Done;
}

// Callers pass the picture for the first direction. Adding dir_ before the call would count it
// twice.
void HumanCustomer::Show(int seb, int frame) {
  overwriteSeb_ = seb + dir_;
  frame_ = frame;
}

// Advances one frame and is true when the motion has come round. With 8 frames, starting at 0, the
// eighth call returns true.
bool HumanCustomer::Play(int seb) {
  Show(seb, (frame_ + 1) % GetFrames(seb + dir_));
  return frame_ == 0;
}

// With an empty bowl and raised arms, if it was delicious.
void HumanCustomer::ShowContent(int rating) {
  // The last frame is the empty bowl with raised arms, and frame 0 the plain pose. GetFrames wants
  // the direction included, while Show adds it itself.
  const int last = GetFrames(RESBODY_SEB_SIT_SOUP_DRINK_UP + dir_) - 1;
  Show(RESBODY_SEB_SIT_SOUP_DRINK_UP, rating >= MealRating::kDelicious ? last : 0);
}

}  // namespace brothwick
