#include "game/data/GameDate.h"
#include "game/player/Player.h"
#include "tools/simulation/Business.h"
#include "tools/simulation/SimulatedPlayer.h"

namespace brothwick::simulation {
namespace {

// Keeps enough for the next wages, enlarges as soon as he can, cooks when there is something new to
// cook with, and enters what he can win.
class CarefulPlayer : public SimulatedPlayer {
  void CookFirstRamen() override { Cook(); }
  void CookFirstHomeMade() override { Cook(); }

  void LookRound() override {
    Business::Furnish();
    Business::SpendRankPoints(Choice::Best);
    if (Business::Enlarge(GetSpare())) return;
    if (HasNewGoods()) Cook();
    if (Business::Hire(GetSpare(), Choice::Best)) return;
    Business::CareForRegion(GetSpare());
    if (HasBegunMonth()) {
      Business::TakeExam(GetSpare());
      Business::EnterRally(GetSpare() / 2, kGoodChance);
      Business::ChallengeRival(GetSpare() / 2, kGoodChance);
      Business::Build(GetSpareBesideSavings() / 2, Choice::Best);
    }
    Business::Invest(GetSpareBesideSavings() / 2, Choice::Best);
    Business::Upgrade(GetSpareBesideSavings() / 4, Choice::Best);
  }
  void EnterContest() override { Business::EnterContest(); }

  static constexpr int kFood = 800, kReserve = 1000, kGoodChance = 2;

  static int64_t GetSpare() {
    return Player::GetInstance().GetMoney() - kReserve - Business::GetMonthlyCosts();
  }
  // While a larger shop is on offer, he saves two thirds of what comes in for it.
  static int64_t GetSpareBesideSavings() {
    return Business::GetEnlargingPrice() > 0 ? GetSpare() / 3 : GetSpare();
  }

  static void Cook() { Kitchen::CookSomethingNew(kFood, Choice::Best); }

  bool HasBegunMonth() {
    const int month = GameDate::GetNow().month;
    return std::exchange(month_, month) != month;
  }

  int month_ = 0;
};

}  // namespace

std::unique_ptr<SimulatedPlayer> MakeCarefulPlayer() { return std::make_unique<CarefulPlayer>(); }

}  // namespace brothwick::simulation
