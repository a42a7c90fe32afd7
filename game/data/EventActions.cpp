/*
 * Works off the scripts of events. ExeEvent goes through the lines of a run from where the last
 * call stopped; Act carries out one line and gives the screen it shows, if any. A screen or a
 * delay ends the call, while other lines follow each other at once. The company, the map and the
 * screens are reached through EventStage, and the place in the script is kept in the DelayEvent.
 */
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/EvMessage.h"
#include "game/data/EventStage.h"
#include "game/data/FixEvent.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"

namespace brothwick::data {
namespace {

using Screen = ScreenFactory::Screen;

// What an action hands over, if it is one of those.
std::optional<Get> GetReward(const Array<int>& action) {
  // FixEvent::GetReward lists the same kinds without handing anything over. A kind changed here
  // has to change there too, or the rewards it lists differ from those given.
  const auto pieces = [&](Get::Type type) { return Get{type, action[1], action[2]}; };
  switch (action[0]) {
    case FixEvent::EVENT_TYPE_GET_MONEY: return Get{.type = Get::TYPE_MONEY, .num = action[1]};
    case FixEvent::EVENT_TYPE_GET_POINT: return Get{.type = Get::TYPE_POINT, .num = action[1]};
    case FixEvent::EVENT_TYPE_GET_MEDAL: return Get{.type = Get::TYPE_MEDAL, .num = action[1]};
    case FixEvent::EVENT_TYPE_GET_ITEM: return pieces(Get::TYPE_ITEM);
    case FixEvent::EVENT_TYPE_GET_MAP_CHIP: return pieces(Get::TYPE_MAP_CHIP);
    case FixEvent::EVENT_TYPE_GET_STORE_EQUIP: return pieces(Get::TYPE_STORE_EQUIP);
    case FixEvent::EVENT_TYPE_GET_SOUP: return pieces(Get::TYPE_SOUP);
    case FixEvent::EVENT_TYPE_GET_NOODLES: return pieces(Get::TYPE_NOODLES);
    case FixEvent::EVENT_TYPE_GET_TOPPING: return pieces(Get::TYPE_TOPPING);
    case FixEvent::EVENT_TYPE_GET_STORE_DATA:
      // The number may be left out; then, or when it is below 1, it counts as one.
      return Get{Get::TYPE_STORE, action[1], action.Length() > 2 ? std::max(action[2], 1) : 1};
    case FixEvent::EVENT_TYPE_ARRIVALITEM: return Get{Get::TYPE_ARRIVAL_OF_GOODS, action[1]};
    case FixEvent::EVENT_TYPE_BOWL_GET: return Get{Get::TYPE_BOWL, action[1]};
    default: return {};
  }
}

// What an action opens without a word.
std::optional<EventFlag> GetOpened(const Array<int>& action) {
  switch (action[0]) {
    case FixEvent::EVENT_TYPE_OPEN_FOOD_SHOP: return FLAG_OPEN_VORAZUR;
    case FixEvent::EVENT_TYPE_OPEN_STRENGTH: return FLAG_OPEN_STRENGTH;
    case FixEvent::EVENT_TYPE_OPEN_ITEM_SHOP: return FLAG_OPEN_ITEM_SHOP;
    case FixEvent::EVENT_TYPE_OPEN_ANALYSIS: return FLAG_OPEN_ANALYSIS;
    case FixEvent::EVENT_TYPE_RIVAL_ENABLE: return FLAG_APPEAR_RIVAL_STORE;
    case FixEvent::EVENT_TYPE_ECONOMY_OK: return FLAG_OPEN_ECONOMY_OK;
    default: return {};
  }
}

// The stage counts the plan and returns how many of its kind were found earlier, so findCount_ is
// 0 for the first one. The guest is the character that the run was started for.
void FindInvest(Invest& plan, const DelayEvent& run, EventStage& stage) {
  plan.find_ = Lib::YES;
  plan.findCustomerID_ = run.charIndex_;
  plan.findCount_ = stage.FindInvest(plan.GetResult());
  stage.AddPopup(Language::LT(u"<co=25,25,255>投資</co> <0> を発見", plan.name_));
}

// Enters the article in the log with the date and its replacement text, then shows it with the
// same text.
Screen ShowNews(int article, const DelayEvent& run, EventStage& stage) {
  stage.GetTables().newsList_[article]->SaveLog(run.repParam_, stage.GetDate());
  return stage.GetScreens().MakeNews(article, run.repParam_);
}

// Sets the flag at once, not when the player closes the screen.
Screen Open(EventFlag flag, EvMessage::Id message, EventStage& stage) {
  stage.EventFlagOn(flag);
  return stage.GetScreens().MakeEvent(*stage.GetTables().evMessageList_[message], u"");
}

// The lesson is a method of ScreenFactory, given as a pointer so that three kinds of action can
// share these steps.
Screen Teach(EventFlag flag, Screen (ScreenFactory::*lesson)(), EventStage& stage) {
  stage.EventFlagOn(flag);
  return (stage.GetScreens().*lesson)();
}

Screen FindRally(RallyData& rally, EventStage& stage) {
  rally.Find();
  return stage.GetScreens().CreateFindRally(rally);
}

Screen FindReview(Review& review, EventStage& stage) {
  review.find_ = Lib::YES;
  return stage.GetScreens().CreateFindReview(review);
}

Screen FindRegion(Region& region, EventStage& stage) {
  region.find_ = Lib::YES;
  return stage.GetScreens().CreateFindRegion(region);
}

// Gives the screen that the action shows. Without one the script goes on.
Screen Act(const Array<int>& action, const DelayEvent& run, EventStage& stage) {
  const DataTables& tables = stage.GetTables();
  ScreenFactory& screens = stage.GetScreens();
  // Rewards and plain openings are tried first; their kinds have no case in the switch below.
  if (const auto reward = GetReward(action)) return screens.CreateGetEvent(*reward);
  if (const auto flag = GetOpened(action)) {
    stage.EventFlagOn(*flag);
    return nullptr;
  }
  switch (action[0]) {
    case FixEvent::EVENT_TYPE_TALK:
      return screens.MakeTalkForm(action[1], run.charType_, run.charIndex_, run.repParam_);
    case FixEvent::EVENT_TYPE_NEWS: return ShowNews(action[1], run, stage);
    case FixEvent::EVENT_TYPE_EV_MSG:
      return screens.MakeEvent(*tables.evMessageList_[action[1]], run.repParam_);
    case FixEvent::EVENT_TYPE_TUTORIAL:
      return Teach(FLAG_OPEN_CREATE, &ScreenFactory::CreateTutorialRamen, stage);
    case FixEvent::EVENT_TYPE_OPEN_HOMEMADE:
      return Teach(FLAG_OPEN_S_N_CREATE, &ScreenFactory::CreateTutorialFull, stage);
    case FixEvent::EVENT_TYPE_MAP_CHANGE:
      return Teach(FLAG_MAP_CHANGE, &ScreenFactory::CreateFindMuseum, stage);
    case FixEvent::EVENT_TYPE_REVIEW_OPEN:
      return Open(FLAG_REVIEW_OPEN, EvMessage::ID_REVIEW_OPEN, stage);
    case FixEvent::EVENT_TYPE_RALLY_OPEN:
      return Open(FLAG_RALLY_OPEN, EvMessage::ID_RALLY_OPEN, stage);
    case FixEvent::EVENT_TYPE_FIND_RALLY: return FindRally(*tables.rallyList_[action[1]], stage);
    case FixEvent::EVENT_TYPE_FIND_REVIEW: return FindReview(*tables.reviewList_[action[1]], stage);
    case FixEvent::EVENT_TYPE_FIND_REGION: return FindRegion(*tables.regionList_[action[1]], stage);
    case FixEvent::EVENT_TYPE_FIND_INVEST:
      FindInvest(*tables.investmentList_[action[1]], run, stage);
      return nullptr;
    case FixEvent::EVENT_TYPE_ARRIVAL_NOODLES:
      return screens.CreateArrivalMaterial(ScreenFactory::Material::Noodles, {action[1]});
    case FixEvent::EVENT_TYPE_ARRIVAL_SOUP:
      return screens.CreateArrivalMaterial(ScreenFactory::Material::Soup, {action[1]});
    case FixEvent::EVENT_TYPE_ARRIVAL_TOPPING:
      return screens.CreateArrivalMaterial(ScreenFactory::Material::Topping, {action[1]});
    case FixEvent::EVENT_TYPE_ARRIVAL_INSTANT_NOODLES:
      // Only puts it in stock; with no screen the script runs on in the same call.
      tables.instandNoodlesList_[action[1]]->stockFlag_ = Lib::YES;
      return nullptr;
    case FixEvent::EVENT_TYPE_ARRIVAL_INSTANT_SOUP:
      tables.instantSoupList_[action[1]]->stockFlag_ = Lib::YES;
      return nullptr;
    // Without room for the shop there is no screen and the script goes on; the line isn't tried
    // again.
    case FixEvent::EVENT_APPEAR_RIVAL: return stage.AppearRival(*tables.enemyStoreList_[action[1]]);
    default: return nullptr;
  }
}

}  // namespace

ScreenFactory::Screen FixEvent::ExeEvent(DelayEvent& run, Time time, EventStage& stage) {
  // Only passing time shortens a delay. After a delay of 3 the next two such calls wait, and the
  // third goes on with the script.
  if (time == Time::Passes) run.delayFrame_ = std::max(run.delayFrame_ - 1, 0);
  if (run.IsOver() || run.delayFrame_ > 0) return nullptr;
  const Script& script = stage.GetTables().GetEvent(run.eventID_)->moveScript_;
  while (run.exeLine_ < script.Length()) {
    // The line counts as done before it is carried out, so the call after a screen goes on with
    // the next line instead of showing the same one again.
    const Array<int>& action = script[run.exeLine_++];
    if (action[0] == EVENT_TYPE_DELAY) {
      // While time stands a new delay could not run out, so it is skipped. One that has already
      // begun still holds the script.
      if (time == Time::Stands) continue;
      run.delayFrame_ = action[1];
      return nullptr;
    }
    if (const Screen screen = Act(action, run, stage)) return screen;
  }
  // Reached only by a call that runs out of lines. When the last one shows a screen or waits, a
  // further call has to end the run.
  run.active_ = 1;
  return nullptr;
}

}  // namespace brothwick::data
