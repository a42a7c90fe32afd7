#include "game/player/Player.h"
#include "tools/simulation/Business.h"
#include "tools/simulation/Kitchen.h"
#include "tools/simulation/SimulatedPlayer.h"
#include "tools/simulation/Town.h"

namespace brothwick::simulation {
namespace {

// Spends all that he has, at once, on whatever is new, dear and big, and enters whatever there is.
class HastyPlayer : public SimulatedPlayer {
  void CookFirstRamen() override { Cook(); }
  void CookFirstHomeMade() override { Cook(); }

  void LookRound() override {
    Business::Furnish();
    Business::SpendRankPoints(Choice::Dearest);
    Business::Enlarge(GetMoney());
    Business::Hire(GetMoney(), Choice::Dearest);
    if (HasNewGoods()) Cook();
    Business::Invest(GetMoney(), Choice::Dearest);
    Business::Upgrade(GetMoney(), Choice::Dearest);
    Town::OpenBranch(GetMoney());
    Town::Build(GetMoney(), Choice::Dearest);
    Town::CareForRegion(GetMoney());
    if (!HasBegunMonth()) return;
    Town::EnterRally(GetMoney(), kAnyChance);
    Town::ChallengeRival(GetMoney(), kAnyChance);
  }
  void EnterContest() override { Town::EnterContest(); }

  static constexpr int kAnyChance = 0;

  static int64_t GetMoney() { return Player::GetInstance().GetMoney(); }
  static void Cook() { Kitchen::CookSomethingNew(GetMoney(), Choice::Dearest); }
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeHastyPlayer() { return std::make_unique<HastyPlayer>(); }

}  // namespace brothwick::simulation
