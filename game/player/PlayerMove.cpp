#include <algorithm>
#include <climits>

#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/GameDate.h"
#include "game/data/Region.h"
#include "game/drawing/LibMath.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"
#include "game/player/Player.h"
#include "runtime/util/Log.h"

// How the main shop moves and grows, and who is there when it opens again.

namespace brothwick {
namespace {

// The head of the line first, and last whoever is still on his way.
Vector<Ptr<HumanCustomer>> GetGuestsInOrder(const StoreInfo& shop) {
  Vector<Ptr<HumanCustomer>> guests = shop.line_.GetGuests();
  std::ranges::stable_sort(guests, {}, [](const Ptr<HumanCustomer>& guest) {
    return guest->storeQueueIndex_ == -1 ? INT_MAX : guest->storeQueueIndex_;
  });
  return guests;
}

// The whole town comes to see what is new.
void InviteTown(data::Region& home, StoreInfo& shop) {
  home.AddVibrancy(home.vibrancyDef_);
  home.AddAppetite(home.appetiteDef_);
  shop.ExeFever();
}

}  // namespace

bool Player::ChangeRegion(int region) {
  if (!MoveMainShop(*DataTables::GetInstance().regionList_[region], mainShopScale_)) return false;
  regionIndex_ = region;
  OpenMainShop();
  return true;
}

bool Player::BuyRegion(const data::Region& region) {
  data::Region& home = GetRegion();
  if (region.cost_ > GetMoney() || !ChangeRegion(region.id_)) return false;
  home.wasHome_ = true;
  AddMoney(MONEY_TYPE_OTHER, -region.cost_);
  if (!region.wasHome_) {
    InviteTown(GetRegion(), GetMainShopInfo());
    StartEvent(data::EV_CHANGE_REGION_END, {.text = region.name_});
  }
  return true;
}

// Whoever was there is there again.
bool Player::ExpansionMainShop() {
  const int scale = std::min(mainShopScale_ + 1, kLargestMainShop);
  const Vector<Ptr<HumanCustomer>> guests = GetGuestsInOrder(GetMainShopInfo());
  for (const Ptr<HumanCustomer>& guest : guests) guest->StepAside();
  const bool isDone = MoveMainShop(GetRegion(), scale);
  for (const Ptr<HumanCustomer>& guest : guests) guest->ComeBack(GetMainShopInfo());
  if (!isDone) return false;
  mainShopScale_ = scale;
  OpenMainShop();
  InviteTown(GetRegion(), GetMainShopInfo());
  return true;
}

bool Player::MoveMainShop(const data::Region& region, int scale) {
  try {
    mainShopMap_->MoveMainShop(region, scale);
  } catch (const std::exception& error) {
    Log::Error(u"The main shop stays as it is", error);
    return false;
  }
  return true;
}

// With full pots, for a crowd that finds none turns away. At night nobody comes.
void Player::OpenMainShop() {
  StoreInfo& shop = GetMainShopInfo();
  shop.SoupCharge();
  if (GameDate::GetNow().IsNightTime()) return;
  InviteNeighbours(shop, shop.GetChair().Size() - shop.line_.GetGuests().Size());
}

// They set out one after another.
void Player::InviteNeighbours(StoreInfo& shop, int number) const {
  constexpr int kInterval = 40;  // ticks
  const Vector<Ptr<data::Customer>> residents = GetRegion().GetEnableCustomer();
  if (residents.IsEmpty()) return;
  for (int i = 0; i < number; i++) {
    const data::Customer& model = *residents[Lib::Random(residents.Size())];
    People::GetInstance()
        .AddCustomer(model, *mainShopMap_, mainShopMap_->GetAppearPos())
        .GoStore(shop, kInterval * i);
  }
}

}  // namespace brothwick
