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
    if (const int goods = Kitchen::CountGoods(); goods > goodsKnown_) {
      goodsKnown_ = goods;
      Cook();
    }
    Business::Invest(GetMoney(), Choice::Dearest);
    Business::Build(GetMoney(), Choice::Dearest);
    Business::ChallengeRival(GetMoney(), 0);
    Business::CareForRegion(GetMoney());
  }
  void EnterContest() override { Business::EnterContest(); }

  static int64_t GetMoney() { return Player::GetInstance().GetMoney(); }
  static void Cook() {
    const bool isHomeMade = Player::GetInstance().CheckEventFlag(FLAG_OPEN_S_N_CREATE);
    const Ref<RamenRecipe> ramen = isHomeMade ? Kitchen::CookHomeMade(GetMoney(), Choice::Dearest)
                                              : Kitchen::CookPackets(GetMoney(), Choice::Dearest);
    Kitchen::Decorate(ramen, GetMoney(), Choice::Dearest);
    Kitchen::Serve(ramen, Choice::Dearest);
  }

  int goodsKnown_ = 0;
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeHastyPlayer() { return std::make_unique<HastyPlayer>(); }

}  // namespace brothwick::simulation
