/*
 * Saves a shop in the middle of its work, loads it into a second StoreInfo on the same map and
 * compares the two. Load comes first and LoadFinal after it; then the loaded shop has to save to
 * the very same bytes.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveVersion.h"
#include "game/data/Customer.h"
#include "game/map/ShopMap.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class StoreInfoSaveTest : public testing::Test, protected BusyGame {
 protected:
  HumanCustomer& SellTo(int customer) {
    HumanCustomer& guest =
        People::GetInstance().AddCustomer(*game.customerList_[customer], *shop_.map_, Point{0, 0});
    shop_.SellRamen(guest);
    return guest;
  }

  StoreInfo& shop_ = GetShop();
};

TEST_F(StoreInfoSaveTest, ALoadedShopGoesOnWithItsOrders) {
  const Ptr<ShopChip::Equip> equip = shop_.equipChips_[1]->store_->equip_;
  // One ticket waits among the orders, the other lies on the equipment, so both places have to
  // bring theirs back.
  const HumanCustomer &waits = SellTo(0), &isServed = SellTo(1);
  shop_.order_.AddElement(waits.ticket_);
  equip->objects_[0].ticket_ = isServed.ticket_;
  shop_.AddWaitFloor(*shop_.map_->GetMapChip(shop_.GetTicketChip()->cell_ + Point{0, 1}));
  shop_.AddPopular(5);
  shop_.AddStoreParam(STORE_PARAM_CHARISMA, 7);

  const ByteArray saved = SaveBytes(shop_);
  // The equipment belongs to the map that both shops use. Were the ticket left there, the check
  // below would pass even if loading brought nothing back.
  equip->objects_[0].ticket_ = nullptr;
  StoreInfo loaded;
  ByteArrayInputStream in(saved.Span());
  LoadArchive archive(in, kSaveVersion);
  loaded.Load(archive, *shop_.map_);
  loaded.LoadFinal();
  EXPECT_EQ(SaveBytes(loaded), saved);
  EXPECT_EQ(loaded.order_, Vector{waits.ticket_});
  EXPECT_EQ(equip->objects_[0].ticket_, isServed.ticket_);
  EXPECT_EQ(loaded.GetQueuePosition(0), shop_.GetQueuePosition(0));
}

}  // namespace
}  // namespace brothwick
