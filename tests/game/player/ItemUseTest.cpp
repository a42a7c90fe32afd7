/*
 * Uses items of many kinds and checks their effect, the Result and the stock. The fixture brings
 * the game into a state of need, so that an item has something to improve, and Become() turns one
 * table row into the kind a test wants. A successful use takes one piece, a refused one takes
 * none. Items that last are kept by the player until their hours have passed, which limits what
 * can be used next.
 */
#include <functional>
#include <gtest/gtest.h>

#include "game/data/Customer.h"
#include "game/data/GameDate.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/ItemUse.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

using data::ItemData;

// A tired clerk before empty pots, in a town without spirit: a guest comes in, and a judge.
class ItemUseTest : public testing::Test {
 protected:
  // Starting from zero, the change that a case measures is the effect of the item alone.
  ItemUseTest() {
    clerk_.physical_ = 0;
    region_.vibrancy_ = region_.appetite_ = 0;
    judge_.isReviewer_ = true;
    guest_.haveMoney_ = judge_.haveMoney_ = 0;
    for (ShopChip::Equip::Obj& pot : GetStove().objects_) pot.count_ = 0;
    item_.SetNum(kPieces);
  }

  HumanCustomer& Invite() {
    return People::GetInstance().AddCustomer(model_, *BusyGame::GetShop().map_, {});
  }
  static ShopChip::Equip& GetStove() {
    for (const Ptr<ShopChip>& chip : BusyGame::GetShop().equipChips_) {
      if (chip->store_->equip_->GetModelType() == data::StoreEquip::TYPE_STOVE) {
        return *chip->store_->equip_;
      }
    }
    // A missing stove ends the test here, as there is no appliance to return.
    throw Exception(u"no stove");
  }
  void Become(ItemData::MainType type, int subType, int hours = 0) {
    item_.mainType_ = type;
    item_.subType_ = subType;
    // The same 40 serves all kinds: as points of strength, or as a percentage of a guest's budget
    // or a town's usual value.
    item_.effectValue_ = 40;
    item_.effectTime_ = hours;
  }

  static constexpr int kPieces = 3;
  BusyGame busy_;
  Player& player_ = *busy_.game.player_;
  data::Region& region_ = player_.GetRegion();
  data::Customer& model_ = *region_.GetEnableCustomer()[0];
  // Invite() uses busy_ and model_, and model_ comes from region_ and player_, so these members
  // must stay declared above.
  HumanCustomer &guest_ = Invite(), &judge_ = Invite();
  HumanClerk& clerk_ = *BusyGame::GetShop().clerk_[0];
  ItemData& item_ = *busy_.game.itemList_[1];
};

TEST_F(ItemUseTest, EachKindDoesWhatItSays) {
  const int budget = model_.GetShowParam(data::PARAM_BUDGET);
  // value reads what the item should change, and change is the expected difference. Percentages
  // are cut to whole numbers: a budget of 333 would bring a guest 133. The same item gives money
  // to the guest and none to the judge, so it has a case for each.
  const struct {
    const char* name;
    ItemData::MainType type;
    int subType, hours;
    std::function<int()> value;
    int change;
  } cases[] = {
      {"strength", ItemData::MAIN_TYPE_CLERK, ItemData::CLERK_TYPE_HP_HEAL, 0,
       [&] { return clerk_.GetPhysicalRatio(); }, 40},
      {"a clerk's aura", ItemData::MAIN_TYPE_CLERK, ItemData::CLERK_TYPE_AURA, 0,
       [&] { return clerk_.auraLv_; }, 1},
      {"money for guests", ItemData::MAIN_TYPE_CUSTOMER, ItemData::CUSTOMER_TYPE_MONEY_UP, 6,
       [&] { return guest_.haveMoney_; }, budget * 40 / 100},
      {"none for judges", ItemData::MAIN_TYPE_CUSTOMER, ItemData::CUSTOMER_TYPE_MONEY_UP, 6,
       [&] { return judge_.haveMoney_; }, 0},
      {"a guest's aura", ItemData::MAIN_TYPE_CUSTOMER, ItemData::CUSTOMER_TYPE_AURA, 0,
       [&] { return guest_.aura_; }, 1},
      {"vibrancy", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_REGION_VIBRANCY, 0,
       [&] { return region_.vibrancy_; }, region_.vibrancyDef_ * 40 / 100},
      {"appetite", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_REGION_APPETITE, 0,
       [&] { return region_.appetite_; }, region_.appetiteDef_ * 40 / 100},
      {"soup", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_SOUP_HEAL, 0,
       [&] { return GetStove().objects_[0].count_; }, GetStove().objects_[0].countMax_},
      {"a rank point", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_RANK_POINT, 0,
       [&] { return player_.managementRankPoint_; }, 1},
      {"something that lasts", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_GUEST_UP, 6,
       [&] { return player_.GetUseItems().Size(); }, 1},
  };
  // The cases share one game. The hours are passed at the end of each until no item is at work, as
  // the second money item would otherwise be refused for having the same effect.
  for (const auto& test : cases) {
    Become(test.type, test.subType, test.hours);
    item_.SetNum(kPieces);
    const int before = test.value();
    EXPECT_EQ(ItemUse::Use(item_), ItemUse::Result::Done) << test.name;
    EXPECT_EQ(test.value() - before, test.change) << test.name;
    EXPECT_EQ(item_.GetNum(), kPieces - 1) << test.name;
    while (!player_.GetUseItems().IsEmpty()) player_.PassUseItemTime(TIME_HOUR);
  }
}

TEST_F(ItemUseTest, WhereNothingIsMissingNothingIsUsed) {
  using enum ItemUse::Result;
  const struct {
    const char* name;
    ItemData::MainType type;
    int subType;
    ItemUse::Result result;
  } cases[] = {
      {"strength", ItemData::MAIN_TYPE_CLERK, ItemData::CLERK_TYPE_HP_HEAL, Rested},
      {"vibrancy", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_REGION_VIBRANCY, HappyTown},
      {"appetite", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_REGION_APPETITE, HappyTown},
      {"soup", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_SOUP_HEAL, FullPots},
  };
  // Fills the pots and rests the clerks in all the shops, because one shop in need would be enough
  // to give the item a use.
  for (const Ref<StoreInfo>& shop : player_.GetShops()) {
    shop->SoupCharge();
    for (const Ptr<HumanClerk>& clerk : shop->clerk_) clerk->Recover();
  }
  region_.vibrancy_ = region_.vibrancyDef_;
  region_.appetite_ = region_.appetiteDef_;
  for (const auto& test : cases) {
    Become(test.type, test.subType);
    EXPECT_EQ(ItemUse::Use(item_), test.result) << test.name;
    EXPECT_EQ(item_.GetNum(), kPieces) << test.name;
  }
}

// Refusals must leave both the stock and the list of items at work as they were. Use() receives
// nothing but the item, so kinds meant for one clerk, ramen or building come back with a result
// that names their target.
TEST_F(ItemUseTest, NothingIsUsedUpInVain) {
  using enum ItemUse::Result;
  const struct {
    const char* name;
    ItemData::MainType type;
    int subType, hours, room;
    ItemUse::Result result;
  } cases[] = {
      {"for a clerk", ItemData::MAIN_TYPE_CLERK, ItemData::CLERK_TYPE_PARAM_UP, 0, 2, ForClerk},
      {"for a ramen", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_RAMEN_TASTE_UP, 0, 2,
       ForRamen},
      {"for a building", ItemData::MAIN_TYPE_OTHER, ItemData::OTHER_TYPE_BUILD_UP, 0, 2,
       ForBuilding},
      {"once more", ItemData::MAIN_TYPE_CUSTOMER, ItemData::CUSTOMER_TYPE_DASH, 6, 2, SameEffect},
      {"too many", ItemData::MAIN_TYPE_CUSTOMER, ItemData::CUSTOMER_TYPE_DASH, 6, 1, TooMany},
  };
  // One item is at work before the cases begin, and it fills one of the places that room allows.
  Become(ItemData::MAIN_TYPE_CUSTOMER, ItemData::CUSTOMER_TYPE_DASH, 6);
  player_.AddUseItem(item_);
  for (const auto& test : cases) {
    // Another row, as the one at work is known by its own.
    ItemData& item = *busy_.game.itemList_[2];
    item.mainType_ = test.type;
    item.subType_ = test.subType;
    item.effectTime_ = test.hours;
    item.SetNum(1);
    // With room for two, the second item of the same kind is refused for its effect. With room for
    // one the answer is TooMany, although the effect is the same too: the room is checked first.
    player_.state_[STATE_MOVE_ITEM] = test.room;
    EXPECT_EQ(ItemUse::Use(item), test.result) << test.name;
    EXPECT_EQ(item.GetNum(), 1) << test.name;
    EXPECT_EQ(player_.GetUseItems().Size(), 1) << test.name;
  }
}

}  // namespace
}  // namespace brothwick
