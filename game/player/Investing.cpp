/*
 * Carries an investor's plan from its start to its result. Begin lets Check decide and then takes
 * the price; once the plan is over, Finish hands out what it brings and starts the events about
 * it. The kind of result decides the path: goods go into stock, a guest or a clerk is marked as
 * found, or the main shop grows. Only the last can fail, and then the price goes back to where it
 * was taken from.
 */
#include "game/player/Investing.h"

#include <algorithm>

#include "framework/text/Language.h"
#include "game/data/ChipModel.h"
#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/Invest.h"
#include "game/data/Region.h"
#include "game/drawing/Popups.h"
#include "game/player/Player.h"

namespace brothwick::Investing {
namespace {

using data::Invest;

// Money or points, whichever the plan costs.
void AddToPurse(const Invest& plan, int amount) {
  Player& player = Player::GetInstance();
  if (plan.GetCostType() == Invest::COST_TYPE_POINT) {
    player.AddResearchPoint(amount);
  } else {
    player.AddMoney(MONEY_TYPE_OTHER, amount);
  }
}

// Takes back what Begin did: the same cost returns to the same purse, so a plan of 300 points
// gives 300 points back. isGet_ stays untouched, for nothing was handed out.
void GiveBack(Invest& plan) {
  AddToPurse(plan, plan.GetCost());
  plan.exeTime_ = -1;
  Popups::GetInstance().AddPopup(
      Language::LT(u"<co=25,25,255><0></co>の費用が戻りました", plan.name_));
}

// The search goes on after a hit, so a guest who is listed in several regions is found in each.
// customerFind_ runs parallel to customer_: the same i means the same resident.
void BringToRegions(int customer) {
  for (const auto& region : DataTables::GetInstance().regionList_) {
    for (int i = 0; i < region->customer_.Size(); i++) {
      if (region->customer_[i].customer == customer) region->customerFind_[i] = Lib::YES;
    }
  }
}

}  // namespace

int CountRunning() {
  const auto& plans = DataTables::GetInstance().investmentList_;
  return static_cast<int>(
      std::ranges::count_if(plans, [](const auto& plan) { return plan->IsExe(); }));
}

// The first reason that holds is the answer: with a limit of 2 and two plans running, TooMany
// comes back even when the purse is empty too. A price equal to what is there can be paid.
Result Check(const Invest& plan) {
  const Player& player = Player::GetInstance();
  if (plan.IsExe()) return Result::RunsAlready;
  if (CountRunning() >= player.state_[STATE_INVEST_NUM]) return Result::TooMany;
  if (plan.GetCostType() == Invest::COST_TYPE_POINT) {
    return player.GetResearchPoint() < plan.GetCost() ? Result::NoPoints : Result::Done;
  }
  return player.GetMoney() < plan.GetCost() ? Result::NoMoney : Result::Done;
}

Result Begin(Invest& plan) {
  const Result result = Check(plan);
  if (result != Result::Done) return result;
  AddToPurse(plan, -plan.GetCost());
  plan.StartExe();
  return result;
}

std::optional<Get> GetGoods(const Invest& plan) {
  constexpr int kTaste = 5;  // of an ingredient, so that it can be cooked with at once
  const auto pieces = [&](Get::Type type, int num) { return Get{type, plan.script_[1], num}; };
  switch (plan.GetResult()) {
    case Invest::SCR_MAP_CHIP: return pieces(Get::TYPE_MAP_CHIP, 1);
    case Invest::SCR_TOPPING: return pieces(Get::TYPE_TOPPING, kTaste);
    case Invest::SCR_SOUP: return pieces(Get::TYPE_SOUP, kTaste);
    case Invest::SCR_NOODLES: return pieces(Get::TYPE_NOODLES, kTaste);
    default: return {};
  }
}

Ptr<const data::Region> GetHome(const Invest& plan) {
  if (plan.GetResult() != Invest::SCR_CUSTOMER) return {};
  for (const auto& region : DataTables::GetInstance().regionList_) {
    const auto lives = [&](const data::Region::Resident& resident) {
      return resident.customer == plan.script_[1];
    };
    // The first region that lists the guest wins, though BringToRegions marks him in all.
    if (std::ranges::any_of(region->customer_, lives)) return region.get();
  }
  return {};
}

bool Finish(Invest& plan) {
  const DataTables& tables = DataTables::GetInstance();
  if (const auto goods = GetGoods(plan)) {
    data::BaseDataExt& model = *tables.GetGoods(goods->type, goods->index);
    model.Arrive();
    model.Add(goods->num);
  }
  switch (plan.GetResult()) {
    case Invest::SCR_CUSTOMER: BringToRegions(plan.script_[1]); break;
    case Invest::SCR_CLERK: tables.clerkList_[plan.script_[1]]->find_ = Lib::YES; break;
    case Invest::SCR_MAIN_SHOP:
      // No goods have gone out by now, for GetGoods is empty for this kind of result. So there is
      // nothing but the price to undo.
      if (!Player::GetInstance().ExpansionMainShop()) {
        GiveBack(plan);
        return false;
      }
      Player::GetInstance().StartEvent(data::EV_EXPANSION_END);
      break;
    default: break;
  }
  plan.isGet_ = Lib::YES;
  Player::GetInstance().StartEvent(plan.endEvent_,
                                   {.charType = data::Talk::TYPE_INVEST, .charIndex = plan.id_});
  return true;
}

}  // namespace brothwick::Investing
