#pragma once

#include "game/data/CustomerParam.h"
#include "game/map/people/HumanBase.h"
#include "game/player/recipes/RamenTicket.h"

namespace brothwick {

class ShopBuild;
class StoreInfo;

namespace data {
class Customer;
}

// A guest on a map. He comes with a purse, an appetite and some patience, queues at a shop, buys a
// ticket, eats, judges, and goes home; on the second map he may look at a building or try another
// shop first.
class HumanCustomer : public HumanBase {
 public:
  enum State : int { STATE_NORMAL, STATE_VISIT, STATE_STORE, STATE_GO_HOME };
  enum GoHomeState : int {
    GO_HOME_STATE_FORCE_END,  // somebody sends him
    GO_HOME_STATE_LINE_OVER,  // he gives up
    GO_HOME_STATE_EAT_END,
    GO_HOME_STATE_VISIT_ERR,  // a building was not to be had
    GO_HOME_STATE_VISIT_END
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
    int step = SIT_DOWN;
    int frame = 0;
    int dir = 0;                // of the seat
    int eaten = 0;              // the amount; in LEVEL_UP the frame of its effect
    int variant = 0;            // how he moves
    int rating = 0, given = 0;  // and how much of it has become experience
    int percent = 0;            // of the bowl that he ate
    int idle = 0, idleFrame = 0, idleSeb = 0, idleType = 0, idleCount = 0;
    std::array<int, data::CUSTOMER_PARAM_END> before{};  // his values when he sat down
  };
  struct BuyTicket {
    static constexpr int kCode = SCR_BUY_TICKET;
    enum Step : int { AT_MACHINE, GO_TO_SEAT };
    enum SubStep : int { LOOK, CHOOSE, BUY, TAKE, SIDE_ORDER };
    int step = AT_MACHINE;
    int subStep = LOOK;
    int frame = 0;
    int sideOrders = 0;
    int menu = 0;     // the place of what he bought
    int topping = 0;  // a row of ToppingMaterial that he bought beside it
    int pace = 0;     // ticks in which he chooses, fewer when others wait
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

  bool Update() override;
  bool Visible() const { return appearWait_ < 1; }
  void Draw(Graphics& g, int x, int y) override;
  void DrawOrderTicket(Graphics& g, int x, int y) override;
  void DrawOpt(Graphics& g) const;  // what he says and shows, above the map
  void RegistZSort(ZSortList& list);

  void GoStore(StoreInfo& store, int wait = 0);  // after so many ticks
  void GoBuild(ShopBuild& building);
  void Home();
  // A visit ends. By day, on the second map, he may go on to somewhere else.
  void GoHomeCustomer(GoHomeState why);
  void ForceGoHome() { GoHomeCustomer(GO_HOME_STATE_FORCE_END); }

  data::Customer& GetModel() const;
  int GetParam(data::CustomerParam type) const;                 // at this moment
  Ptr<StoreInfo> GetVisitStore() const { return visitStore_; }  // none when it is gone
  Ptr<ShopBuild> GetVisitBuild() const { return visitBuild_; }
  void ForgetStore();  // it closes; he notices in his next tick
  void ForgetBuild();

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
  int storeQueueIndex_ = -1;  // his place in the line; set it by SetQueueIndex
  int appearWait_ = 0;        // ticks until he is there
  Vector<Point> visitStoreHistoty_;  // first cells of the shops he has been to

 private:
  Verdict Execute(Command& command) override;
  float GetMoveSpeed() const override;
  Route::Type ConvMoveType() const override;

  Verdict DoQueueWait(QueueWait& command);
  Verdict DoBuyTicket(BuyTicket& command);
  Verdict DoEatOrder(EatOrder& command);
  Verdict DoVisitBuild(VisitBuild& command);
  Verdict DoVisitBuildQueue(VisitBuildQueue& command);

  Ptr<StoreInfo> visitStore_;
  Ptr<ShopBuild> visitBuild_;
};

}  // namespace brothwick
