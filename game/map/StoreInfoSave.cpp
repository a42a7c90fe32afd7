/*
 * Saves a shop and brings it back in two steps. Pointers to chips, toppings and guests' tickets
 * are turned into numbers by GetLinks, which travel in links_ with the other fields. Load resolves
 * those that need only the map and the tables; LoadFinal resolves the tickets, for which the
 * guests must already be loaded, and then empties links_.
 */
#include "framework/io/SaveArchive.h"
#include "game/data/DataTables.h"
#include "game/data/ToppingMaterial.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/WaitFloor.h"
#include "game/map/people/HumanCustomer.h"
#include "game/map/people/People.h"

// What a damaged save names beside its lists is left out.

namespace brothwick {
namespace {

int GetGuest(const Ref<RamenTicket>& ticket) {
  return ticket && ticket->human_ ? People::GetInstance().IndexOf(*ticket->human_) : -1;
}

Ref<RamenTicket> GetTicket(int guest) {
  const auto& guests = People::GetInstance().GetCustomers();
  return guests.HasIndex(guest) ? guests[guest]->ticket_ : nullptr;
}

Vector<Ptr<ShopChip>> GetChips(ShopMap& map, const Vector<int>& cells) {
  Vector<Ptr<ShopChip>> chips;
  for (const int cell : cells) {
    if (map.GetMapChips().HasIndex(cell)) chips.AddElement(&map.GetMapChips()[cell]);
  }
  return chips;
}

}  // namespace

// Saving and loading both run through this one list, so its order is the format of the save: a
// field moved or added here changes both sides at once.
template <class Archive>
void StoreInfo::Fields(Archive& ar) {
  ar(id_, name_, area_.X, area_.Y, isTurned_, pattern_, area_.Width, area_.Height, dataModelID_);
  ar.List(menu_);
  ar(links_, monthly_, bowlIndex_, enemyInfo_, storeParam_, isLeftPos_);
  ar(popularValue_, popularStep_, popularFrame_, popularScr_);
  ar(escapeMoney_, escapeMoneyMax_, oneDayMoneyMax_, oldMonthly_);
}

StoreInfo::Links StoreInfo::GetLinks() const {
  Links links;
  const int width = map_->GetSize().Width;
  const auto getIndex = [&](const Ptr<ShopChip>& chip) {
    // Row by row: on a map 20 wide the cell at X 3, Y 2 is number 43.
    return chip->cell_.Y * width + chip->cell_.X;
  };
  for (const Ptr<ShopChip>& chip : waitFloors_) links.waitFloors.AddElement(getIndex(chip));
  for (const Ptr<data::ToppingMaterial>& topping : sideMenu_) {
    links.sideMenu.AddElement(topping->id_);
  }
  for (const Ref<RamenTicket>& ticket : order_) {
    // An order without a guest is dropped, since there is no number to find it by.
    if (ticket->human_) links.orders.AddElement(GetGuest(ticket));
  }
  for (const Ptr<ShopChip>& chip : equipChips_) {
    links.equipChips.AddElement(getIndex(chip));
    for (const Equip::Obj& place : chip->store_->equip_->objects_) {
      // Empty places are written too, as -1, because LoadFinal matches entries to places by
      // counting alone.
      links.kitchen.AddElement(GetGuest(place.ticket_));
    }
  }
  return links;
}

void StoreInfo::Save(SaveArchive& archive) {
  links_ = GetLinks();
  Fields(archive);
  links_ = {};
}

void StoreInfo::Load(LoadArchive& archive, ShopMap& map) {
  Fields(archive);
  map_ = &map;
  TakeChips();
  for (const Ptr<ShopChip>& chip : chips_) {
    const Ptr<ShopChip::Store> inside = chip->store_;  // absent: it is damaged
    inside->info_ = this;
  }
  waitFloors_ = GetChips(map, links_.waitFloors);
  for (const Ptr<ShopChip>& chip : waitFloors_) {
    chip->waitFloor_ = std::make_unique<ShopChip::WaitFloor>(this);
  }
  // Has to follow the loop that sets info_: a chip that isn't this shop's, or has no equipment, is
  // left out.
  for (const Ptr<ShopChip>& chip : GetChips(map, links_.equipChips)) {
    const Ptr<const ShopChip::Store> inside = chip->store_;
    if (inside && inside->info_ == this && inside->equip_) equipChips_.AddElement(chip);
  }
  CheckRows();
  for (const Ref<RamenRecipe>& recipe : menu_) recipe->LoadFinal(this);
  const auto& toppings = DataTables::GetInstance().toppingList_;
  for (const int row : links_.sideMenu) {
    if (toppings.HasIndex(row)) sideMenu_.AddElement(toppings[row].get());
  }
}

// What every tick looks up has to be there.
void StoreInfo::CheckRows() const {
  // A bad link can be left out, but the shop can't do without these rows, so the whole load is
  // given up.
  const DataTables& tables = DataTables::GetInstance();
  const auto isPart = [&](int row) { return tables.storePartsList_.HasIndex(row); };
  if (!tables.storeDataList_.HasIndex(dataModelID_) || !tables.bowlList_.HasIndex(bowlIndex_) ||
      !std::ranges::all_of(pattern_, isPart) ||
      (enemyInfo_ && !tables.enemyStoreList_.HasIndex(enemyInfo_->modelID_))) {
    throw FormatException(u"A saved shop is damaged");
  }
}

void StoreInfo::LoadFinal() {
  for (const int guest : links_.orders) {
    if (const Ref<RamenTicket> ticket = GetTicket(guest)) order_.AddElement(ticket);
  }
  int index = 0;
  for (const Ptr<ShopChip>& chip : equipChips_) {
    for (Equip::Obj& place : chip->store_->equip_->objects_) {
      if (links_.kitchen.HasIndex(index)) place.ticket_ = GetTicket(links_.kitchen[index]);
      // Counts on even when the list is too short, in the same order in which GetLinks wrote it.
      index++;
    }
  }
  links_ = {};
}

}  // namespace brothwick
