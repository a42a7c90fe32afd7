/*
 * Sells the next step of an upgrade, which is a level if it is open and the unlocking if it isn't.
 * GetTerms describes that step, and both the price and the purchase are built on it. Buy tests all
 * terms before it pays for the first, so a refusal costs nothing.
 */
#include "game/player/Upgrading.h"

#include <algorithm>

#include "game/map/StoreInfo.h"
#include "game/player/Player.h"

namespace brothwick::Upgrading {
namespace {

using data::Custom;
using Lock = Custom::Lock;

Result Refuse(const Term& term) {
  switch (term.kind) {
    case Lock::LOCK_RANK: return Result::LowRank;
    case Lock::LOCK_MEDAL: return Result::NoPoints;
    default: return Result::NoMoney;
  }
}

// A rank matches neither line, so it is required but not used up.
void Pay(const Term& term) {
  Player& player = Player::GetInstance();
  if (term.kind == Lock::LOCK_MEDAL) player.AddResearchPoint(-term.amount);
  if (term.kind == Lock::LOCK_MONEY) player.AddMoney(MONEY_TYPE_OTHER, -term.amount);
}

}  // namespace

bool Term::IsMet() const {
  const Player& player = Player::GetInstance();
  switch (kind) {
    case Lock::LOCK_RANK: return player.managementRank_ >= amount;
    case Lock::LOCK_MEDAL: return player.GetResearchPoint() >= amount;
    default: return player.GetMoney() >= amount;
  }
}

Vector<Term> GetTerms(const Custom& upgrade) {
  if (upgrade.IsLvMax()) return {};
  if (upgrade.IsOpen()) {
    const bool isInPoints = upgrade.costType_ == Custom::COST_TYPE_POINT;
    return {{isInPoints ? Lock::LOCK_MEDAL : Lock::LOCK_MONEY, upgrade.GetCost()}};
  }
  Vector<Term> terms;
  // Each entry of the script is a pair, first the kind and then the amount: LOCK_RANK with 3 asks
  // for rank 3.
  for (const Array<int>& term : upgrade.GetLockTerm()->script_) {
    terms.AddElement({static_cast<Lock::Kind>(term[0]), term[1]});
  }
  return terms;
}

Price GetPrice(const Custom& upgrade) {
  Price price;
  for (const Term& term : GetTerms(upgrade)) {
    // An empty price therefore has several meanings: a term isn't met, the upgrade is complete, or
    // only a rank was asked for.
    if (!term.IsMet()) return {};
    if (term.kind == Lock::LOCK_MONEY) price.money += term.amount;
    if (term.kind == Lock::LOCK_MEDAL) price.points += term.amount;
  }
  return price;
}

// The ramen itself knows: the level is raised for as long as it is asked.
int ForeseeDifficulty(Custom& upgrade) {
  if (upgrade.IsLvMax()) return 0;
  int most = 0;
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    for (const Ref<RamenRecipe>& ramen : shop->menu_) {
      // The level goes up just for the second question and comes down before the next ramen, so
      // each one is compared with its present difficulty. The maximum starts at 0, so a ramen that
      // gets easier doesn't show.
      const int before = ramen->GetDifficult();
      upgrade.exeNum_++;
      most = std::max(most, ramen->GetDifficult() - before);
      upgrade.exeNum_--;
    }
  }
  return most;
}

Result Buy(Custom& upgrade) {
  if (upgrade.IsLvMax()) return Result::Complete;
  const Vector<Term> terms = GetTerms(upgrade);
  for (const Term& term : terms) {
    // The first unmet term, in the order of the script, gives the reason.
    if (!term.IsMet()) return Refuse(term);
  }
  for (const Term& term : terms) Pay(term);
  // Unlocking is a step of its own and leaves the level as it is. The first level has to be bought
  // by another call.
  if (!upgrade.IsOpen()) {
    upgrade.UnLock();
    return Result::Unlocked;
  }
  upgrade.exeNum_++;
  return Result::Raised;
}

}  // namespace brothwick::Upgrading
