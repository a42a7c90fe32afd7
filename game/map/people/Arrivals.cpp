/*
 * Brings guests onto the maps. When an hour begins, a number of guests is drawn for the main map
 * and, once its flag is set, for each found region on the museum map; each guest to come gets a
 * delay in minutes on a stack. When a minute begins the delays count down, and whoever reaches 0
 * arrives: a guest is chosen, put on the map and sent to a shop, to a building or home.
 * GetIsStopStore chooses the shop.
 */
#include "game/map/people/Arrivals.h"

#include "game/data/ChipModel.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/drawing/LibMath.h"
#include "game/map/ShopChain.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"

namespace brothwick {
namespace {

using Guests = Vector<Ptr<data::Customer>>;

// Almost: there are 101 numbers to hit.
bool HitsPercent(int percent) { return Lib::Random(101) < percent; }

Ptr<const data::ItemData> GetFlyers() {
  return Company::GetInstance().GetUseOtherItem(data::ItemData::OTHER_TYPE_GUEST_UP);
}

// The list must not be empty, as its size is the divisor; both callers see to that first.
int GetAverageLv(const Guests& guests) {
  int sum = 0;
  for (const Ptr<data::Customer>& guest : guests) sum += guest->GetLv();
  return sum / guests.Size();
}

// The more the guests have grown, the more of them come.
int DrawMore(int averageLv) {
  struct Row {
    int lv, least, most;
  };
  // Rows go from high to low and the first one reached counts: an average of 30 stops at the row
  // of 24 and draws between 1 and 2. Below 6 nobody is added.
  constexpr Row GUEST_COME_TABLE[] = {{70, 2, 3}, {40, 2, 2}, {24, 1, 2}, {12, 1, 1}, {6, 0, 1}};
  for (const auto& [lv, least, most] : GUEST_COME_TABLE) {
    if (averageLv >= lv) return Lib::GetRand(least, most);
  }
  return 0;
}

// Guests who eat, per cent. The others walk by.
int DrawAppetite(const ShopMap& map, const data::Region& region) {
  int popular, charisma;
  if (map.IsMainShop()) {
    popular = map.stores_[0]->GetStoreParam(STORE_PARAM_POPULAR);
    charisma = map.stores_[0]->GetStoreParam(STORE_PARAM_CHARISMA);
  } else {
    popular = map.GetAllParamRate(ShopMap::Draw::Popular) / 4;
    charisma = map.GetAllParamRate(ShopMap::Draw::Charisma);
  }
  // Charisma skips the limits below: at 50, about one guest in twenty gets the full 100.
  if (Lib::Random(1001) < charisma) return 100;
  // Popularity 600 and a regional ratio of 40 give 20 + 20 = 40 per cent; flyers come on top, and
  // the clamp keeps the result between 10 and 75.
  int percent = popular / 30 + region.GetAppetiteRatio() / 2;
  if (const auto flyers = GetFlyers()) percent += flyers->effectValue_;
  return std::clamp(percent, 10, 75);
}

// Beginners come more often.
const data::Customer& DrawGuest(const Guests& guests) {
  const int average = GetAverageLv(guests);
  Vector<int> weights;
  for (const Ptr<data::Customer>& guest : guests) {
    // 25 against 10 makes a beginner two and a half times as likely. No weight is 0 and the list
    // isn't empty, so the choice below is used without a check.
    weights.AddElement(Lib::GetRatio(guest->GetLv(), average) <= 50 ? 25 : 10);
  }
  return *guests[*Lib::RandomChoice(weights.Span())];
}

bool VisitBuilding(const ShopMap& map, HumanCustomer& guest) {
  if (map.IsMainShop() || GameDate::GetNow().IsDeepNight()) return false;
  struct Sight {
    Ptr<ShopBuild> building;
    int percent;
  };
  Vector<Sight> sights;
  for (const auto& [type, percent] : {std::pair{data::ChipModel::BUILD_TYPE_FACILITY, 50},
                                      {data::ChipModel::BUILD_TYPE_EXERCISE, 25}}) {
    for (const Ptr<ShopBuild>& building : map.GetBuildChip(type)) {
      sights.AddElement({building, percent});
    }
  }
  // Buildings are tried in random order, each with its own chance; the first hit ends the search,
  // and all may miss.
  for (const int i : Lib::GetRandTable(sights.Size())) {
    if (!HitsPercent(sights[i].percent)) continue;
    guest.interestCount_ = HitsPercent(10) ? 1 : 0;
    guest.interestValue_ = 0;
    guest.GoBuild(*sights[i].building);
    return true;
  }
  return false;
}

enum class Aim { Meal, Walk };

void Enter(ShopMap& map, const data::Customer& model, Aim aim) {
  HumanCustomer& guest = People::GetInstance().AddCustomer(model, map, map.GetAppearPos());
  if (aim == Aim::Meal && !GameDate::GetNow().IsDeepNight()) {
    if (const Ptr<StoreInfo> store = Arrivals::GetIsStopStore(map, model)) {
      return guest.GoStore(*store);
    }
  }
  // Walkers end up here, and so do the hungry who found no shop or came late at night. About one
  // in five looks for a building; whoever visits none goes home.
  if (!HitsPercent(20) || !VisitBuilding(map, guest)) guest.Home();
}

void Arrive(ShopMap& map, const data::Region& region, bool isPassingBy) {
  const Guests guests = map.IsMainShop() ? region.GetEnableCustomer() : region.GetRegularCustomer();
  if (guests.IsEmpty()) return;
  if (isPassingBy && HitsPercent(80)) {
    return Enter(map, *guests[Lib::Random(guests.Size())], Aim::Walk);
  }
  const data::Customer& guest = DrawGuest(guests);
  Enter(map, guest, HitsPercent(DrawAppetite(map, region)) ? Aim::Meal : Aim::Walk);
}

int CountGuests(const ShopMap& map) {
  const auto isThere = [&](const Ref<HumanCustomer>& guest) { return guest->map_.get() == &map; };
  return static_cast<int>(std::ranges::count_if(People::GetInstance().GetCustomers(), isThere));
}

// On the main map every other one has something else to do.
void Invite(const ShopMap& map, const data::Region& region, Vector<data::ComingGuest>& coming) {
  const int number =
      Arrivals::DrawNumber(region, map.mode_, map.IsMainShop() ? 0 : CountGuests(map));
  for (int i = 0; i < number; i++) {
    // With 4 guests: 15 minutes, 5 to 15 more, and one more for each already added. A number of 0
    // never gets to the division.
    coming.AddElement({.minutes = 60 / number + Lib::GetRand(5, 15) + i,
                       .isPassingBy = map.IsMainShop() && i % 2 == 1});
  }
}

void AddCustomer(ShopMap& map, const data::Region& region, Vector<data::ComingGuest>& coming,
                 const GameDate::Begun& begun) {
  // The tick that begins an hour only invites; the countdown goes on with the next minute.
  if (begun.hour) return Invite(map, region, coming);
  // From the back, because a removal shifts the later entries; the flag is read before its entry
  // goes.
  for (int i = coming.Size() - 1; i >= 0; i--) {
    if (--coming[i].minutes > 0) continue;
    const bool isPassingBy = coming[i].isPassingBy;
    coming.RemoveElementAt(i);
    Arrive(map, region, isPassingBy);
  }
}

// The line goes far beyond the floor that was laid for it.
bool IsCrowded(const StoreInfo& store) {
  // 2 floors give a limit of 5, which is the sixth place and the last on them; without a floor one
  // guest at the head is enough. An empty line, with -1, is never crowded.
  return store.line_.GetLast() >= store.waitFloors_.Size() * 270 / 100;
}

bool SellsFavourite(const StoreInfo& store, const data::Customer& guest) {
  return std::ranges::any_of(store.menu_, [&](const Ref<RamenRecipe>& ramen) {
    return guest.IsLikeSoup(ramen->soup_.GetFeatureIndex());
  });
}

}  // namespace

void Arrivals::Process(const GameDate::Begun& begun) {
  if (!begun.hour && !begun.minute) return;
  ShopChain& company = ShopChain::GetInstance();
  AddCustomer(*company.mainShopMap_, company.GetRegion(), company.customerStack_, begun);
  if (!company.CheckEventFlag(FLAG_MAP_CHANGE)) return;
  const auto& regions = DataTables::GetInstance().regionList_;
  for (const int row : Lib::GetRandTable(regions.Size())) {
    data::Region& region = *regions[row];
    if (!region.IsFound()) continue;
    AddCustomer(*company.museumShopMap_, region, region.customerStack_, begun);
  }
}

int Arrivals::DrawNumber(const data::Region& region, ShopMap::Mode map, int guestsThere) {
  constexpr int kLastHour = 20, kFull = 200;
  if (GameDate::GetNow().GetHour() > kLastHour) return 0;
  const Guests guests = region.GetEnableCustomer();
  int number = guests.Size() / 2;
  if (!guests.IsEmpty()) number += DrawMore(GetAverageLv(guests));
  if (GetFlyers()) number += Lib::GetRand(1, 2);
  // Each step rounds down: 10 guests and 1 more for their level make 6, at 150 per cent 9, which
  // is 18 on the main map and 11 elsewhere.
  number = number * region.GetVibrancyRatio() / 100;
  if (map == ShopMap::MODE_MAIN) return 2 * number;
  number = number * 125 / 100;
  return guestsThere > kFull ? std::min(number, 1) : number;
}

Ptr<StoreInfo> Arrivals::GetIsStopStore(ShopMap& map, const data::Customer& guest,
                                        const Vector<Point>& visited) {
  constexpr int kMostWeight = 50;
  const bool isJudged = !map.IsMainShop() && ShopChain::GetInstance().review_.GetEntryReview();
  Vector<Ptr<StoreInfo>> stores;
  Vector<int> weights;
  for (const Ptr<StoreInfo>& store : map.GetEnableStores()) {
    if (visited.Contains({store->area_.X, store->area_.Y})) continue;
    if (!store->IsEnemyStore()) {
      // While a review is entered, the company's own shops outside the main map get no guests this
      // way.
      if (isJudged) continue;
      if (!SellsFavourite(*store, guest) && !HitsPercent(25)) continue;
      if (!map.IsMainShop() && IsCrowded(*store)) {
        // About a quarter of those who meet a crowd give up on eating; the others look at the next
        // shop.
        if (HitsPercent(25)) return {};
        continue;
      }
    }
    stores.AddElement(store);
    weights.AddElement(std::min(store->GetRamenSkillInRatio(), kMostWeight));
  }
  if (stores.IsEmpty()) return {};
  const std::optional<int> choice = Lib::RandomChoice(weights.Span());
  // Rivals and shops without the skill weigh 0; when no weighted choice comes out, each shop is
  // equally likely.
  return stores[choice ? *choice : Lib::Random(stores.Size())];
}

}  // namespace brothwick
