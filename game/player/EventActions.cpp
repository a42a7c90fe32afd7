/*
 * Runs event scripts line by line. ExeEvent keeps its position in the DelayEvent and hands each
 * action to Act, which changes the player or the tables at once and may give a scene to show. An
 * action without a scene lets the script run on within the same call, while a scene or a delay
 * ends the call. The next call goes on from the line after it.
 */
#include "game/player/EventActions.h"

#include <climits>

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
#include "game/data/ToppingMaterial.h"
#include "game/drawing/Popups.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

using namespace data;

void FindInvest(Invest& plan, int customer) {
  if (plan.find_ == Lib::YES) return;  // another event has told of it
  Player& player = Player::GetInstance();
  plan.find_ = Lib::YES;
  plan.findCustomerID_ = customer;
  // Stores how many plans with the same result were found before this one, then counts it: the
  // first gets 0, the second 1.
  plan.findCount_ = player.findInvest_[plan.GetResult()]++;
  Popups::GetInstance().AddPopup(Language::LT(u"<co=25,25,255>投資</co> <0> を発見", plan.name_));
}

StoryScene ShowNews(News& article, StringView arguments) {
  const GameDate& date = GameDate::GetNow();
  // Logged with the game's date as soon as the scene is made, together with the arguments that
  // fill in the text.
  article.SaveLog(arguments, {date.year, date.month, date.GetHour()});
  return NewsScene{&article, String(arguments)};
}

StoryScene ShowMessage(int message, StringView arguments = u"") {
  return MessageScene{DataTables::GetInstance().evMessageList_[message], String(arguments)};
}

std::optional<StoryScene> FindRally(RallyData& rally) {
  // No scene comes of a rally that is known already, so the script moves straight on to its next
  // action.
  if (rally.IsFound()) return {};  // another event has told of it
  rally.Find();
  return &rally;
}

template <class Row>
StoryScene Find(Row& row) {
  row.find_ = Lib::YES;
  return &row;
}

// Who can hold no more points gets a topping instead: of the plain ones on sale, the one he has
// least of.
Get Exchange(const Get& present) {
  constexpr int kWorth = 50;  // G, of a point
  const Player& player = Player::GetInstance();
  const bool isFull = player.GetResearchPoint() >= player.GetResearchPointMax();
  if (present.type != Get::TYPE_POINT || !isFull) return present;
  const auto& toppings = DataTables::GetInstance().toppingList_;
  const auto count = [](const auto& topping) {
    // INT_MAX sends toppings that are rare or not on sale to the back. Of equal numbers the first
    // in the table is taken.
    return topping->IsOnSale() && topping->rare_ == 0 ? topping->GetNum() : INT_MAX;
  };
  const ToppingMaterial& least = **std::ranges::min_element(toppings, {}, count);
  return {Get::TYPE_TOPPING, least.id_,
          std::max(present.num * kWorth / least.GetShopBuyPrice(), 1)};
}

// Gives what the action shows. Without that the script goes on.
std::optional<StoryScene> Act(const Array<int>& action, const DelayEvent& run, int timesBefore) {
  const DataTables& tables = DataTables::GetInstance();
  Player& player = Player::GetInstance();
  // Rewards are dealt with before anything else, so an action that GetReward knows does not reach
  // the switch.
  if (const auto reward = FixEvent::GetReward(action)) return Exchange(*reward);
  // The flag is set before the scene is made. Some types, such as EVENT_TYPE_OPEN_ITEM_SHOP, do
  // nothing more than this and end in the default below.
  if (const auto flag = GetOpened(action)) player.EventFlagOn(*flag);
  switch (action[0]) {
    case FixEvent::EVENT_TYPE_TALK:
      return TalkScene{tables.talkList_[action[1]], run.charType_, run.charIndex_, run.repParam_,
                       timesBefore};
    case FixEvent::EVENT_TYPE_NEWS: {
      // The articles follow the type and take turns. With three of them and timesBefore 4, 1 + 4 %
      // 3 = 2 picks the second. There must be at least one, or the remainder would divide by zero.
      const int article = action[1 + timesBefore % (action.Length() - 1)];
      return ShowNews(*tables.newsList_[article], run.repParam_);
    }
    case FixEvent::EVENT_TYPE_TUTORIAL: return LessonScene::FromPackets;
    case FixEvent::EVENT_TYPE_OPEN_HOMEMADE: return LessonScene::HomeMade;
    case FixEvent::EVENT_TYPE_MAP_CHANGE: return LaneScene{};
    case FixEvent::EVENT_TYPE_EV_MSG: return ShowMessage(action[1], run.repParam_);
    case FixEvent::EVENT_TYPE_REVIEW_OPEN: return ShowMessage(EvMessage::ID_REVIEW_OPEN);
    case FixEvent::EVENT_TYPE_RALLY_OPEN: return ShowMessage(EvMessage::ID_RALLY_OPEN);
    case FixEvent::EVENT_TYPE_FIND_RALLY: return FindRally(*tables.rallyList_[action[1]]);
    case FixEvent::EVENT_TYPE_FIND_REVIEW: return Find(*tables.reviewList_[action[1]]);
    case FixEvent::EVENT_TYPE_FIND_REGION: return Find(*tables.regionList_[action[1]]);
    case FixEvent::EVENT_TYPE_FIND_INVEST:
      FindInvest(*tables.investmentList_[action[1]], run.charIndex_);
      return {};
    // An arrival starts with its own row; ExeEvent adds those of the lines that follow.
    case FixEvent::EVENT_TYPE_ARRIVAL_NOODLES: return ArrivalScene{Get::TYPE_NOODLES, {action[1]}};
    case FixEvent::EVENT_TYPE_ARRIVAL_SOUP: return ArrivalScene{Get::TYPE_SOUP, {action[1]}};
    case FixEvent::EVENT_TYPE_ARRIVAL_TOPPING: return ArrivalScene{Get::TYPE_TOPPING, {action[1]}};
    case FixEvent::EVENT_TYPE_ARRIVAL_INSTANT_NOODLES:
      tables.instandNoodlesList_[action[1]]->stockFlag_ = Lib::YES;
      return {};
    case FixEvent::EVENT_TYPE_ARRIVAL_INSTANT_SOUP:
      tables.instantSoupList_[action[1]]->stockFlag_ = Lib::YES;
      return {};
    case FixEvent::EVENT_APPEAR_RIVAL:
      // Only noted with the player; the script goes on without a scene.
      player.sentRival_ = tables.enemyStoreList_[action[1]];
      return {};
    default: return {};
  }
}

}  // namespace

// Looks at the type alone and changes nothing, so it can be asked about an action that has not
// run. A new type that opens something needs a case here, from which Act sets the flag.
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

std::optional<StoryScene> ExeEvent(DelayEvent& run) {
  // Counts one tick per call. After a delay of 3 the next two calls still wait and the third goes
  // on. A delay of 0 ends the current call too, and so lasts as long as a delay of 1.
  run.delayFrame_ = std::max(run.delayFrame_ - 1, 0);
  if (run.isOver_ || run.delayFrame_ > 0) return {};
  // A saved event may have left the table since.
  const Ptr<const FixEvent> event = DataTables::GetInstance().GetEvent(run.eventID_);
  while (event && run.exeLine_ < event->moveScript_.Length()) {
    // The line is moved on before the action runs, so a call that ends in a scene or a delay does
    // not repeat it.
    const Array<int>& action = event->moveScript_[run.exeLine_++];
    if (action[0] == FixEvent::EVENT_TYPE_DELAY) {
      run.delayFrame_ = action[1];
      return {};
    }
    // An exeNum_ of 1 gives 0 times before, and so does 0, which keeps the remainder for the news
    // from going negative.
    auto scene = Act(action, run, std::max(event->exeNum_ - 1, 0));
    if (!scene) continue;
    if (auto* const arrival = std::get_if<ArrivalScene>(&*scene)) {  // all that comes together
      // Takes in the lines right behind as long as they are of the same type. Noodles 3, noodles 5
      // and soup 2 make one scene with rows 3 and 5; the soup comes with the next call.
      while (run.exeLine_ < event->moveScript_.Length() &&
             event->moveScript_[run.exeLine_][0] == action[0]) {
        arrival->rows.AddElement(event->moveScript_[run.exeLine_++][1]);
      }
    }
    return scene;
  }
  // Reached when no line is left, or when the event is not in the table. If the last line gives a
  // scene, the run is not over until the call after it.
  run.isOver_ = true;
  return {};
}

}  // namespace brothwick
