#pragma once

#include "game/company/recipes/RamenTicket.h"
#include "game/data/CustomerParam.h"
#include "game/map/people/HumanBase.h"

namespace brothwick {

class ShopBuild;
class StoreInfo;

namespace data {
class Customer;
class ToppingMaterial;
}  // namespace data

// A guest on a map. He comes with a purse, an appetite and some patience, queues at a shop, buys a
// ticket, eats, judges, and goes home; on the lane he may look at a building or try another
// shop first.
class HumanCustomer : public HumanBase {
 public:
  static constexpr int LV_UP_GET_POINT = 5;  // soul points for a new level of a guest

  enum State : int { STATE_NORMAL, STATE_VISIT, STATE_STORE, STATE_GO_HOME };
  enum GoHomeState : int {
    GO_HOME_STATE_FORCE_END,  // somebody sends him
    GO_HOME_STATE_LINE_OVER,  // he gives up, and GaveUp tells why
    GO_HOME_STATE_EAT_END,
    GO_HOME_STATE_VISIT_ERR,  // a building was not to be had
    GO_HOME_STATE_VISIT_END
  };
  // Why he has turned his back on a shop.
  enum class GaveUp {
    LineTooLong,
    NoPlaceInLine,
    LostPatience,
    NothingToEat,  // no menu, no soup or nobody at work
    TooExpensive,
    ShopClosed,
    SeatLost,
    NobodyServes  // the bowl that he has paid for
  };

  enum CustomerScript : int {
    SCR_STORE_VISIT_QUEUE_WAIT = 100,
    SCR_GO_HOME_CUSTOMER,
    SCR_EAT_ORDER,
    SCR_BUY_TICKET,
    SCR_VISIT_BUILD,
    SCR_VISIT_BUILD_QUEUE
  };
  struct QueueWait {
    static constexpr int kCode = SCR_STORE_VISIT_QUEUE_WAIT;
    enum Step : int { JOIN, WALK_UP, WAIT };
    int step = JOIN;
    int place = 0;  // in the line, where he stands or to which he walks
    int impatience = 0;
    int waited = 0;  // ticks
    int effect = 0;  // the frame of the smell that cheers him up; 0 for none
  };
  struct GoHome {
    static constexpr int kCode = SCR_GO_HOME_CUSTOMER;
  };
  struct EatOrder {
    static constexpr int kCode = SCR_EAT_ORDER;
    enum Step : int {
      SIT_DOWN,
      ORDER,
      WAIT,
      START,
      EAT,
      PLEASED,
      RATE,
      EXPERIENCE,
      LEVEL_UP,
      LEAVE,
      DELIGHTED,
      FULL
    };
    enum Idle : int { CHOOSE, MOTION, TURN_HEAD };
    int step = SIT_DOWN;
    int frame = 0;
    int dir = 0;                // of the seat
    int eaten = 0;              // the amount
    int variant = 0;            // how he eats
    int rating = 0, given = 0;  // and how much of it has become experience
    int percent = 0;            // of the bowl that he ate
    int effect = 0;             // the frame of the sign in LEVEL_UP
    int idle = CHOOSE, idleType = 0, idleFrame = 0, idleCount = 0;  // while he waits
    std::array<int, data::CUSTOMER_PARAM_END> before{};             // his values when he sat down
    bool IsSound() const;  // a damaged save may hold anything
  };
  struct BuyTicket {
    static constexpr int kCode = SCR_BUY_TICKET;
    enum Step : int { AT_MACHINE, GO_TO_SEAT };
    enum SubStep : int { LOOK, CHOOSE, BUY, TAKE, SIDE_ORDER };
    int step = AT_MACHINE;
    int subStep = LOOK;
    int frame = 0;
    int topping = 0;     // a row of ToppingMaterial that he bought beside it
    int pace = 0;        // ticks in which he chooses, fewer when others wait
    int sideOrders = 0;  // pieces that he still wants beside it
  };
  struct VisitBuild {
    static constexpr int kCode = SCR_VISIT_BUILD;
    enum Step : int { STEP_IN, MOTION, EFFECT };
    int step = STEP_IN;
    int frame = 0, loops = 0;
  };
  struct VisitBuildQueue {
    static constexpr int kCode = SCR_VISIT_BUILD_QUEUE;
  };

  HumanCustomer();  // to be loaded
  explicit HumanCustomer(const data::Customer& model);
  ~HumanCustomer() override;

  void Save(SaveArchive& archive);
  // What a damaged save names may not exist: then he leaves in his first tick, unseen.
  void Load(LoadArchive& archive);

  bool Update() override;
  bool Visible() const override { return appearWait_ < 1 && HumanBase::Visible(); }
  void Draw(Graphics& g, int x, int y) override;
  void DrawOrderTicket(Graphics& g, int x, int y) override;
  void DrawOpt(Graphics& g) const;  // what he says and shows, above the map
  void RegistZSort(ZSortList& list);
  void DrawInterestGauge(Graphics& g, int x, int y) const;  // a mark for each level
  void DrawSatiety(Graphics& g, Point icon, Point gauge) const;

  void GoStore(StoreInfo& store, int wait = 0);  // after so many ticks
  void GoBuild(ShopBuild& building);
  void Home();  // at once, whatever he does
  // A visit ends. By day, on the lane, he may go on to somewhere else.
  void GoHomeCustomer(GoHomeState why);
  void ForceGoHome() { GoHomeCustomer(GO_HOME_STATE_FORCE_END); }
  std::optional<GaveUp> GetGaveUp() const { return gaveUp_; }  // none if his last visit went well

  data::Customer& GetModel() const;
  int GetParam(data::CustomerParam type) const;                 // at this moment
  Ptr<StoreInfo> GetVisitStore() const { return visitStore_; }  // none when it is gone
  Ptr<ShopBuild> GetVisitBuild() const { return visitBuild_; }
  void ForgetStore();  // it closes; he notices in his next tick
  // The shop is rebuilt around him. While he has stepped aside he is on no map; then he has his
  // seat again if he has paid, and else a place in line.
  void StepAside();
  void ComeBack(StoreInfo& shop);
  void ForgetBuild();
  void MakeRoom();  // the map has changed: he steps aside, and looks for another way

  int GetSatietyRatio() const;
  int GetInterestOneRatio() const;
  void AddInterest(int add);
  void SetAura(int lv);  // -1 to 3
  void AddAuraChageValue(int value);
  // He drops his ticket. Whoever works on it stops.
  void DropTicket();

  State state_ = STATE_NORMAL;
  int modelIndex_ = 0;       // a row of Customer
  bool isReviewer_ = false;  // a judge of a review
  Ref<RamenTicket> ticket_;
  bool showTicket_ = false;  // it lies before him on the counter
  int haveMoney_ = 0, haveMoneyMax_ = 0;
  int aura_ = -1;
  int satietyLevel_ = 0;
  int interestCount_ = 0, interestValue_ = 0;
  int evaluationRatio_ = 0;   // what the clerk who served him adds to his judgement, per cent
  int storeQueueIndex_ = -1;  // his place in the line; set it by SetStoreQueueIndex
  int appearWait_ = 0;        // ticks until he is there
  Vector<Point> visitStoreHistoty_;  // first cells of the shops he has been to

 private:
  Verdict Execute(Command& command) override;
  float GetMoveSpeed() const override;
  Route::Type ConvMoveType() const override;
  bool IsInHisWay(const ShopBuild& building) const;
  void EnterShop();  // clerks greet him, and one of them takes his order
  int GetSatietyLevelMax() const;
  template <class Archive>
  void Fields(Archive& ar);
  bool IsSound() const;  // a damaged save may hold anything

  Verdict DoQueueWait(QueueWait& command);
  Verdict DoGoHome(GoHome&) { return SendHome(GO_HOME_STATE_EAT_END); }
  Verdict DoBuyTicket(BuyTicket& command);
  Verdict DoEatOrder(EatOrder& command);
  Verdict DoVisitBuild(VisitBuild& command);
  Verdict DoVisitBuildQueue(VisitBuildQueue& command);
  Verdict SendHome(GoHomeState why) {
    GoHomeCustomer(why);
    return Verdict::EndTick;
  }
  Verdict GiveUp(GaveUp why);
  void SayWhy(GaveUp why);

  // Shops and buildings know who is on his way to them, and which places of their line are taken.
  // These keep it true. A place is -1 for none.
  void SetVisitStore(Ptr<StoreInfo> store);
  void SetStoreQueueIndex(int place);
  void SetVisitBuild(Ptr<ShopBuild> building);
  void SetBuildQueueIndex(int place);
  void EndVisit();  // he drops what he does, and gives back his place, his seat and his ticket

  // On the lane the day may go on.
  bool GoSomewhereElse();
  bool GoAnyBuild(const Vector<Ptr<ShopBuild>>& buildings);  // false when there is none
  bool GoCuriousBuild();
  Vector<Ptr<ShopBuild>> GetNewBuilds(int buildType) const;  // where he has not been

  // In the line of a shop.
  Point GetLineEnd(const StoreInfo& store) const;
  Verdict Join(QueueWait& command);
  Verdict WalkUp(QueueWait& command);
  Verdict WaitAtFront(QueueWait& command);
  Verdict WaitInLine(QueueWait& command);
  bool SmellKitchen(QueueWait& command);  // true when it cheers him up
  bool LosesPatience(QueueWait& command);
  void CloseUp();
  bool WalkTo(int place, QueueWait& command);  // false when the line does not reach as far
  std::optional<Point> GetVisitOrderPosition(int place) const;
  void MakeShopPopular();
  int GetPatienceMax() const;

  // At the ticket machine.
  Verdict Look(BuyTicket& command);
  Verdict Choose(BuyTicket& command);
  Verdict Buy(BuyTicket& command);
  Verdict OrderBeside(BuyTicket& command);
  Verdict Take(BuyTicket& command);
  Verdict GoToSeat();
  EatOrder BeginMeal(int dir) const;
  void GoOnWithMeal(const StoreInfo& shop);
  bool CanPay() const;  // for something on the menu
  void TalkAboutMenu(int time);
  void FeelCharisma();  // of the shop, which may lift him up
  Vector<Ptr<data::ToppingMaterial>> GetPayableSideMenu() const;
  int DecideSideOrders() const;  // how many pieces of it he wants

  // A meal, step by step.
  Verdict SitDown(EatOrder& meal, StoreInfo& store);
  Verdict Order(EatOrder& meal, StoreInfo& store);
  Verdict WaitForBowl(EatOrder& meal, const StoreInfo& store);
  Verdict StartEating(EatOrder& meal);
  Verdict Eat(EatOrder& meal, StoreInfo& store);
  Verdict BePleased(EatOrder& meal);
  Verdict BeDelighted(EatOrder& meal);
  Verdict ShowRating(EatOrder& meal);
  Verdict GainExperience(EatOrder& meal, StoreInfo& store);
  Verdict LevelUp(EatOrder& meal);
  Verdict BeFull(EatOrder& meal, const StoreInfo& store);
  Verdict LeaveSeat(const EatOrder& meal, StoreInfo& store);
  void PassTime(EatOrder& meal);
  void GreetBowl();
  void Digest(int volume, int percent, const StoreInfo& store);

  // What he thinks of it.
  void Judge(EatOrder& meal, const StoreInfo& store);
  int RateMeal(const EatOrder& meal, const StoreInfo& store);
  int RateRamen(const StoreInfo& store);
  int RateMenu(const StoreInfo& store);
  int EnjoySkills();
  void AddRegularCount(int point);

  // How he is seen in this tick. A sheet is the first of four, one for each direction.
  void Show(int seb, int frame);
  int GetWalkFrames() const;
  bool Play(int seb);  // its next frame; true when it begins anew
  void ShowContent(int rating);

  // A visit to a building, step by step.
  Verdict StepIn(VisitBuild& visit, const ShopBuild& building);
  Verdict GoThroughMotion(VisitBuild& visit, ShopBuild& building);
  Verdict TakeEffect(ShopBuild& building);
  void PayFee(int fee);

  // What hovers over him.
  void DrawBody(Graphics& g, int x, int y) const;
  void DrawPurchase(Graphics& g, Point head, const BuyTicket& purchase) const;
  void DrawMeal(Graphics& g, Point head, const EatOrder& meal) const;

  Ptr<StoreInfo> visitStore_;
  Ptr<ShopBuild> visitBuild_;
  int buildQueueIndex_ = -1;          // his place before a building; set it by SetBuildQueueIndex
  Vector<Point> way_;                 // in the line, to his place
  Vector<Point> visitBuildHistory_;   // last cells of the buildings he has been to
  bool isGreeted_ = false;            // by the clerks of the shop
  int exerciseEffect_ = 0;            // per cent by which he walks and eats faster
  int dashTime_ = 0, dashRatio_ = 0;  // ticks in which he walks faster, and by how many tenths
  bool atmChage_ = true;              // he may still fetch money
  std::optional<GaveUp> gaveUp_;      // not saved
  Vector<int> pointGetStock_;         // soul points that rise over him, by their age in ticks
};

}  // namespace brothwick
