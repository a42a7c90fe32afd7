#include "game/screens/company/Advice.h"

#include "framework/text/Language.h"
#include "game/data/Region.h"
#include "game/drawing/LibTexts.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

int GetAllImpact(RamenParam param) { return Player::GetInstance().GetRivalImpact(param); }

// Per cent that it costs the main shop if rivals press that hard.
int GetLoss(int impact) { return Player::GetInstance().GetMainShopInfo().GetRivalEffect(impact); }

// One cook serves three seats. Another one only helps as long as waiters stand idle.
std::optional<String> AskForCooks(const StoreInfo& shop, StringView moreGuests) {
  constexpr int kSeats = 3;
  const int seats = shop.GetChair().Size(), needed = (seats + kSeats - 1) / kSeats;
  const int cooks = CountClerks(shop, HumanClerk::MAIN_CATEGORY_COOKING);
  if (cooks >= needed || CountClerks(shop, HumanClerk::MAIN_CATEGORY_SERVICE) <= cooks) return {};
  return Language::LT(
      u"客<0>人・<1>席なら調理は<2>人",
      String(moreGuests) + u'\t' + JString::ValueOf(seats) + u'\t' + JString::ValueOf(needed));
}

std::optional<String> NameRivals() {
  constexpr int kLeast = 10;
  const int loss = GetLoss(GetMost(GetAllImpact));
  if (loss < kLeast) return {};
  return Language::LT(u"ﾗｲﾊﾞﾙ店のせいで味は最大<0>％減", loss);
}

// As soon as a single megaphone or bell brings back all that is gone.
std::optional<String> WakeStreet(StringView moreGuests) {
  constexpr int kTired = 75;
  const data::Region& home = Player::GetInstance().GetRegion();
  const int vibrancy = home.GetVibrancyRatio(), appetite = home.GetAppetiteRatio();
  if (std::min(vibrancy, appetite) > kTired) return {};
  return Language::LT(
      vibrancy <= appetite ? u"客<0>人・メガホンの出番" : u"客<0>人・腹ぺこベルの出番", moreGuests);
}

}  // namespace

std::optional<String> AdviseMainShop(StringView moreGuests) {
  if (auto cooks = AskForCooks(Player::GetInstance().GetMainShopInfo(), moreGuests)) return cooks;
  if (auto rivals = NameRivals()) return rivals;
  return WakeStreet(moreGuests);
}

// All together cost no more than they do: an item may keep them off.
int GetLossTo(const EnemyStore& rival) {
  return GetLoss(GetMost(
      [&](RamenParam param) { return std::min(rival.GetImpact(param), GetAllImpact(param)); }));
}

}  // namespace brothwick
