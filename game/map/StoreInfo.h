#pragma once

#include <array>

#include "game/company/recipes/RamenTicket.h"
#include "game/data/StoreParts.h"
#include "game/map/EnemyStore.h"
#include "game/map/ShopChipStore.h"
#include "game/map/VisitLine.h"

namespace brothwick {

class Clerk;
class Graphics;
class HumanClerk;
class HumanCustomer;
class ShopMap;

namespace data {
class Customer;
class EnemyStoreModel;
class StoreData;
class StoreEquip;
}  // namespace data

// What draws guests to a shop.
enum StoreParam : int { STORE_PARAM_POPULAR, STORE_PARAM_CHARISMA, STORE_PARAM_END };

// A ramen shop on a map: the main shop, a branch, or a rival's. It covers a rectangle of cells,
// which belong to the map and say what stands where, and keeps its menu, its staff, the orders that
// nobody has taken yet, the line of its guests, its books and its fame.
class StoreInfo : public ShopInfluence {
 public:
  static constexpr int SET_MENU_MAX = 8;

  StoreInfo();  // to be loaded
  // Builds a shop after the plan of its kind, from the first cell on. A turned one has its rows and
  // columns exchanged. Rivals have a plan for each side of the road.
  StoreInfo(ShopMap& map, Point parent, const data::StoreData& kind,
            const data::StoreDataManager::Store& plan, bool isTurned = false);
  ~StoreInfo();

  void Save(SaveArchive& archive);
  void Load(LoadArchive& archive, ShopMap& map);
  void LoadFinal();  // once all people are there; clerks come by themselves

  // Hands a new shop to a rival, with his staff, his menu and full pots.
  void SetEnemyStore(const data::EnemyStoreModel& rival);

  // Clears its cells. Guests and clerks leave, and the company gets back what belongs to it.
  void Dispose();

  void Process();         // every tick
  void OneHourProcess();  // every hour of the game

  bool IsEnemyStore() const { return enemyInfo_ != nullptr; }
  bool IsEntryReviewShop() const {  // it could show a jury something
    return !IsEnemyStore() && !clerk_.IsEmpty() && !menu_.IsEmpty();
  }
  bool IsMainShop() const;
  int GetNumber() const;             // among the company's shops on its map, from 1
  String GetName() const;            // as its sign says now: others may have closed since it opened
  bool IsSubCategoryEnable() const;  // enough clerks to split the cooking
  data::StoreData& GetBaseModelData() const;
  bool HasMenuRoom() const;
  const data::Bowl& GetBowl() const;
  void DrawStoreIcon(Graphics& g, int x, int y) const;       // a branch with its number
  void DrawRivalStoreIcon(Graphics& g, int x, int y) const;  // of a rival's shop alone

  // Fame. Both values fall back slowly to what menu, staff and rooms are worth by themselves.
  // 0 to 999; also as it would be with a newcomer among its staff.
  int GetStoreParam(StoreParam type, Ptr<const Clerk> newcomer = nullptr) const;
  void AddStoreParam(StoreParam type, int add);
  int GetStorePartsEffect(data::StoreParts::Effect type) const;
  void ResetEffect();  // of buildings nearby
  void UpdateParam();

  // Pleased guests fill a gauge. When it is full the shop is the talk of the town for some hours.
  void AddPopular(int point);
  void ExeFever();
  bool IsFever() const { return popularStep_ == FEVER && popularValue_ > 0; }
  void DrawPopularGauge(Graphics& g, Point offset) const;  // above its ticket machine

  // Staff and menu. The callers know what is allowed.
  HumanClerk& AddClerk(Clerk& clerk);
  void RemoveClerk(HumanClerk& clerk);
  void AddMenu(const Ref<RamenRecipe>& recipe);
  void TakeFromBook(Ref<RamenRecipe> recipe);  // of the company, onto the menu
  void RemoveMenu(const Ref<RamenRecipe>& recipe);
  void AddSideMenu(data::ToppingMaterial& topping);  // a piece from stock, into which it goes back
  void RemoveSideMenu(int place);
  int GetClerkSkillValue(data::ClerkSkill::Type type) const override;
  bool IsBowlFor(RamenParam param) const override;
  int GetRivalGuard() const override;
  Ptr<HumanClerk> CheckDifficult(const RamenRecipe& recipe) const;  // a cook who is not up to it

  // Sales.
  int SellRamen(HumanCustomer& guest);  // hands him his ticket; gives its place on the menu
  void SellSideMenu(RamenTicket& ticket, data::ToppingMaterial& topping);
  int GetReviewScore(const data::Review& review) const;  // of its best ramen; -1 without any
  bool IsStopAt() const;  // guests can be served: there is a menu, soup, and somebody to cook

  // The kitchen, for clerks.
  enum AvailableEquip : int {
    AVAILABLE_EQUIP_ADD_BOILE,
    AVAILABLE_EQUIP_COMPLETE_BOIL,
    AVAILABLE_EQUIP_SOUP_STOVE,
    AVAILABLE_EQUIP_EMPTY_WORKTOP,
    AVAILABLE_EQUIP_COMPLETED_WAITING,
    AVAILABLE_EQUIP_CARRY_RAMEN,
    AVAILABLE_EQUIP_WASH_BOWL
  };
  using Equip = ShopChip::Equip;
  Vector<Ptr<Equip>> GetEquipChip(int type) const;  // a StoreEquip::Type
  Vector<Ptr<Equip>> GetAvailableEquipChip(AvailableEquip kind) const;
  Ptr<Equip> GetAddBoileChip() const;      // with the most room
  Ptr<Equip> GetCompleteBoilChip() const;  // whose noodles have waited longest
  Ptr<Equip> GetSoupStoveChip() const;     // with the most soup; it may be empty
  Ptr<Equip> GetEmptyWorktopChip() const;  // any, as the next two
  Ptr<Equip> GetCompletedWaitingChip() const;
  Ptr<Equip> GetCarryRamenChip() const;
  Ptr<Equip> GetSoupChargeChip() const;  // whose pots are not full
  bool IsSoupFullMax() const;
  void SoupCharge();                                          // fills all pots
  Vector<Ptr<Equip>> GetEquipOtherChip(int otherType) const;  // a StoreEquip::OtherType; free ones
  int GetEquipOtherEffect(int otherType) const;
  Vector<Ptr<Equip>> GetSwitchEquip() const;  // that wait to be switched on
  Vector<Ptr<ShopChip>> GetCounterChips() const;
  Vector<Ptr<ShopChip>> GetKitchenChips() const;  // where clerks can stand
  // The cooks who boil, else all cooks. Whoever sleeps is among them only when all do.
  Vector<Ptr<HumanClerk>> GetBoiler() const;
  void GetTakeEquipInfo(Vector<int>& counts) const;  // counts its appliances, by rows of StoreEquip

  // Seats and the line before the ticket machine.
  using Chair = ShopChip::Store::Chair;
  Vector<Ptr<Chair>> GetChair() const;
  Vector<Ptr<Chair>> GetEmptyChair() const;
  Ptr<Chair> GetMyChair(int humanID) const;
  Ptr<ShopChip> GetTicketChip() const;
  int GetRamenSkillInRatio() const;  // how much its ramen tempts people to come in
  void AddWaitFloor(ShopChip& chip);
  void RemoveLastWaitFloor();
  void AdjustFloor();                                      // lays out rails and posts
  std::optional<Point> GetQueuePosition(int place) const;  // on its floor; none where that ends
  Vector<Point> GetLineEnds() const;                       // cells from which guests join it

  int id_ = 0;           // unique on its map
  Rect area_;            // in cells
  int dataModelID_ = 0;  // a row of StoreData
  String name_;          // that it was opened with
  bool isTurned_ = false;
  Ptr<ShopMap> map_;
  Array<int> pattern_;                     // a part for each StorePatternPart
  int bowlIndex_ = 0;                      // a row of Bowl
  bool isLeftPos_ = false;                 // a rival's: the road is on its left
  std::unique_ptr<EnemyStore> enemyInfo_;  // of a rival's

  Vector<Ptr<ShopChip>> chips_;       // all its cells, row by row
  Vector<Ptr<ShopChip>> equipChips_;  // the places for appliances, in the order of the plan
  Vector<Ptr<ShopChip>> waitFloors_;  // the head of the queue first
  Vector<Ref<RamenRecipe>> menu_;
  Vector<Ptr<data::ToppingMaterial>> sideMenu_;
  Vector<Ptr<HumanClerk>> clerk_;
  Vector<Ref<RamenTicket>> order_;  // that no clerk has taken yet
  VisitLine line_;

  struct Books {
    int64_t income = 0, costRamen = 0, costClerk = 0;
    int guestNum = 0;
    // Since the game was loaded: those without a free seat, those with a queue or without a free
    // seat, and those of a fever.
    int fullHours = 0, crowdedHours = 0, feverHours = 0;

    int64_t GetCosts() const { return costRamen + costClerk; }
    int64_t GetProfit() const { return income - GetCosts(); }

    template <class Archive>
    void Fields(Archive& ar) {
      ar(income, costRamen, costClerk, guestNum);
    }
  };
  Books monthly_;
  std::array<Books, 12> oldMonthly_{};  // of each month of the year
  // Branches and rivals live on what they earn. Without any money left they close.
  int64_t escapeMoney_ = 0, escapeMoneyMax_ = 0;
  int oneDayMoneyMax_ = 0;  // that they spend in a month

  int effectPopular_ = 0, effectCharisma_ = 0;  // from buildings nearby
  Vector<Ptr<ShopBuild>> effectChips_;

  enum PopularStep : int { GAUGE, ANNOUNCEMENT, FEVER };
  int popularValue_ = 0;  // of the gauge; in a fever the hours that are left
  PopularStep popularStep_ = GAUGE;
  int popularFrame_ = 0;
  Vector<int> popularScr_;  // ticks since each of the last gains

 private:
  struct Fame {
    int value = 0, old = 0;  // above what it is worth by itself; now and after the last loss
    int decay = 0;           // ticks to the next one

    template <class Archive>
    void Fields(Archive& ar) {
      ar(value, old, decay);
    }
  };
  // What a save names by its place: cells of the map, rows of toppings, and guests whose orders
  // wait here or stand in the kitchen.
  struct Links {
    Vector<int> waitFloors, equipChips, sideMenu, orders, kitchen;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(waitFloors, equipChips, sideMenu, orders, kitchen);
    }
  };
  Links GetLinks() const;
  template <class Archive>
  void Fields(Archive& ar);

  void CheckRows() const;
  void TakeChips();  // of the map, as its area says
  void BuildWalls();
  void SharePoles();
  void ShareRails();

  int GetStoreParamPopularLow() const;  // what each of them is worth by itself
  int GetStoreParamCharismaLow(Ptr<const Clerk> newcomer) const;
  void Decay(Fame& fame) const;

  int GetStorePopularMax() const { return IsEnemyStore() ? 400 : 800; }  // of the gauge
  void PopularProcess();
  Vector<Ptr<data::Customer>> GetFans() const;  // whom a fever can bring

  int SellRivalMenu(HumanCustomer& guest);
  int GetReviewedMenu(const data::Review& review) const;
  int ChooseMenu(const HumanCustomer& guest) const;

  std::array<Fame, STORE_PARAM_END> storeParam_{};
  Links links_;  // while it is saved, and until everything that a loaded one names is there
};

}  // namespace brothwick
