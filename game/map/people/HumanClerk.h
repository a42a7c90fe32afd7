#pragma once

#include "game/company/recipes/RamenTicket.h"
#include "game/data/Clerk.h"
#include "game/data/ClerkParams.h"
#include "game/data/ClerkSkill.h"
#include "game/data/StoreEquip.h"
#include "game/map/ShopChipStore.h"
#include "game/map/people/HumanBase.h"

namespace brothwick {

class HumanCustomer;
class StoreInfo;

// A clerk at work in a shop. When he has nothing to do he looks round for the first thing that is
// due, and does it step by step: takes orders, boils noodles, draws soup, finishes bowls, carries
// them, fetches empty ones, washes up, makes soup, rests.
class HumanClerk : public HumanBase {
 public:
  enum Category : int { MAIN_CATEGORY_SERVICE, MAIN_CATEGORY_COOKING };
  enum CookCategory : int { COOK_CATEGORY_BOIL, COOK_CATEGORY_SETOUT };

  HumanClerk() = default;  // to be loaded
  HumanClerk(StoreInfo& store, Clerk& clerk);

  void Save(SaveArchive& archive);
  bool Load(LoadArchive& archive);  // joins his shop; false when a damaged save names none
  void LoadFinal();                 // once all guests are there

  void Control();  // looks for something to do
  bool Update() override;
  void Draw(Graphics& g, int x, int y) override;
  void DrawOpt(Graphics& g) const;     // what he shows above the map
  void DrawSpeech(Graphics& g) const;  // while he is talking
  void RegistZSort(ZSortList& list);

  // He drops everything. Guests whose orders he had go home.
  void Clear();
  // A guest has come in: takes his order at the counter, if there is a way to him.
  bool IsFreeForService() const;
  void TakeOrder(const Ref<RamenTicket>& ticket, const ShopChip& counter);

  int GetParam(ClerkParam type) const;  // at this moment: 0 to 999
  int GetSkillValue(data::ClerkSkill::Type type) const { return clerk_->GetSkillValue(type); }
  float GetMoveSpeed() const override;
  int GetCarryNum() const;       // bowls on his tray
  int GetPhysicalRatio() const;  // per cent of his strength
  bool IsSleeping() const { return Does<Sleep>(); }
  bool IsAwake() const { return !IsSleeping() && physical_ > 0; }  // and won't fall asleep soon
  bool IsMakingSoup() const { return Does<CreateSoup>(); }
  String GetCategoryStr() const;       // his duties, in words
  String GetCategoryShortStr() const;  // for columns

  // Work makes him better, tires him, and now and then lifts him up.
  void AddExp(ClerkWork work, int count = 1);
  void AddAuraValue();
  void StartAura();  // one level higher
  void UsePhysical(int use);
  void Recover(int percent = 100);         // at once
  void FinishEffect(RamenTicket& ticket);  // what his last touch does to a bowl

  Ptr<Clerk> clerk_;
  Ptr<StoreInfo> storeInfo_;
  Category mainCategory_ = MAIN_CATEGORY_SERVICE;
  CookCategory cookCategory_ = COOK_CATEGORY_BOIL;
  Vector<Ref<RamenTicket>> order_;
  int physical_ = 0;  // strength, in thousandths of a point
  int auraValue_ = 0, auraTime_ = 0, auraLv_ = 0;
  static constexpr int kBoosted = 120;  // per cent of what he does without a boost
  // Ticks for which an appliance helps him to cook, to serve and to walk, and bowls that it helps
  // him to finish.
  std::array<int, PARAM_PHYSICAL> boostTime_{};
  int finishBoostCount_ = 0;

 private:
  using Equip = ShopChip::Equip;
  using StoreEquip = data::StoreEquip;

  enum ClerkScript : int {
    SCR_GET_TICKET = 100,
    SCR_BOIL_NOODLES,
    SCR_DRAW_THE_SOUP,
    SCR_OPEN_BOWL,
    SCR_HOT_WATER_LIMIT,
    SCR_PUT_THE_NOODLES,
    SCR_RAMEN_FINISH,
    SCR_CARRY_RAMEN,
    SCR_PASS_RAMEN,
    SCR_CREATE_SOUP,
    SCR_SLEEP,
    SCR_EQUIP_VISIT,
    SCR_GET_EMPTY_BOWL,
    SCR_THROW_EMPTY,
    SCR_WASH_BOWL,
    SCR_FREE_MOVE,
    SCR_FREE_SLEEP
  };

  // Work at an appliance: he goes there first.
  enum Walk : int { PLAN, ON_THE_WAY, THERE };
  template <int Code>
  struct AtEquip {
    static constexpr int kCode = Code;
    int walk = PLAN;
    int frame = 0;  // of the film that shows what he does
  };
  using BoilNoodles = AtEquip<SCR_BOIL_NOODLES>;
  using DrawTheSoup = AtEquip<SCR_DRAW_THE_SOUP>;
  struct OpenBowl : AtEquip<SCR_OPEN_BOWL> {
    int bowls = 0;  // that stand there
  };
  using HotWaterLimit = AtEquip<SCR_HOT_WATER_LIMIT>;
  using PutTheNoodles = AtEquip<SCR_PUT_THE_NOODLES>;
  using RamenFinish = AtEquip<SCR_RAMEN_FINISH>;
  using CarryRamen = AtEquip<SCR_CARRY_RAMEN>;
  struct CreateSoup : AtEquip<SCR_CREATE_SOUP> {
    int pot = 0, elapsed = 0;
    int duration = 0;  // of this pot; 0 before he begins
    int isNight = 0;   // when he began
  };
  using EquipVisit = AtEquip<SCR_EQUIP_VISIT>;
  using WashBowl = AtEquip<SCR_WASH_BOWL>;

  // Work at a counter, over which he leans first.
  struct AtCounter {
    enum Step : int { COME, LEAN_OVER, WORK, AFTERWARDS, STEP_BACK };
    int side = 0;  // of the counter, as its frame
    int step = COME;
    int frame = 0;
    int x = 0, y = 0;  // where he came
  };
  struct GetTicket : AtCounter {
    static constexpr int kCode = SCR_GET_TICKET;
    int shown = 0;  // afterwards he repeats the order: the ramen, then what goes with it
  };
  struct PassRamen : AtCounter {
    static constexpr int kCode = SCR_PASS_RAMEN;
  };
  struct GetEmptyBowl : AtCounter {
    static constexpr int kCode = SCR_GET_EMPTY_BOWL;
  };

  struct ThrowEmpty {
    static constexpr int kCode = SCR_THROW_EMPTY;
  };
  struct Sleep {
    static constexpr int kCode = SCR_SLEEP;
    int walk = PLAN;
  };
  struct FreeMove {
    static constexpr int kCode = SCR_FREE_MOVE;
    int x = 0, y = 0;
    int walk = PLAN;
  };
  struct FreeSleep {
    static constexpr int kCode = SCR_FREE_SLEEP;
    int walk = PLAN;
  };

  // Works with appliances that he has claimed, at the first of them. Without one of them he has to
  // give up.
  template <class Step>
  Verdict WorkAt(std::initializer_list<StoreEquip::Type> equips,
                 Verdict (HumanClerk::*work)(Step&, Equip&), Command& command);
  Verdict Execute(Command& command) override;
  Verdict DoBoilNoodles(BoilNoodles& job, Equip& boiler);
  Verdict DoDrawTheSoup(DrawTheSoup& job, Equip& stove);
  Verdict DoOpenBowl(OpenBowl& job, Equip& worktop);
  Verdict DoHotWaterLimit(HotWaterLimit& job, Equip& boiler);
  Verdict DoPutTheNoodles(PutTheNoodles& job, Equip& worktop);
  Verdict DoRamenFinish(RamenFinish& job, Equip& worktop);
  Verdict DoCreateSoup(CreateSoup& job, Equip& stove);
  Verdict DoGetTicket(GetTicket& job);
  Verdict DoCarryRamen(CarryRamen& job, Equip& worktop);
  Verdict DoPassRamen(PassRamen& job);
  Verdict DoGetEmptyBowl(GetEmptyBowl& job);
  Verdict DoThrowEmpty(ThrowEmpty&);
  Verdict DoWashBowl(WashBowl& job, Equip& worktop);
  Verdict DoSleep(Sleep& job);
  Verdict DoEquipVisit(EquipVisit& job, Equip& equip);
  Verdict DoFreeMove(FreeMove& job);
  Verdict DoFreeSleep(FreeSleep& job);
  Verdict GiveUp();
  Verdict Finish();  // and leaves his appliances to others

  void ServeNextGuest();
  bool SortOrders();  // false when it is too late for that
  // What could be due. Each begins it if it is, and says so.
  bool VisitAny(const Vector<Ptr<Equip>>& equips);
  bool ParamBoost(StoreEquip::OtherType type);
  bool Cook();
  bool FinishRamen();
  bool FillBowls();
  bool Boil();
  bool Serve();
  bool FetchEmptyBowl();
  bool FetchOrder();
  bool BringEmptyBowls();
  bool GoToCounter();
  void DoIdleWork();
  bool MakeSoup();
  bool WashBowls();

  // Appliances are claimed by their cell and their model: another one there is not his.
  struct Claim {
    Point cell;
    int modelID = -1;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(cell, modelID);
    }
  };
  void SetTargetChip(Equip& equip);
  Ptr<Equip> GetUseChip(StoreEquip::Type type) const;
  void ClearTargetChip();

  // Where he stands at a counter, and at which side of it.
  struct CounterPos {
    Point cell;
    int side;
  };
  std::optional<CounterPos> GetCounterPos(const ShopChip& counter) const;
  template <class Job>
  bool WorkAtCounter(Ptr<const ShopChip> counter);  // false when he can't serve there
  bool LeanOver(AtCounter& job);                    // true once he does

  void AddSubMove(Point place);
  bool FollowWay();  // true at its end
  bool GoEquipChip(const ShopChip& chip, int& walk);
  void PlanWay(const ShopChip& chip);
  bool Rest(int seb, int pace);  // true with full strength

  // Films: sheets of the clerk pack. Marks in them say when something passes into his hands, and
  // when the guest has it.
  enum Mark : int { MARK_TAKE = -99, MARK_HAND_OVER = -100 };
  bool Animate(int seb, int& frame);  // true at the end
  static int GetFrames(int seb);
  static bool HasMark(int seb, int frame, Mark mark);
  int GetWallSide() const { return dir_ == 0 ? 0 : 1; }  // of the kitchen, at which he works

  bool IsNight() const;
  bool IsRested() const { return physical_ >= GetOwnPhysicalMax(); }
  bool IsDutySplit() const;                  // he does only a part of the cooking
  bool IsInCharge(CookCategory work) const;  // or nobody else is
  bool IsFreeCell(Point cell) const;         // of his colleagues
  Vector<Point> GetFreeKitchenCells() const;
  int GetPhysicalMax() const { return GetParam(PARAM_PHYSICAL) * 1000; }
  // Without the glow that may come over him in his sleep: nobody oversleeps for it.
  int GetOwnPhysicalMax() const { return clerk_->GetParam(PARAM_PHYSICAL) * 1000; }
  int GetInNoodlesNum(data::ClerkSkill::Type rivalSkill) const;  // servings at once
  int GetSoupTime(const Equip::Obj& pot) const;
  int GetDrainWay() const;  // there are two: with a swing, and with patience
  void DrainNoodles(Equip& boiler);
  bool IsBoosted(StoreEquip::OtherType type) const;
  void AddBoost(StoreEquip::OtherType type);
  void DropLostOrders();
  Ref<RamenTicket> FindOrder(RamenTicket::State state) const;  // the first one
  Ref<RamenTicket> FindOrderInHands();
  void GiveToKitchen(const Ref<RamenTicket>& ticket);
  void GetToKnow(HumanCustomer& guest);
  Ptr<ShopChip::Store::Chair> FindEmptyBowl(int lock) const;
  int GetWalkSeb() const;
  void DrawOrder(Graphics& g, Point head, const GetTicket& job) const;

  // What a save names by its place.
  struct Links {
    int clerk = -1, map = -1, store = -1;
    Vector<int> orders;  // by their guests

    template <class Archive>
    void Fields(Archive& ar) {
      ar(clerk, map, store, orders);
    }
  };
  template <class Archive>
  void Fields(Archive& ar);
  bool IsSound() const;  // after loading

  bool isCarrying_ = false;  // bowls to the guests
  int emptyBowlCount_ = 0;   // that he carries
  Vector<int> carrySoup_;    // for each bowl that he will fill, its base
  Vector<Point> way_;        // to where he works
  std::array<Claim, StoreEquip::TYPE_ALL> targets_;
  Links links_;  // while he is saved, and until all guests are loaded
};

int CountClerks(const StoreInfo& shop, HumanClerk::Category duty);

}  // namespace brothwick
