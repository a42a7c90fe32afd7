/*
 * Opens the windows that furnish the main shop with appliances, interiors and bowls, and checks
 * what the shop has afterwards. Some tests also compare the pictures taken on the way with a
 * stored sheet. The fixture fills the shared tables so that all is found and in stock, and single
 * tests then change the marks or empty a place to steer what is offered first. A window gets the
 * shop or the place itself, so the tests read the result there.
 */
#include "game/data/Bowl.h"
#include "game/screens/shops/BowlChoice.h"
#include "game/screens/shops/EquipChoice.h"
#include "game/screens/shops/InteriorChange.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// A rich player has found everything that a shop could have. It is open and full.
class FurnishingWindowsTest : public testing::TestWithParam<std::string> {
 protected:
  // Rows in the tables of appliances, bowls and interior parts. They hold as long as those tables
  // keep their order.
  enum Row : int { BIG_BOILER = 5, STONE_BOWL = 2, BARREL_CHAIRS = 20 };

  FurnishingWindowsTest() {
    scene_.NewGame(u"w");
    GetPlayer().AddMoney(MONEY_TYPE_OTHER, 3000);
    for (const auto& row : tables_.storeEquipList_) row->Add(2);
    for (const auto& row : tables_.storePartsList_) row->find_ = Lib::YES;
    for (const auto& row : tables_.bowlList_) row->find_ = Lib::YES;
    // The big boiler is no longer new, so another appliance has to make HasNewEquip true in the
    // first test.
    tables_.storeEquipList_[BIG_BOILER]->new_ = Lib::NO;
    scene_.Photograph(1);
    // Built just for what it does to the shop: the object itself is gone at the end of the line.
    FullShop{GetShop()};
  }

  static Player& GetPlayer() { return Player::GetInstance(); }
  static StoreInfo& GetShop() { return GetPlayer().GetMainShopInfo(); }

  void Open(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Shoot(10);
  }
  // One call gives one picture, after its last key. Two steps in one call are therefore
  // photographed once, and in two calls twice.
  void Press(std::initializer_list<int> keys) {
    for (const int key : keys) scene_.Press(key);
    scene_.Shoot(0);
  }
  testing::AssertionResult LookAsBefore(const std::string& name) {
    return LooksAsBefore(Arrange(scene_.pictures, 3), name + "_" + GetParam());
  }

  MapScene scene_{{720, 840}, GetParam()};
  const DataTables& tables_ = DataTables::GetInstance();
};

TEST_P(FurnishingWindowsTest, AnApplianceIsComparedWithTheOneThatStandsThere) {
  // The appliance is exchanged in its place, so this reference shows the new model afterwards.
  ShopChip::Equip& boiler = *GetShop().GetEquipChip(data::StoreEquip::TYPE_BOIL)[0];
  EXPECT_TRUE(HasNewEquip());
  Open(MakeEquipChoice(boiler));
  Press({KEY_RIGHT});
  Press({KEY_SELECT});
  EXPECT_EQ(boiler.modelID_, BIG_BOILER);
  EXPECT_TRUE(LookAsBefore("equip_choice"));
}

TEST_P(FurnishingWindowsTest, AnEmptyPlaceIsOfferedWhatIsNew) {
  // With a single new appliance left, SELECT has to take it without any other key. It is a boiler
  // although the place held a stove, so being new counts for more than being alike.
  for (const auto& model : tables_.storeEquipList_) model->new_ = Lib::NO;
  tables_.storeEquipList_[BIG_BOILER]->new_ = Lib::YES;
  ShopChip::Equip& place = *GetShop().GetEquipChip(data::StoreEquip::TYPE_STOVE)[0];
  // A model of -1 means that nothing stands there.
  place.Rebuild(-1);
  Open(MakeEquipChoice(place));
  Press({KEY_SELECT});
  EXPECT_EQ(place.modelID_, BIG_BOILER);
}

// Whose cooks waited for a stove all month.
TEST_P(FurnishingWindowsTest, AFullKitchenOffersTheStoveThatItLacks) {
  StoreInfo& shop = GetShop();
  // All the months on record are crowded, so it doesn't matter which of them the window looks at.
  for (StoreInfo::Books& month : shop.oldMonthly_) month.crowdedHours = 16;
  ShopChip::Equip& place = *shop.GetEquipChip(data::StoreEquip::TYPE_STOVE)[0];
  place.Rebuild(-1);
  Open(MakeEquipChoice(place));
  Press({KEY_SELECT});
  // Any stove will do, so the type is compared and not the model.
  EXPECT_EQ(place.GetModelType(), data::StoreEquip::TYPE_STOVE);
}

TEST_P(FurnishingWindowsTest, ANewInteriorIsPaidForAndSeenAtOnce) {
  const int64_t money = GetPlayer().GetMoney();
  Open(MakeInteriorChange(GetShop(), data::ID_CHAIR));
  Press({KEY_RIGHT, KEY_RIGHT});
  Press({KEY_SELECT});
  // The question stands on no at first. SELECT without LEFT would leave the old chairs and the
  // money as they were.
  Press({KEY_LEFT, KEY_SELECT});  // yes, although they are dear
  EXPECT_EQ(GetShop().pattern_[data::ID_CHAIR], BARREL_CHAIRS);
  EXPECT_LT(GetPlayer().GetMoney(), money);
  EXPECT_TRUE(LookAsBefore("interior_change"));
}

TEST_P(FurnishingWindowsTest, TheShopServesInTheChosenBowl) {
  EXPECT_TRUE(HasBowlChoice());
  Open(MakeBowlChoice(GetShop()));
  Press({KEY_RIGHT, KEY_RIGHT});
  Press({KEY_SELECT});
  EXPECT_EQ(GetShop().bowlIndex_, STONE_BOWL);
  EXPECT_TRUE(LookAsBefore("bowl_choice"));
}

INSTANTIATE_TEST_SUITE_P(Languages, FurnishingWindowsTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
