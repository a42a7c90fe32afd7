#pragma once

#include <optional>

#include "game/data/BaseData.h"
#include "game/data/DelayEvent.h"
#include "game/data/Get.h"
#include "runtime/compat/Ref.h"

namespace brothwick::data {

struct GameProgress;

// An event of the story. It starts by itself when all its conditions are met, or when the game
// calls for it, and then works off its script: talks, news, rewards, things that open.
class FixEvent : public SavedData<FixEvent> {
 public:
  // A line of a script: its kind and its values.
  using Script = Array<Array<int>>;

  enum TermKind : int {
    TERM_MOVE_EVENT,
    TERM_YEAR,
    TERM_MONTH,
    TERM_HOUR,
    TERM_MIN,
    TERM_MONEY,
    TERM_POINT,
    TERM_MEDAL,
    TERM_REVIEW_CLEAR_NUM,
    TERM_REVIEW_CLEAR,
    TERM_REVIEW_ALL_CLEAR,
    TERM_RALLY_CLEAR_NUM,
    TERM_RALLY_CLEAR,
    TERM_RALLY_ALL_CLEAR,
    TERM_CREATE_NOODLES_NUM,
    TERM_CREATE_SOUP_NUM,
    TERM_CREATE_RAMEN,
    TERM_GUEST_NUM,
    TERM_CONTEST_CLEAR,
    TERM_CONTEST_CLEAR_NUM,
    TERM_CONTEST_ALL_CLEAR,
    TERM_MANAGE_RANK,
    TERM_REGULAR
  };
  enum ActionKind : int {
    EVENT_TYPE_TALK,
    EVENT_TYPE_DELAY,
    EVENT_TYPE_NEWS,
    EVENT_TYPE_EV_MSG,
    EVENT_TYPE_TUTORIAL,
    EVENT_TYPE_REVIEW_OPEN,
    EVENT_TYPE_RALLY_OPEN,
    EVENT_TYPE_FIND_RALLY,
    EVENT_TYPE_FIND_REVIEW,
    EVENT_TYPE_FIND_REGION,
    EVENT_TYPE_FIND_INVEST,
    EVENT_TYPE_GET_MONEY,
    EVENT_TYPE_GET_POINT,
    EVENT_TYPE_GET_MEDAL,
    EVENT_TYPE_GET_ITEM,
    EVENT_TYPE_MAP_CHANGE,
    EVENT_TYPE_GET_MAP_CHIP,
    EVENT_TYPE_GET_STORE_EQUIP,
    EVENT_TYPE_GET_SOUP,
    EVENT_TYPE_GET_NOODLES,
    EVENT_TYPE_GET_TOPPING,
    EVENT_TYPE_GET_STORE_DATA,
    EVENT_TYPE_OPEN_FOOD_SHOP,
    EVENT_TYPE_OPEN_STRENGTH,
    EVENT_TYPE_OPEN_ITEM_SHOP,
    EVENT_TYPE_OPEN_ANALYSIS,
    EVENT_TYPE_RIVAL_ENABLE,
    EVENT_TYPE_ARRIVAL_NOODLES,
    EVENT_TYPE_ARRIVAL_SOUP,
    EVENT_TYPE_ARRIVAL_TOPPING,
    EVENT_TYPE_OPEN_HOMEMADE,
    EVENT_TYPE_ARRIVAL_INSTANT_NOODLES,
    EVENT_TYPE_ARRIVAL_INSTANT_SOUP,
    EVENT_TYPE_ARRIVALITEM,
    EVENT_TYPE_BOWL_GET,
    EVENT_APPEAR_RIVAL,
    EVENT_TYPE_ADD_MASTER,  // not used
    EVENT_TYPE_ECONOMY_OK
  };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override { exeNum_ = 0; }

  bool CheckEvent() const { return exeNum_ > 0; }  // has run

  // Whether all conditions of a script are met. Without any it never is.
  static bool Term(const Script& script, const GameProgress& game);
  // What is missing until it starts by itself, also for the events that must have run before.
  Vector<Ptr<const Array<int>>> FindUnmet(const GameProgress& game) const;

  // Begins the event, if it may run and, when it starts by itself, its conditions are met.
  std::optional<DelayEvent> ExeAutoEvent(const GameProgress& game);
  std::optional<DelayEvent> StartEvent(int charType = Talk::TALK_DEFAULT, int charIndex = 0,
                                       StringView replacement = u"");

  static std::optional<Get> GetReward(const Array<int>& action);  // what it hands over, if anything
  Vector<Get> GetRewards() const;                                 // of the whole script

  Lib::Flag oneLimit_ = Lib::YES;  // runs only once
  Script termScript_;
  Script moveScript_;

  int exeNum_ = 0;  // how often it has begun

  template <class Archive>
  void Fields(Archive& ar) {
    ar(exeNum_);
  }

 private:
  bool IsTellerThere(const GameProgress& game) const;
};

}  // namespace brothwick::data
