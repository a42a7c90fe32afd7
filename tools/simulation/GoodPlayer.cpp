#include <algorithm>
#include <functional>

#include "game/player/Player.h"
#include "tools/simulation/Business.h"
#include "tools/simulation/Kitchen.h"
#include "tools/simulation/SimulatedPlayer.h"
#include "tools/simulation/Town.h"

namespace brothwick::simulation {
namespace {

// Plays as people do who like the game. A part of the money goes into better goods and staff, the
// rest is saved for the next branch, grade or region as soon as one is near. Each month there is a
// new bowl and the dearest plan, and what is left improves buildings. What he cooks depends on his
// taste: so two of them show what a better menu is worth.
class GoodPlayer : public SimulatedPlayer {
 public:
  explicit GoodPlayer(Choice taste) : taste_(taste) {}

 private:
  Ref<RamenRecipe> CookFromPackets() override {
    return Kitchen::CookSomethingNew(GetFoodBudget(), taste_);
  }
  Ref<RamenRecipe> CookHomeMade() override { return Cook(); }

  void LookRound() override {
    const bool isNewMonth = HasBegunMonth();
    Business::Furnish();
    Business::SpendRankPoints(Choice::Best);
    if (Business::Enlarge(GetSpare())) return;
    if (HasNewGoods() || isNewMonth) Cook();
    if (Business::Hire(GetSpare(), Choice::Best)) return;
    if (isNewMonth) {
      Business::TakeExam(GetSpare());
      Town::OpenBranch(GetSpare());
      Town::MoveOn(GetSpare());
      Town::EnterRally(GetSpare() / 2, kFairChance);
      Town::ChallengeRival(GetSpare() / 4, kGoodChance);
      allowance_ = GetSpare() / 2;
    }
    Town::CareForRegion(GetSpare(), kStillLively);
    Spend([](int64_t budget) { Business::Upgrade(budget, Choice::Best); });
    Spend([](int64_t budget) { Business::Train(budget); });
    if (IsSaving()) return;
    Business::Invest(GetSpare(), Choice::Dearest);
    Town::Build(GetSpare() / 2, Choice::Dearest);
    Spend([](int64_t budget) { Town::Improve(budget); });
  }
  void EnterContest() override { Town::EnterContest(); }

  static constexpr int kFairChance = 1, kGoodChance = 2;
  static constexpr int kStillLively = 80;  // per cent

  static int64_t GetMoney() { return Player::GetInstance().GetMoney(); }
  static int64_t GetSpare() {
    constexpr int kReserve = 1000;
    return GetMoney() - kReserve - Business::GetMonthlyCosts();
  }

  // Once he has a third of the money, another plan would only be in the way.
  static bool IsSaving() {
    const int64_t goal = std::max(
        {Business::GetEnlargingPrice(), Business::GetExamPrice(), Town::GetNextPlacePrice()});
    return goal > 0 && goal <= 3 * GetMoney();
  }

  void Spend(const std::function<void(int64_t budget)>& act) {
    const int64_t before = GetMoney();
    act(std::min(allowance_, GetSpare()));
    allowance_ -= std::max<int64_t>(before - GetMoney(), 0);
  }

  static int64_t GetFoodBudget() { return std::max<int64_t>(800, GetSpare() / 5); }
  Ref<RamenRecipe> Cook() { return Kitchen::ServeSomethingNew(GetFoodBudget(), taste_); }

  const Choice taste_;
  int64_t allowance_ = 0;  // for upgrades, lessons and buildings, that is left this month
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeGoodPlayer() {
  return std::make_unique<GoodPlayer>(Choice::Best);
}

std::unique_ptr<SimulatedPlayer> MakePlainCook() {
  return std::make_unique<GoodPlayer>(Choice::Cheapest);
}

}  // namespace brothwick::simulation
