/*
 * Founds a new company, and writes or reads a saved one. Saving and loading go through the same
 * Fields template, so both visit the same values in the same order. Load reads everything first
 * and checks it afterwards: it throws where nothing can replace a bad value, and mends or drops
 * the rest. Three counters can also be saved and loaded apart from the whole company, as take
 * data.
 */
#include <functional>

#include "game/data/ClerkModel.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/Region.h"
#include "game/data/StoreData.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

// Goes from the back, because a removal shifts only the elements behind it, and those have been
// tested already.
template <class T, class Test>
void Keep(Vector<T>& list, Test isWanted) {
  for (int i = list.Size() - 1; i >= 0; i--) {
    if (!isWanted(list[i])) list.RemoveElementAt(i);
  }
}

}  // namespace

void Player::NewGame() {
  pace_ = TalkPace::AfterRest();
  ListClerks();
  mainShopMap_ = ShopMap::Create(ShopMap::MODE_MAIN, GetRegion().mapID_);
  museumShopMap_ = ShopMap::Create(ShopMap::MODE_MUSEUM, 0);
  StoreInfo& shop = GetMainShopInfo();
  AddFirstClerks(shop);
  shop.SoupCharge();
  SendFirstGuest(shop);
}

// The list holds addresses of clerks inside the tables, so it can be emptied and filled again at
// any time. Both a new game and a load begin with it.
void Player::ListClerks() {
  clerkManager_.RemoveAllElements();
  for (const auto& row : DataTables::GetInstance().clerkList_) {
    clerkManager_.AddElement(&row->clerk_);
  }
}

// As many as there is room for; every other one cooks.
void Player::AddFirstClerks(StoreInfo& shop) const {
  // Counts only the clerks who were added, so rows that are passed over don't disturb the
  // alternation. With room for three, places 0, 1 and 2 become service, cooking, service.
  int place = 0;
  for (const auto& row : DataTables::GetInstance().clerkList_) {
    if (row->firstPos_ != Lib::YES) continue;
    if (place == shop.GetBaseModelData().clerkNum_) return;
    shop.AddClerk(row->clerk_).mainCategory_ =
        place++ % 2 == 0 ? HumanClerk::MAIN_CATEGORY_SERVICE : HumanClerk::MAIN_CATEGORY_COOKING;
  }
}

// He sets out before the game begins, so that the player doesn't wait for him.
void Player::SendFirstGuest(StoreInfo& shop) const {
  constexpr int kHeadStart = 100;  // ticks
  InviteNeighbours(shop, 1);
  People& people = People::GetInstance();
  // Relies on the invitation above having put the new guest at the end of the list.
  HumanCustomer& guest = *people.GetCustomers().LastElement();
  people.BeginTick();
  // Only this guest is moved. The walk ends early once his update returns false, and his position
  // is recorded only after an update that returned true.
  for (int tick = 0; tick < kHeadStart && guest.Update(); tick++) guest.RecordPosition();
}

// The order of these calls is the layout of the save. A value moved, added or dropped in the
// middle would shift all that is read after it.
template <class Archive>
void Player::Fields(Archive& archive) {
  PlayerBase::Fields(archive);
  archive(money_, saveName_, humanName_);
  archive.List(delayEventStock_);
  archive(researchPoint_, moneyTable_, eventFlag_);
  archive.List(noodlesRecipes_);
  archive.List(soupRecipe_);
  archive.List(ramenRecipe_);
  archive(mainShopMap_, museumShopMap_, buildStoresCount_, mainShopScale_, mapFocus_, regionIndex_);
  archive(managementRank_, managementExp_, managementRankUpNum_, managementRankPoint_);
  archive.List(useItem_);
  archive(contestEntryIndex_, count_, yearEventFlag_[0], yearEventFlag_[1], shows_.trophyEffect_,
          state_, review_.reviewEntryIndex_, review_.reviewState_, review_.reviewPoint_);
  archive.List(review_.reviewEffect_);
  archive(newRecordParam_);
  archive.List(customerStack_);
  archive(rallyLoseCount_);
  archive.List(logNoodlesRecipes_);
  archive.List(logSoupRecipe_);
  archive.List(logRamenRecipe_);
  archive.List(shows_.guestGift_);
  archive(defeatRival_, findInvest_);
  archive.List(compati_);
  archive(gradeRankIndex_, economy_.economyIndex_, economy_.economyStep_, economy_.economyFrame_);
  archive.List(economy_.economyRoulette_);
  archive.Since(103, pace_, shows_.guestStory_);
}

void Player::Save(SaveArchive& archive) { Fields(archive); }

// The tables keep the clerks themselves.
void Player::Load(LoadArchive& archive) {
  ListClerks();
  Fields(archive);
  // Without a row for the region or a store on the main map there is nothing to fall back on, so
  // the load fails. A map focus that leads nowhere is milder and returns to the main map.
  if (!DataTables::GetInstance().regionList_.HasIndex(regionIndex_) ||
      mainShopMap_->stores_.IsEmpty()) {
    throw FormatException(u"The saved company has no place in town");
  }
  if (!GetMap(mapFocus_)) mapFocus_ = ShopMap::MODE_MAIN;
  DropUnknownRows();
  LimitKitchen();
  for (const auto* const book : {&ramenRecipe_, &logRamenRecipe_}) {
    for (const Ref<RamenRecipe>& ramen : *book) ramen->LoadFinal(nullptr);
  }
  for (const auto* const book : {&noodlesRecipes_, &logNoodlesRecipes_}) {
    // One unsound recipe in either list rejects the whole save; it isn't dropped as an unknown row
    // would be. Empty lists pass.
    const auto isSound = [](const auto& noodles) { return noodles->params_.IsSound(); };
    if (!std::ranges::all_of(*book, isSound)) throw FormatException(u"Saved noodles are damaged");
  }
}

// Rows may have left their tables since, and a damaged save may name any.
void Player::DropUnknownRows() {
  const DataTables& tables = DataTables::GetInstance();
  const auto& customers = tables.customerList_;
  Vector<int>& wheel = economy_.economyRoulette_;
  auto& trophy = shows_.trophyEffect_;
  Keep(useItem_, [&](const UseItem& use) { return tables.itemList_.HasIndex(use.item); });
  Keep(wheel, [&](int row) { return tables.economyList_.HasIndex(row); });
  // Has to follow the line that filters the wheel, because that may have taken its last entry.
  // With nothing left to choose from, the roulette goes back to rest.
  if (wheel.IsEmpty()) economy_.economyStep_ = EconomyRoulette::IDLE;
  if (trophy && !tables.trophyList_.HasIndex(trophy->id)) trophy.reset();
  const auto isKnown = [&](const PlayerShows::GuestGift& gift) {
    // The customer's row is tested first, since it is then used to look up his gifts.
    return customers.HasIndex(gift.customer) && customers[gift.customer]->gift_.HasIndex(gift.gift);
  };
  // This erases what matches, while Keep retains what matches, hence the negated test.
  std::erase_if(shows_.guestGift_, std::not_fn(isKnown));
  Keep(shows_.guestStory_, isKnown);
}

void Player::LoadFinal() {
  mainShopMap_->LoadFinal();
  museumShopMap_->LoadFinal();
  ListTrophies();  // there may be more than when the game was saved
}

// One template for both directions again, so that the three counters can't change places between
// writing and reading.
template <class Archive>
void Player::TakeFields(Archive& archive) {
  archive(count_[COUNT_CREATE_NOODLE], count_[COUNT_CREATE_SOUP], count_[COUNT_CREATE_RAMEN]);
}

void Player::SaveTakeData(SaveArchive& archive) { TakeFields(archive); }

void Player::LoadTakeData(LoadArchive& archive) {
  TakeFields(archive);
  // Comes after the reading, so the flag stays as it was if that throws.
  EventFlagOn(FLAG_USE_TAKE_DATA);
}

}  // namespace brothwick
