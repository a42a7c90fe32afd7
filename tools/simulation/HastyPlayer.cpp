#include "game/player/Player.h"
#include "tools/simulation/Business.h"
#include "tools/simulation/SimulatedPlayer.h"

namespace brothwick::simulation {
namespace {

// Spends all that he has, at once, on whatever is new, dear and big.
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
    Business::Build(GetMoney(), Choice::Dearest);
    Business::ChallengeRival(GetMoney(), 0);
    Business::CareForRegion(GetMoney());
  }
  void EnterContest() override { Business::EnterContest(); }

  static int64_t GetMoney() { return Player::GetInstance().GetMoney(); }
  static void Cook() { Kitchen::CookSomethingNew(GetMoney(), Choice::Dearest); }
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeHastyPlayer() { return std::make_unique<HastyPlayer>(); }

}  // namespace brothwick::simulation
