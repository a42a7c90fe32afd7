#pragma once

#include <list>

#include "game/company/PlayerBase.h"
#include "game/company/TalkPace.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/DelayEvent.h"
#include "game/data/Get.h"
#include "game/data/Region.h"
#include "game/data/StoryScene.h"
#include "game/drawing/LibFlags.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class Clerk;

namespace data {
class Economy;
class EnemyStoreModel;
class GradeReview;
class ItemData;
}  // namespace data

// What the player's company has and knows, wherever its shops stand: names, money, staff, recipes,
// ranks and what the story has come to. Guests and clerks ask it; ShopChain adds the maps, Player
// the rest.
class Company : public PlayerBase {
 public:
  static Company& GetInstance();  // throws while no game is played

  static constexpr StringView defTeamName = u"ゆげまる軒";
  static constexpr std::array<StringView, 2> defLeaderName = {u"小麦たろう", u"小麦はなこ"};

  // The story. An event begins on the map in the next tick; false for -1, when there is no such
  // event, or when it happens only once and has.
  bool StartEvent(int index, const EventSubject& subject = {});
  static bool CheckEvent(int index);  // has begun before
  // Tells something once, where there is room for it: there will be another occasion.
  void Teach(int lesson, const EventSubject& subject = {});

  void TakeReward(const Get& reward);
  void TakeArrival(const data::ArrivalScene& arrival);  // with a present of each

  // What the last ranks bring: points to buy bonuses with, and room for more research points.
  struct RankUp {
    int rankPoints, researchPoints;
  };
  RankUp GetRankUp() const;
  void TakeRankUp();

  int64_t GetMoney() const { return money_; }
  void AddMoney(MoneyType type, int64_t value);  // less than 0 for expenses
  // All that ever came in and went out.
  struct Account {
    int64_t income = 0, expense = 0;

    friend bool operator==(const Account&, const Account&) = default;
    template <class Archive>
    void Fields(Archive& ar) {
      ar(income, expense);
    }
  };
  const Account& GetAccount(MoneyType type) const { return moneyTable_[type]; }

  static String GetPointName();
  int GetResearchPoint() const { return researchPoint_; }
  int GetResearchPointMax() const { return state_[STATE_POINT]; }
  int GetResearchPointRatio() const;
  void AddResearchPoint(int value);

  static String GetLowCostText(LowCost lack);  // that there is not enough of it

  bool CheckEventFlag(EventFlag flag) const { return eventFlag_[flag] == Lib::YES; }
  void EventFlagOn(EventFlag flag) { eventFlag_[flag] = Lib::YES; }
  void EventFlagOff(EventFlag flag) { eventFlag_[flag] = Lib::NO; }

  GameMode GetMode() const {
    return CheckEventFlag(FLAG_HARD_MODE) ? GameMode::Hard : GameMode::Normal;
  }

  // The owner rises from rank to rank with what the company does. Gives how many were gained.
  static constexpr int MANAGEMENT_MAX_RANK = 99;
  int AddManagementExp(int exp);
  static int64_t GetManagementLvExp(int64_t lv);  // that it takes from the rank below
  bool IsManagementLvMax() const { return managementRank_ >= MANAGEMENT_MAX_RANK; }
  int GetManagementNextExpRatio() const;
  int64_t GetManagementNextExp() const;  // missing to the next rank

  // The ladder of grades, each of which asks for an examination.
  Ptr<data::GradeReview> GetCharengeGradeRank() const;  // the next one, until all are reached
  void AddgRadeRank() { gradeRankIndex_++; }
  static String GetGradeName(int grade);  // beyond the ladder that of its last step
  String GetGradeName() const { return GetGradeName(gradeRankIndex_); }
  int GetGrade() const { return gradeRankIndex_; }  // 0 for none yet

  // The trend in town; none before the first night.
  virtual Ptr<const data::Economy> GetEconomy() const = 0;
  // How much the menus of rivals press on a parameter of ramen, or on a soup base, per cent.
  // Nothing while the player keeps them off.
  virtual int GetRivalImpact(RamenParam param) const = 0;
  virtual int GetRivalImpact(SoupParam base) const = 0;

  // Regions tire of ramen only when there is another one to go to.
  static bool CheckDownEnableRegion();

  // Items that have an effect for a while.
  enum class UseCheck { Possible, TooMany, SameEffect };
  UseCheck AddCheckUseItem(const data::ItemData& item) const;
  void AddUseItem(const data::ItemData& item);
  void PassUseItemTime(int seconds);                                  // of the game, by day only
  Ptr<data::ItemData> CheckUseItem(int mainType, int subType) const;  // that is in use
  Ptr<data::ItemData> GetUseClerkItem(int subType) const { return CheckUseItem(0, subType); }
  Ptr<data::ItemData> GetUseCustomerItem(int subType) const { return CheckUseItem(1, subType); }
  Ptr<data::ItemData> GetUseOtherItem(int subType) const { return CheckUseItem(2, subType); }
  int GetUseCustomerEffect(int subType) const;  // its effect in per cent; 0 while there is none

  struct UseItem {
    int item = 0;  // its row
    int time = 0;  // seconds of the game left

    // Saved games count seconds of play at normal speed, and behind them what is left of the last.
    template <class Archive>
    void Fields(Archive& ar) {
      constexpr int kPlaySecond = 20 * 19;  // ticks of 19 seconds
      std::array<int, 3> stored = {item, time / kPlaySecond, time % kPlaySecond};
      ar(stored);
      *this = {stored[0], stored[1] * kPlaySecond + stored[2]};
    }
  };
  const Vector<UseItem>& GetUseItems() const { return useItem_; }

  data::Region& GetRegion() const;  // where the main shop stands

  String saveName_;   // of the company
  String humanName_;  // of its owner
  std::array<int, COUNT_END> count_{};
  std::array<int, STATE_END> state_ = {5, 5, 1, 1, 1, 4, 2, 100, 3, 1, 0, 0, 1};
  std::array<int, 7> findInvest_{};  // investments found of each kind
  int managementRank_ = 1;
  int managementRankUpNum_ = 0;  // ranks gained that the player has not been told of
  int managementRankPoint_ = 0;  // to buy bonuses with
  int regionIndex_ = 0;
  std::list<DelayEvent> delayEventStock_;  // the newest first
  TalkPace pace_;
  int buildStoresCount_ = 0;         // branches get numbers
  Vector<Ptr<Clerk>> clerkManager_;  // all staff there is, by rows of ClerkModel

  // The book of recipes. Those on a menu are not in it; the logs keep copies of the last ones.
  Vector<Ref<NoodlesRecipe>> noodlesRecipes_, logNoodlesRecipes_;
  Vector<Ref<SoupRecipe>> soupRecipe_, logSoupRecipe_;
  Vector<Ref<RamenRecipe>> ramenRecipe_, logRamenRecipe_;
  struct NewRecords {              // the best values so far
    std::array<int, 2> noodles{};  // flavour and texture
    SoupParams soup{};
    std::array<int, PARAM_END> ramen{};

    template <class Archive>
    void Fields(Archive& ar) {
      ar(noodles, soup, ramen);
    }
  };
  NewRecords newRecordParam_;

  // How well noodles and a soup base go together, as the player has found out.
  struct Compati {
    int value = 0;
    int waterRatio = 0;  // its band
    int thickType = 0, shapeType = 0;
    int soup = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      std::array<int, 5> stored = {value, waterRatio, thickType, shapeType, soup};
      ar(stored);
      *this = {stored[0], stored[1], stored[2], stored[3], stored[4]};
    }
  };
  Vector<Compati> compati_;
  std::optional<int> CheckCompati(const NoodlesParams& noodles, int soup) const;  // 0 to 3
  bool AddCompati(const NoodlesParams& noodles, int soup);  // false for a known one
  void AddNoodlesRecipeLog(const NoodlesRecipe& recipe);    // the best 50, the best of all first
  void AddSoupRecipeLog(const SoupRecipe& recipe);          // the same
  void AddRamenRecipeLog(const RamenRecipe& recipe);

  Vector<data::ComingGuest> customerStack_;           // to the main shop
  std::array<bool, 2> yearEventFlag_ = {true, true};  // contests that are still due: entry, result
  int contestEntryIndex_ = -1;                        // a row of Contest
  int rallyLoseCount_ = 0;
  int defeatRival_ = 0;                   // rivals who have left, beaten or ruined
  Ptr<data::EnemyStoreModel> sentRival_;  // by the story, to open at once

 protected:
  Company();
  ~Company() = default;

  void ListTrophies() const;
  void LimitKitchen();  // to what its windows have room for

  int64_t money_ = 5000;
  std::array<Account, MONEY_TYPE_END> moneyTable_;
  int researchPoint_ = 50;
  std::array<Lib::Flag, FLAG_END> eventFlag_;
  int64_t managementExp_ = 0;  // since the last rank
  int gradeRankIndex_ = 0;
  Vector<UseItem> useItem_;

 private:
  void OfferMoneyHighScore() const;  // to the program, which remembers the richest company ever
};

}  // namespace brothwick
