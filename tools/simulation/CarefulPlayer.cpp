#include <algorithm>
#include <functional>

#include "game/data/Region.h"
#include "game/player/Player.h"
#include "tools/simulation/Business.h"
#include "tools/simulation/Kitchen.h"
#include "tools/simulation/SimulatedPlayer.h"
#include "tools/simulation/Town.h"

namespace brothwick::simulation {
namespace {

// Keeps enough for the next wages, enlarges as soon as he can, cooks when there is something new to
// cook with, and enters what he can win. For all else he sets money aside at the beginning of the
// month.
class CarefulPlayer : public SimulatedPlayer {
  Ref<RamenRecipe> CookFromPackets() override {
    return Kitchen::CookSomethingNew(GetFoodBudget(), Choice::Best);
  }
  Ref<RamenRecipe> CookHomeMade() override { return Cook(); }

  void LookRound() override {
    Business::Furnish();
    Business::SpendRankPoints(Choice::Best);
    if (Business::Enlarge(GetSpare())) return;
    if (HasNewGoods()) Cook();
    if (Business::Hire(GetSpare(), Choice::Best)) return;
    Town::CareForRegion(GetSpare(), data::Region::WARNING_RATIO);
    if (HasBegunMonth()) {
      allowance_ = GetSpare() / (Business::GetEnlargingPrice() > 0 ? 4 : 2);
      Business::TakeExam(GetSpare());
      Town::OpenBranch(GetSpare());
      Spend([](int64_t budget) { Town::EnterRally(budget, kGoodChance); });
      Spend([](int64_t budget) { Town::ChallengeRival(budget, kGoodChance); });
      Spend([](int64_t budget) { Town::Build(budget, Choice::Best); });
    }
    if (!WillSoonEnlarge()) Spend([](int64_t budget) { Business::Invest(budget, Choice::Best); });
    Spend([](int64_t budget) { Business::Upgrade(budget, Choice::Best); });
    Spend([](int64_t budget) { Business::Train(budget); });
  }
  void EnterContest() override { Town::EnterContest(); }

  static constexpr int kGoodChance = 1;

  static int64_t GetMoney() { return Player::GetInstance().GetMoney(); }
  static int64_t GetSpare() {
    constexpr int kReserve = 1000;
    return GetMoney() - kReserve - Business::GetMonthlyCosts();
  }

  // Once he has half of the money, another plan would only be in the way.
  static bool WillSoonEnlarge() {
    const int64_t price = Business::GetEnlargingPrice();
    return price > 0 && price <= 2 * GetMoney();
  }

  void Spend(const std::function<void(int64_t budget)>& act) {
    const int64_t before = GetMoney();
    act(std::min(allowance_, GetSpare()));
    allowance_ -= std::max<int64_t>(before - GetMoney(), 0);
  }

  static int64_t GetFoodBudget() { return std::max<int64_t>(800, GetSpare() / 5); }
  Ref<RamenRecipe> Cook() { return Kitchen::ServeSomethingNew(GetFoodBudget(), Choice::Best); }

  int64_t allowance_ = 0;  // that is left this month
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeCarefulPlayer() { return std::make_unique<CarefulPlayer>(); }

}  // namespace brothwick::simulation
