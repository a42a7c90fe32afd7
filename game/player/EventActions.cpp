#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/EvMessage.h"
#include "game/data/FixEvent.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/Invest.h"
#include "game/data/News.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"

namespace brothwick::data {
namespace {

// What an action hands over, if it is one of those.
std::optional<Get> GetReward(const Array<int>& action) {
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
      return Get{Get::TYPE_STORE, action[1], action.Length() > 2 ? std::max(action[2], 1) : 1};
    case FixEvent::EVENT_TYPE_ARRIVALITEM: return Get{Get::TYPE_ARRIVAL_OF_GOODS, action[1]};
    case FixEvent::EVENT_TYPE_BOWL_GET: return Get{Get::TYPE_BOWL, action[1]};
    default: return {};
  }
}

// What an action opens for good.
std::optional<EventFlag> GetOpened(const Array<int>& action) {
  switch (action[0]) {
    case FixEvent::EVENT_TYPE_TUTORIAL: return FLAG_OPEN_CREATE;
    case FixEvent::EVENT_TYPE_OPEN_HOMEMADE: return FLAG_OPEN_S_N_CREATE;
    case FixEvent::EVENT_TYPE_REVIEW_OPEN: return FLAG_REVIEW_OPEN;
    case FixEvent::EVENT_TYPE_RALLY_OPEN: return FLAG_RALLY_OPEN;
    case FixEvent::EVENT_TYPE_MAP_CHANGE: return FLAG_MAP_CHANGE;
    case FixEvent::EVENT_TYPE_RIVAL_ENABLE: return FLAG_APPEAR_RIVAL_STORE;
    case FixEvent::EVENT_TYPE_OPEN_FOOD_SHOP: return FLAG_OPEN_VORAZUR;
    case FixEvent::EVENT_TYPE_OPEN_STRENGTH: return FLAG_OPEN_STRENGTH;
    case FixEvent::EVENT_TYPE_OPEN_ITEM_SHOP: return FLAG_OPEN_ITEM_SHOP;
    case FixEvent::EVENT_TYPE_OPEN_ANALYSIS: return FLAG_OPEN_ANALYSIS;
    case FixEvent::EVENT_TYPE_ECONOMY_OK: return FLAG_OPEN_ECONOMY_OK;
    default: return {};
  }
}

void FindInvest(Invest& plan, int customer) {
  AppData& game = AppData::GetInstance();
  plan.find_ = Lib::YES;
  plan.findCustomerID_ = customer;
  plan.findCount_ = game.player_->findInvest_[plan.GetResult()]++;
  game.AddPopup(Language::LT(u"<co=25,25,255>投資</co> <0> を発見", plan.name_));
}

StoryScene ShowNews(News& article, StringView arguments) {
  const GameDate& date = AppData::GetInstance().date_;
  article.SaveLog(arguments, {date.year, date.month, date.GetHour()});
  return NewsScene{&article, String(arguments)};
}

StoryScene ShowMessage(int message, StringView arguments = u"") {
  return MessageScene{DataTables::GetInstance().evMessageList_[message], String(arguments)};
}

StoryScene FindRally(RallyData& rally) {
  rally.Find();
  return &rally;
}

template <class Row>
StoryScene Find(Row& row) {
  row.find_ = Lib::YES;
  return &row;
}

// Gives what the action shows. Without that the script goes on.
std::optional<StoryScene> Act(const Array<int>& action, const DelayEvent& run) {
  AppData& game = AppData::GetInstance();
  if (const auto reward = GetReward(action)) return *reward;
  if (const auto flag = GetOpened(action)) game.player_->EventFlagOn(*flag);
  switch (action[0]) {
    case FixEvent::EVENT_TYPE_TALK:
      return TalkScene{game.talkList_[action[1]], run.charType_, run.charIndex_, run.repParam_};
    case FixEvent::EVENT_TYPE_NEWS: return ShowNews(*game.newsList_[action[1]], run.repParam_);
    case FixEvent::EVENT_TYPE_TUTORIAL: return LessonScene::FirstRamen;
    case FixEvent::EVENT_TYPE_OPEN_HOMEMADE: return LessonScene::HomeMade;
    case FixEvent::EVENT_TYPE_MAP_CHANGE: return HallScene{};
    case FixEvent::EVENT_TYPE_EV_MSG: return ShowMessage(action[1], run.repParam_);
    case FixEvent::EVENT_TYPE_REVIEW_OPEN: return ShowMessage(EvMessage::ID_REVIEW_OPEN);
    case FixEvent::EVENT_TYPE_RALLY_OPEN: return ShowMessage(EvMessage::ID_RALLY_OPEN);
    case FixEvent::EVENT_TYPE_FIND_RALLY: return FindRally(*game.rallyList_[action[1]]);
    case FixEvent::EVENT_TYPE_FIND_REVIEW: return Find(*game.reviewList_[action[1]]);
    case FixEvent::EVENT_TYPE_FIND_REGION: return Find(*game.regionList_[action[1]]);
    case FixEvent::EVENT_TYPE_FIND_INVEST:
      FindInvest(*game.investmentList_[action[1]], run.charIndex_);
      return {};
    case FixEvent::EVENT_TYPE_ARRIVAL_NOODLES: return ArrivalScene{Get::TYPE_NOODLES, {action[1]}};
    case FixEvent::EVENT_TYPE_ARRIVAL_SOUP: return ArrivalScene{Get::TYPE_SOUP, {action[1]}};
    case FixEvent::EVENT_TYPE_ARRIVAL_TOPPING: return ArrivalScene{Get::TYPE_TOPPING, {action[1]}};
    case FixEvent::EVENT_TYPE_ARRIVAL_INSTANT_NOODLES:
      game.instandNoodlesList_[action[1]]->stockFlag_ = Lib::YES;
      return {};
    case FixEvent::EVENT_TYPE_ARRIVAL_INSTANT_SOUP:
      game.instantSoupList_[action[1]]->stockFlag_ = Lib::YES;
      return {};
    case FixEvent::EVENT_APPEAR_RIVAL:
      game.player_->sentRival_ = game.enemyStoreList_[action[1]];
      return {};
    default: return {};
  }
}

}  // namespace

Vector<Get> FixEvent::GetRewards() const {
  Vector<Get> rewards;
  for (const Array<int>& action : moveScript_) {
    if (const auto reward = GetReward(action)) rewards.AddElement(*reward);
  }
  return rewards;
}

std::optional<StoryScene> FixEvent::ExeEvent(DelayEvent& run) {
  run.delayFrame_ = std::max(run.delayFrame_ - 1, 0);
  if (run.isOver_ || run.delayFrame_ > 0) return {};
  // A saved event may have left the table since.
  const Ptr<const FixEvent> event = DataTables::GetInstance().GetEvent(run.eventID_);
  while (event && run.exeLine_ < event->moveScript_.Length()) {
    const Array<int>& action = event->moveScript_[run.exeLine_++];
    if (action[0] == EVENT_TYPE_DELAY) {
      run.delayFrame_ = action[1];
      return {};
    }
    auto scene = Act(action, run);
    if (!scene) continue;
    if (auto* const arrival = std::get_if<ArrivalScene>(&*scene)) {  // all that comes together
      while (run.exeLine_ < event->moveScript_.Length() &&
             event->moveScript_[run.exeLine_][0] == action[0]) {
        arrival->rows.AddElement(event->moveScript_[run.exeLine_++][1]);
      }
    }
    return scene;
  }
  run.isOver_ = true;
  return {};
}

}  // namespace brothwick::data
