/*
 * Changes the appliances and the looks of a shop. Install and TakeOut check first and then share
 * Exchange, which saves the orders, returns the old appliance to stock, rebuilds the place and
 * updates the map. Change works on a whole shop instead: it counts the pieces of one part, takes
 * the price for all of them and enters the new row in the shop's pattern.
 */
#include "game/player/Furnishing.h"

#include "game/data/DataTables.h"
#include "game/data/StoreEquip.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

using data::StoreEquip;
using data::StoreParts;
using Equip = ShopChip::Equip;

constexpr int kNothing = -1;

StoreInfo& GetShop(const Equip& place) { return *place.parentChip_->store_->info_; }

// Without a stove, a boiler or a work top there is no ramen.
bool IsLastOfItsKind(const Equip& place) {
  const int type = place.GetModelType();
  // The count includes this place, so 1 means there is no other. Empty places and TYPE_OTHER are
  // free to change.
  return type != kNothing && type != StoreEquip::TYPE_OTHER &&
         GetShop(place).GetEquipChip(type).Size() == 1;
}

// Nobody has paid for nothing: a bowl that is ready gets to its guest, all others are begun anew.
void Rescue(StoreInfo& shop, const Ref<RamenTicket>& order) {
  // Orders without a guest are dropped.
  if (!order->human_) return;
  if (order->state_ == RamenTicket::STATE_COMPLETE) {
    order->state_ = RamenTicket::STATE_EAT_CUSTOMER;
    order->isShown_ = true;
    return;
  }
  order->state_ = RamenTicket::STATE_ORDER_WAIT;
  order->human_->showTicket_ = true;
  // Begun anew, it goes to the head of the queue, ahead of those already waiting.
  shop.order_.InsertElementAt(order, 0);
}

void Exchange(Equip& place, int model) {
  StoreInfo& shop = GetShop(place);
  for (const Ref<RamenTicket>& order : place.TakeOrders()) Rescue(shop, order);
  // Done before Rebuild, while modelID_ still belongs to the old appliance. An empty place has
  // nothing to give back.
  if (place.GetModel()) DataTables::GetInstance().storeEquipList_[place.modelID_]->Add(1);
  place.Rebuild(model);
  shop.map_->UpdataMapInfo();
}

int CountIn(const ShopChip::Store& cell, data::StorePatternPart part) {
  // Walls and floor count only on cells of the guests' room; chairs and the other parts are
  // counted wherever they stand.
  const bool isRoom = cell.floorType_ == StoreParts::TYPE_FLOOR;  // and no kitchen
  switch (part) {
    case data::ID_WALL: return isRoom && cell.wallFrame_ != -1 ? 1 : 0;
    case data::ID_FLOOR: return isRoom ? 1 : 0;
    case data::ID_CHAIR: return cell.chair_.Size();
    default: return StoreParts::GetPart(cell.objType_) == part ? 1 : 0;
  }
}

}  // namespace

Furnishing::Result Furnishing::Install(Equip& place, StoreEquip& model) {
  if (model.IsNumLimit() && model.GetNum() < 1) return Result::OutOfStock;
  if (place.GetModel() == &model) return Result::StandsThere;
  // The last stove may give way to another stove, since the kind stays, but not to a boiler.
  if (model.type_ != place.GetModelType() && IsLastOfItsKind(place)) return Result::LastOfItsKind;
  model.Add(-1);
  Exchange(place, model.id_);
  place.SoupCharge();  // with empty pots the shop would close for hours
  return Result::Done;
}

Furnishing::Result Furnishing::TakeOut(Equip& place) {
  if (IsLastOfItsKind(place)) return Result::LastOfItsKind;
  Exchange(place, kNothing);
  return Result::Done;
}

int Furnishing::CountPieces(const StoreInfo& shop, data::StorePatternPart part) {
  int pieces = 0;
  for (const Ptr<ShopChip>& chip : shop.chips_) pieces += CountIn(*chip->store_, part);
  return pieces;
}

int64_t Furnishing::GetPrice(const StoreInfo& shop, const StoreParts& row) {
  // Chairs at 40 cost 480 in a shop that has 12. The row's type has to belong to a part, as
  // value() throws without one. The product is 64 bits wide.
  return int64_t{row.price_} * CountPieces(shop, StoreParts::GetPart(row.type_).value());
}

Furnishing::Result Furnishing::Change(StoreInfo& shop, const StoreParts& row) {
  // A reference into the pattern, so the assignment below is what changes the shop.
  int& standing = shop.pattern_[StoreParts::GetPart(row.type_).value()];
  if (standing == row.id_) return Result::StandsThere;
  // Worked out before the pattern changes. A purse that holds just the price is enough.
  const int64_t price = GetPrice(shop, row);
  Player& player = Player::GetInstance();
  if (price > player.GetMoney()) return Result::TooExpensive;
  player.AddMoney(MONEY_TYPE_OTHER, -price);
  standing = row.id_;
  shop.map_->UpdataMapInfo();
  return Result::Done;
}

}  // namespace brothwick
