/*
 * Brings a finished investment plan to its close in one of two forms, both with the plan in an
 * EndWork. A main shop that grows goes through a map move, which calls Investing::Finish beneath
 * its tiles. Other results get a celebration: the message is written at init, the first step
 * pushes the notice and hands Finish to EventDriver, and later steps play the scene until it is
 * over. GetResult picks the form, the words and the picture.
 */
#include "game/screens/world/InvestEnd.h"

#include <functional>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Balloon.h"
#include "game/data/BaseDataExt.h"
#include "game/data/ClerkModel.h"
#include "game/data/Customer.h"
#include "game/data/EventIds.h"
#include "game/data/Invest.h"
#include "game/data/Region.h"
#include "game/data/Talk.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/ShopMap.h"
#include "game/player/Investing.h"
#include "game/records/AppData.h"
#include "game/screens/story/Celebration.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/story/EventWindow.h"
#include "game/screens/story/FindNotice.h"
#include "game/screens/story/MaterialArrival.h"
#include "game/screens/story/Reward.h"
#include "game/screens/story/TalkWindow.h"
#include "game/screens/world/MapMove.h"

namespace brothwick {
namespace {

using data::Invest;

struct EndWork : CelebrationWork {
  Ptr<Invest> plan;
};

// script_[1] counts in customerList_ only while GetResult is SCR_CUSTOMER; for SCR_CLERK the same
// slot counts in clerkList_. Ask for the result first, as nothing is checked here.
const data::Customer& GetGuest(const Invest& plan) {
  return *DataTables::GetInstance().customerList_[plan.script_[1]];
}
const data::ClerkModel& GetClerk(const Invest& plan) {
  return *DataTables::GetInstance().clerkList_[plan.script_[1]];
}

Ref<SubForm> MakeClosingTalk(const Invest& plan) {
  switch (plan.GetResult()) {
    case Invest::SCR_CUSTOMER:
      return MakeTalkForm(plan.endTalk_, data::Talk::TYPE_CUSTOMER, plan.script_[1]);
    case Invest::SCR_CLERK:
      return MakeTalkForm(plan.endTalk_, data::Talk::TYPE_CLERK, plan.script_[1]);
    default: return MakeTalkForm(plan.endTalk_, data::Talk::TYPE_INVEST, plan.id_);
  }
}

// The main shop grows on the map.
void ProGrowth(SubForm& form) {
  const Ptr<Invest> plan = form.GetWork<EndWork>().plan;
  if (form.loopCounter_ == 1) return form.Push(CreatePlanFinished(*plan));
  // The lambda holds its own copy of the pointer: it is called once the tiles are down, when this
  // function has long returned and its local is gone.
  form.Push(MakeMapMove({.map = ShopMap::MODE_MAIN,
                         .startEvent = data::EV_EXPANSION_START,
                         .banner = RESWINDOW_SEB_ENLARGING,
                         .change = [plan] { return Investing::Finish(*plan); }}));
  form.Pop();
}

const ScreenOps kGrowth{.type = TYPE_INVEST_END, .pro = ProGrowth};

// Everything else comes into a happy scene.

String GetMessage(const Invest& plan) {
  if (plan.GetResult() == Invest::SCR_CUSTOMER) {
    return Language::LT(u"<co=25,25,255><0></co>が<br>来店するようになりました",
                        GetGuest(plan).name_);
  }
  if (plan.GetResult() == Invest::SCR_CLERK) {
    return Language::LT(u"<co=25,25,255><0></co>を<br>雇用可能になりました", GetClerk(plan).name_);
  }
  // Guests and clerks have returned by now, and a growing shop has its own form, so what is left
  // must have goods for the star.
  const Get goods = *Investing::GetGoods(plan);
  if (goods.type != Get::TYPE_MAP_CHIP) return SayArrival(goods);
  const String name = DataTables::GetInstance().GetGoods(goods.type, goods.index)->GetName();
  return Language::LT(
      u"<co=255,25,25>施設</co><br><co=25,25,255><0></co>が<br>建築可能になりました", name);
}

void InitResult(SubForm& form) {
  EndWork& work = form.GetWork<EndWork>();
  form.SetEvent(EVENT_HAPPY);
  work.message = GetMessage(*work.plan);
}

// The player hears of it before he sees it.
void Announce(SubForm& form, Invest& plan) {
  form.Push(CreatePlanFinished(plan));
  EventDriver::Tell([&] { Investing::Finish(plan); });
  if (!plan.endTalk_.empty()) form.Push(MakeClosingTalk(plan));
  form.GoTo(CELEBRATION_ARRIVE);
}

void ProResult(SubForm& form) {
  if (form.loopCounter_ == 1) return Announce(form, *form.GetWork<EndWork>().plan);
  if (ProCelebration(form)) form.Pop();
}

// Comes in from the left, steps back into the row of friends and says something.
void DrawNewcomer(SubForm& form, Graphics& g, StringView words,
                  const std::function<void(int x, int y, int direction)>& draw) {
  // The values are offsets from the head of a guest's walking sprites and can't be renumbered
  // freely: with a head of 40, 41 walks right and 42 faces front.
  enum Direction : int { kRight = 1, kFront = 2 };
  constexpr int kWalk = 15, kMiddle = 111, kNear = 107, kFar = 96;
  const int frame = form.stepFrame_;
  if (form.processStep_ == CELEBRATION_TELL) {
    draw(kMiddle, kFar, kFront);
    Lib::SetGraphicsColor(g, 0x1919FF);
    return data::Balloon::DrawFukidashi(g, words, kMiddle, 64);
  }
  // The walk starts at x 0, left of the picture, and the clip hides the newcomer up to 21.
  g.SetClip(21, 33, 180, 80);
  // Two moves of 15 frames follow each other: x from 0 to 111, then y from 107 to 96. At frame 20
  // the second is at its frame 5; during the walk it gets -15 to -1 and counts on Easing to keep
  // the start value.
  draw(Graph::Easing(0, kMiddle, kWalk, frame, 0),
       Graph::Easing(kNear, kFar, kWalk, frame - kWalk, 0), frame < kWalk ? kRight : kFront);
  g.ClearClip();
}

void DrawGuest(SubForm& form, Graphics& g, const data::Customer& guest) {
  guest.GetRegion().Draw(g, 79, 46, data::Region::Back::Filled);
  DrawNewcomer(form, g, u"たのしみ!", [&](int x, int y, int direction) {
    const int seb = guest.GetWalkSebHead() + direction;
    const int frames = AppData::GetInstance().resBody_->GetSeb(seb).GetMaxFrame();
    guest.Draw(g, x, y, {.seb = seb, .frame = form.loopCounter_ % frames});
  });
}

void DrawClerk(SubForm& form, Graphics& g, const data::ClerkModel& clerk) {
  constexpr int kWidth = 53;
  // Half of 53 is 26 in whole numbers, so the frame starts at 85 and has the clerk's 111 in its
  // middle.
  Lib::DrawWide(g, 111 - kWidth / 2, 48, RESWINDOW_SEB_REWARD_FRAME, kWidth);
  DrawNewcomer(form, g, u"がんばります!", [&](int x, int y, int direction) {
    clerk.Draw(g, x, y, direction, form.loopCounter_);
  });
}

void DrawResult(SubForm& form, Graphics& g) {
  const Invest& plan = *form.GetWork<EndWork>().plan;
  DrawEventScene(form, g);
  if (const auto goods = Investing::GetGoods(plan)) {
    DrawReward(g, *goods, form.loopCounter_);
  } else if (plan.GetResult() == Invest::SCR_CUSTOMER) {
    DrawGuest(form, g, GetGuest(plan));
  } else {
    // Only a clerk is left, since MakeInvestEnd never gives SCR_MAIN_SHOP this screen. A new
    // result without goods needs its own branch, or its script_[1] would be read as a clerk.
    DrawClerk(form, g, GetClerk(plan));
  }
  DrawCelebration(form, g);
}

const ScreenOps kResult{
    .type = TYPE_INVEST_END, .init = InitResult, .pro = ProResult, .draw = DrawResult};

}  // namespace

Ref<SubForm> MakeInvestEnd(Invest& plan) {
  const bool isGrowth = plan.GetResult() == Invest::SCR_MAIN_SHOP;
  Ref<SubForm> form = MakeRef<SubForm>(isGrowth ? kGrowth : kResult);
  // Has to be set before the form runs: InitResult and ProGrowth use the plan without a check for
  // null.
  form->GetWork<EndWork>().plan = &plan;
  return form;
}

}  // namespace brothwick
