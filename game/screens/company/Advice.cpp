#include "game/screens/company/Advice.h"

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/GameDate.h"
#include "game/data/Invest.h"
#include "game/data/Region.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibTexts.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Hiring.h"
#include "game/player/Player.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::StoreEquip;

constexpr int kSeatsOfCook = 5, kSeatsOfWaiter = 3;  // that one of them can serve
constexpr int kNothing = -1;                         // stands in an empty place of the kitchen

int GetAllImpact(RamenParam param) { return Player::GetInstance().GetRivalImpact(param); }

// Per cent that it costs the main shop if rivals press that hard.
int GetLoss(int impact) { return Player::GetInstance().GetMainShopInfo().GetRivalEffect(impact); }

// A month that is over: 1 is the last one.
const StoreInfo::Books& GetBooks(const StoreInfo& shop, int monthsAgo) {
  return shop.oldMonthly_.at((GameDate::GetNow().month + 11 - monthsAgo) % 12);
}

// Nobody where there is no room for one more.
int CountMissing(const StoreInfo& shop, HumanClerk::Category duty, int seats) {
  if (!Hiring::HasRoom(shop)) return 0;
  return std::max(shop.GetChair().Size() / seats - CountClerks(shop, duty), 0);
}

bool IsHalfOfDay(int hours) {
  constexpr int kOpenHours = 16;
  return hours * 2 >= kOpenHours;
}

// Guests had to wait for half of the time.
bool WasCrowded(const StoreInfo& shop) { return IsHalfOfDay(GetBooks(shop, 1).crowdedHours); }

// Many queue for their ticket beside free seats; more of them would help nobody.
bool WouldFillMoreSeats(const StoreInfo& shop) { return IsHalfOfDay(GetBooks(shop, 1).fullHours); }

bool IsLargerShopOnOffer() {
  return std::ranges::any_of(DataTables::GetInstance().investmentList_, [](const auto& plan) {
    return plan->find_ == Lib::YES && plan->isGet_ != Lib::YES && !plan->IsExe() &&
           plan->GetResult() == data::Invest::SCR_MAIN_SHOP;
  });
}

// A fever brings guests, and without one they are missing.
bool WasFeverBefore(const StoreInfo& shop) {
  constexpr int kHours = 3;
  const StoreInfo::Books &last = GetBooks(shop, 1), &before = GetBooks(shop, 2);
  return last.guestNum < before.guestNum && last.feverHours + kHours <= before.feverHours;
}

int CountEquip(const StoreInfo& shop, int type) {
  return static_cast<int>(std::ranges::count_if(shop.equipChips_, [&](const Ptr<ShopChip>& chip) {
    return chip->store_->equip_->GetModelType() == type;
  }));
}

// An empty one, or one of those whose kind the kitchen has most of.
std::optional<int> FindPlaceForStove(const StoreInfo& shop) {
  if (CountEquip(shop, kNothing) > 0) return kNothing;
  const int boilers = CountEquip(shop, StoreEquip::TYPE_BOIL);
  const int workTops = CountEquip(shop, StoreEquip::TYPE_WORKTOP);
  if (std::max(boilers, workTops) < 2) return {};
  return boilers >= workTops ? StoreEquip::TYPE_BOIL : StoreEquip::TYPE_WORKTOP;
}

// Small ones never run out.
const StoreEquip& FindBestStove() {
  Ptr<const StoreEquip> best;
  for (const auto& model : DataTables::GetInstance().storeEquipList_) {
    const bool isAtHand = model->IsFound() && (!model->IsNumLimit() || model->GetNum() > 0);
    if (model->type_ != StoreEquip::TYPE_STOVE || !isAtHand) continue;
    if (!best || model->stoveNum_ > best->stoveNum_) best = model.get();
  }
  return *best;
}

std::optional<String> FillKitchen(const StoreInfo& shop) {
  if (const auto stove = FindMissingStove(shop)) {
    const String& name = stove->model.name_;
    if (stove->instead == kNothing) return Language::LT(u"厨房の空きに<0>を", name);
    return Language::LT(u"<0>を1台、<1>に",
                        String(StoreEquip::TYPE_LIST[stove->instead]) + u'\t' + name);
  }
  if (CountEquip(shop, kNothing) > 0) return Language::LT(u"厨房の空きに道具を");
  return {};
}

// As soon as a single megaphone or bell brings back all that is gone.
std::optional<String> WakeStreet() {
  constexpr int kTired = 75;
  const data::Region& home = Player::GetInstance().GetRegion();
  const int vibrancy = home.GetVibrancyRatio(), appetite = home.GetAppetiteRatio();
  if (std::min(vibrancy, appetite) > kTired) return {};
  return Language::LT(vibrancy <= appetite ? u"メガホンの出番" : u"腹ぺこベルの出番");
}

// What keeps a full shop from serving more.
std::optional<String> Widen(const StoreInfo& shop) {
  if (auto kitchen = FillKitchen(shop)) return kitchen;
  if (auto staff = AskForStaff(shop)) return staff;
  if (shop.dataModelID_ >= ShopChain::kLargestMainShop) return WakeStreet();
  if (!WouldFillMoreSeats(shop) || !IsLargerShopOnOffer()) return {};
  return Language::LT(u"席をふやせばもっと来ます");
}

bool IsTasteLost(const StoreInfo& shop) {
  constexpr int kEnough = 80;  // per cent that is left of it
  return std::ranges::any_of(shop.clerk_, [&](const Ptr<HumanClerk>& clerk) {
    return clerk->mainCategory_ == HumanClerk::MAIN_CATEGORY_COOKING &&
           std::ranges::any_of(shop.menu_, [&](const Ref<RamenRecipe>& ramen) {
             const int difficulty = RamenTicket::ForeseeDifficulty(*ramen);
             return clerk->clerk_->GetRamenFinishRatio(difficulty) < kEnough;
           });
  });
}

std::optional<String> NameRivals() {
  constexpr int kLeast = 10;
  const int loss = GetLoss(GetMost(GetAllImpact));
  if (loss < kLeast) return {};
  return Language::LT(u"ﾗｲﾊﾞﾙ店のせいで味は最大<0>％減", loss);
}

std::optional<String> FindRemedy(const StoreInfo& shop) {
  if (WasFeverBefore(shop)) return Language::LT(u"先月はフィーバーでした");
  if (WasCrowded(shop)) {
    if (auto remedy = Widen(shop)) return remedy;
  }
  if (IsTasteLost(shop)) return Language::LT(u"調理担当の育成を");
  return {};
}

}  // namespace

// Whoever fills a bowl keeps a stove to himself.
std::optional<MissingStove> FindMissingStove(const StoreInfo& shop) {
  const int stoves = CountEquip(shop, StoreEquip::TYPE_STOVE);
  if (!WasCrowded(shop) || stoves >= shop.GetChair().Size() / kSeatsOfCook) return {};
  const auto place = FindPlaceForStove(shop);
  if (!place) return {};
  return MissingStove{.model = FindBestStove(), .instead = *place};
}

bool LacksCook(const StoreInfo& shop) {
  return CountMissing(shop, HumanClerk::MAIN_CATEGORY_COOKING, kSeatsOfCook) > 0;
}

std::optional<String> AskForStaff(const StoreInfo& shop) {
  if (!WasCrowded(shop)) return {};
  if (const int cooks = CountMissing(shop, HumanClerk::MAIN_CATEGORY_COOKING, kSeatsOfCook)) {
    return Language::LT(u"調理担当が<0>人足りません", cooks);
  }
  if (const int waiters = CountMissing(shop, HumanClerk::MAIN_CATEGORY_SERVICE, kSeatsOfWaiter)) {
    return Language::LT(u"接客担当が<0>人足りません", waiters);
  }
  return {};
}

std::optional<String> AdviseMainShop(StringView moreGuests) {
  const StoreInfo& shop = Player::GetInstance().GetMainShopInfo();
  std::optional<String> remedy = FindRemedy(shop);
  if (!remedy && !WasCrowded(shop)) {
    if (auto rivals = NameRivals()) return rivals;
    remedy = WakeStreet();
  }
  if (!remedy) return {};
  return Language::LT(u"客<0>人、<1>", String(moreGuests) + u'\t' + *remedy);
}

// All together cost no more than they do: an item may keep them off.
int GetLossTo(const EnemyStore& rival) {
  return GetLoss(GetMost(
      [&](RamenParam param) { return std::min(rival.GetImpact(param), GetAllImpact(param)); }));
}

}  // namespace brothwick
