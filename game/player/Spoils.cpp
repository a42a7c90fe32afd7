/*
 * Turns a rival who has to close into money, experience and caskets for the company. Take draws
 * all of it from his model while his store still stands, then removes the store, and credits the
 * player last.
 */
#include "game/player/Spoils.h"

#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/player/Player.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick {
namespace {

Spoils Draw(const data::EnemyStoreModel& rival, std::optional<WonBattle> battle) {
  Spoils spoils;
  constexpr int kBroke = 4;  // whoever closes by himself has spent most of it
  // Without a battle a quarter is left: a draw of 1000 brings 250.
  spoils.money = Lib::GetRand(rival.getMoney_[0], rival.getMoney_[1]) / (battle ? 1 : kBroke);
  spoils.experience = Lib::GetRand(rival.getExp_[0], rival.getExp_[1]);
  if (battle) {
    spoils.experience =
        Truncate(static_cast<float>(spoils.experience) * GetExperienceRatio(battle->rating));
  }
  spoils.caskets = rival.GetCasket();
  return spoils;
}

// They have done nothing wrong, so they leave in good spirits.
void CloseDown(StoreInfo& rival) {
  ShopMap& map = *rival.map_;
  // A copy of the list, taken while the store still exists, because the guests are sent home only
  // after it has gone.
  const Vector<Ptr<HumanCustomer>> guests = rival.line_.GetGuests();
  map.DestructStore(rival);
  map.UpdataMapInfo();
  for (const Ptr<HumanCustomer>& guest : guests) guest->ForceGoHome();
}

}  // namespace

float GetExperienceRatio(int rating) {
  constexpr std::array kRatios = {2.5f, 1.5f, 1.0f, 0.75f};
  // A rating outside 0 to 3 throws here.
  return kRatios.at(rating);
}

Vector<int> SplitReward(int amount, int unit, int most) {
  // Rounds the size of a piece up to whole units, so that there are never more than the most. For
  // 470 in units of 10 and at most 20 pieces, 469 / 200 + 1 gives 3 units: 15 pieces of 30 and one
  // of 20. An amount of zero gives an empty list.
  const int piece = ((amount - 1) / (unit * most) + 1) * unit;
  Vector<int> pieces;
  for (int rest = amount; rest > 0; rest -= piece) pieces.AddElement(std::min(rest, piece));
  return pieces;
}

Spoils Spoils::Take(StoreInfo& rival, std::optional<WonBattle> battle) {
  Player& player = Player::GetInstance();
  const data::EnemyStoreModel& model = rival.enemyInfo_->GetModel();
  if (model.IsSuper()) player.count_[COUNT_SUPER_STORE]++;
  if (battle) player.defeatRival_++;  // at a month's end he has been counted already
  // Has to happen before the store is closed down, while the rival and his model can still be
  // asked.
  const Spoils spoils = Draw(model, battle);
  CloseDown(rival);
  player.AddMoney(MONEY_TYPE_OTHER, spoils.money);
  player.AddManagementExp(spoils.experience);
  for (const data::Casket::Prize& casket : spoils.caskets) player.TakeReward(casket.content);
  return spoils;
}

}  // namespace brothwick
