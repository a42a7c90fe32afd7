#pragma once

#include "game/data/BaseData.h"
#include "game/data/Findable.h"

namespace brothwick {
class Graphics;
enum SebWindow : int;
}  // namespace brothwick

namespace brothwick::data {

// A plan that an investor proposes. The player pays once, some game hours pass, and something new
// comes into the game.
class Invest : public SavedData<Invest>, public Findable {
 public:
  enum Tab : int { TYPE_CUSTOMER, TYPE_CLERK, TYPE_SHOP, TYPE_NOODLES, TYPE_SOUP, TYPE_TOPPING };
  enum Result : int {
    SCR_CUSTOMER,
    SCR_CLERK,
    SCR_MAP_CHIP,
    SCR_MAIN_SHOP,
    SCR_TOPPING,
    SCR_SOUP,
    SCR_NOODLES,
    SCR_END
  };
  enum CostType : int { COST_TYPE_MONEY, COST_TYPE_POINT };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  String GetTalkManName() const;  // empty without an investor

  void StartExe() { exeTime_ = 0; }
  void Exe();  // a game hour passes
  bool IsExe() const { return isGet_ != Lib::YES && exeTime_ >= 0; }
  bool IsComplete() const { return exeTime_ >= exeTimeMax_; }
  int GetExeRatio() const;  // per cent

  CostType GetCostType() const { return costPoint_ > 0 ? COST_TYPE_POINT : COST_TYPE_MONEY; }
  int GetCost() const;
  Result GetResult() const { return static_cast<Result>(script_[0]); }

  void DrawTalkMan(Graphics& g, int x, int y, int frame) const;
  void DrawTalkMan(Graphics& g, int x, int y, SebWindow seb, int frame) const;

  String name_;
  Tab type_{};
  int talkType_ = -1;
  int costPoint_ = 0;
  int costMoney_ = 0;
  int exeTimeMax_ = 0;  // game hours
  Array<int> script_;   // the result and its row
  String explain_;
  int endEvent_ = -1;
  String endTalk_;  // pages, with tabs between them

  Lib::Flag isGet_ = Lib::NO;  // its result has been handed out
  int exeTime_ = -1;           // hours since the start
  int findCustomerID_ = -1;    // who brought it
  int findCount_ = 0;          // plans of the same result that were found before

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_, isGet_, exeTime_, findCustomerID_, findCount_);
  }
};

}  // namespace brothwick::data
