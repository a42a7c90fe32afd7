#include "game/data/Region.h"
#include "game/player/Player.h"
#include "tools/simulation/Business.h"
#include "tools/simulation/Kitchen.h"
#include "tools/simulation/SimulatedPlayer.h"
#include "tools/simulation/Town.h"

namespace brothwick::simulation {
namespace {

// Spends all that he has, at once, on whatever is new, dear and big, and enters whatever there is.
// After some months in debt he has learned to keep the wages, and to cook what his guests like.
class HastyPlayer : public SimulatedPlayer {
  Ref<RamenRecipe> CookFromPackets() override {
    return Kitchen::CookSomethingNew(Player::GetInstance().GetMoney(), GetTaste());
  }
  Ref<RamenRecipe> CookHomeMade() override { return Cook(); }

  void LookRound() override {
    const bool isNewMonth = HasBegunMonth();
    if (isNewMonth && Player::GetInstance().GetMoney() < 0) monthsInDebt_++;
    Business::Furnish();
    Business::SpendRankPoints(Choice::Dearest);
    if (HasNewGoods()) Cook();
    Business::Enlarge(GetBudget());
    Business::Hire(GetBudget(), Choice::Dearest);
    Business::Invest(GetBudget(), Choice::Dearest);
    Business::Upgrade(GetBudget(), Choice::Dearest);
    Town::OpenBranch(GetBudget());
    Town::Build(GetBudget(), Choice::Dearest);
    Town::CareForRegion(GetBudget(), data::Region::WARNING_RATIO);
    if (!isNewMonth) return;
    Town::EnterRally(GetBudget(), kAnyChance);
    Town::ChallengeRival(GetBudget(), kAnyChance);
  }
  void EnterContest() override { Town::EnterContest(); }

  static constexpr int kAnyChance = 0;

  bool HasLearned() const {
    constexpr int kLesson = 3;
    return monthsInDebt_ >= kLesson;
  }
  int64_t GetBudget() const {
    return Player::GetInstance().GetMoney() - (HasLearned() ? Business::GetMonthlyCosts() : 0);
  }
  Choice GetTaste() const { return HasLearned() ? Choice::Best : Choice::Dearest; }
  Ref<RamenRecipe> Cook() {
    return Kitchen::ServeSomethingNew(Player::GetInstance().GetMoney(), GetTaste());
  }

  int monthsInDebt_ = 0;
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeHastyPlayer() { return std::make_unique<HastyPlayer>(); }

}  // namespace brothwick::simulation
