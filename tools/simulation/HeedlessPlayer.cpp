#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Hiring.h"
#include "game/player/Player.h"
#include "tools/simulation/Business.h"
#include "tools/simulation/Kitchen.h"
#include "tools/simulation/SimulatedPlayer.h"

namespace brothwick::simulation {
namespace {

// Skips all that is said. He puts every lesson's bowl onto the menu, enlarges as soon as he can
// pay, and fills the staff with whoever is first on the list; they all wait on tables. A handy one
// also sets up what his kitchen has room for, and lets his first newcomer cook.
class HeedlessPlayer : public SimulatedPlayer {
 public:
  enum class Hands { Idle, Handy };
  explicit HeedlessPlayer(Hands hands) : hands_(hands) {}

 private:
  Ref<RamenRecipe> CookFromPackets() override {
    return Kitchen::CookPackets(kPocketMoney, Choice::Best);
  }
  Ref<RamenRecipe> CookHomeMade() override { return Kitchen::ServeSomethingNew(0, Choice::Best); }

  void LookRound() override {
    Business::Enlarge(Player::GetInstance().GetMoney());
    Hire();
    if (hands_ == Hands::Handy) Business::Furnish();
  }

  void Hire() {
    StoreInfo& shop = Kitchen::GetShop();
    const Vector<Ptr<Clerk>> candidates = Hiring::GetCandidates();
    if (candidates.IsEmpty() || Hiring::Hire(shop, *candidates[0]) != Hiring::Result::Done) return;
    const bool cooks = hands_ == Hands::Handy && !std::exchange(hasHired_, true);
    shop.clerk_.LastElement()->mainCategory_ =
        cooks ? HumanClerk::MAIN_CATEGORY_COOKING : HumanClerk::MAIN_CATEGORY_SERVICE;
  }

  static constexpr int kPocketMoney = 400;

  const Hands hands_;
  bool hasHired_ = false;
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeHeedlessPlayer() {
  return std::make_unique<HeedlessPlayer>(HeedlessPlayer::Hands::Idle);
}

std::unique_ptr<SimulatedPlayer> MakeHandyPlayer() {
  return std::make_unique<HeedlessPlayer>(HeedlessPlayer::Hands::Handy);
}

}  // namespace brothwick::simulation
