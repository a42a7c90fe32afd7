/*
 * Carries a plan from its table row through its running time and works out its price. NewGame puts
 * exeTime_ at -1, StartExe at 0, and Exe adds an hour at a time up to exeTimeMax_; the plan counts
 * as running until isGet_ is set. GetCost is independent of this and uses the loaded price and
 * findCount_.
 */
#include "game/data/Invest.h"

#include "framework/render/Graph.h"
#include "framework/text/Language.h"
#include "game/data/StringArrayStream.h"
#include "game/drawing/LibMath.h"

namespace brothwick::data {
namespace {

constexpr std::array<StringView, 5> INVEST_TALK_LIST = {
    u"近所の八百屋", u"さすらい漁師", u"おひさま牧場主", u"ふれあい農家", u"製麺工場長",
};

constexpr int kMostPoints = 999;

// Map objects, toppings and soup materials cost more, the more of them have been found.
bool GetsDearer(Invest::Result result) {
  return result == Invest::SCR_MAP_CHIP || result == Invest::SCR_TOPPING ||
         result == Invest::SCR_SOUP;
}

}  // namespace

void Invest::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  type_ = static_cast<Tab>(columns.GetInt());
  talkType_ = columns.GetInt();
  costPoint_ = columns.GetInt();
  costMoney_ = columns.GetInt();
  exeTimeMax_ = columns.GetInt();
  script_ = columns.GetIntArray();
  explain_ = columns.GetString();
  endEvent_ = columns.GetInt();
  endTalk_ = columns.GetPages();
}

void Invest::NewGame() {
  new_ = Lib::YES;
  find_ = isGet_ = Lib::NO;
  exeTime_ = findCustomerID_ = -1;
  findCount_ = 0;
}

String Invest::GetTalkManName() const {
  return talkType_ == -1 ? u"" : Language::LT(INVEST_TALK_LIST.at(talkType_));
}

void Invest::Exe() {
  // Stops at the maximum, so the ratio stays put while a finished plan waits to be handed out.
  if (IsExe()) exeTime_ = std::min(exeTime_ + 1, exeTimeMax_);
}

int Invest::GetExeRatio() const { return Lib::GetRatio(exeTime_, exeTimeMax_); }

int Invest::GetCost() const {
  const int base = costPoint_ > 0 ? costPoint_ : costMoney_;
  if (!GetsDearer(GetResult())) return base;
  // The easing is a percentage on top: 50 turns a base of 200 into 300. Prices in points are then
  // capped, those in money are not.
  const int cost = base + base * Graph::Easing(0, 100, 20, findCount_, 0) / 100;
  return GetCostType() == COST_TYPE_POINT ? std::min(cost, kMostPoints) : cost;
}

}  // namespace brothwick::data
