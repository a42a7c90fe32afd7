/*
 * Tests the small shop that opens inside another window to sell a single kind of goods. The panel
 * runs in a bare PanelWindow whose form lends it the soft keys, so the tests can see whether it
 * hands them back. One test follows stock, money and labels through a purchase and a cancelled
 * visit; the other photographs the panel with money, without it, with a medal price and with a
 * full stock.
 */
#include "game/data/DataTables.h"
#include "game/data/ItemData.h"
#include "game/data/SoupMaterial.h"
#include "game/screens/market/QuickShop.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"
#include "tests/game/screens/kitchen/PanelWindow.h"

namespace brothwick {
namespace {

class QuickShopTest : public testing::TestWithParam<std::string> {
 protected:
  QuickShopTest() {
    scene_.NewGame(u"w");
    scene_.Photograph(5);
    scene_.game.forms.Push(window_.form);
    scene_.Run(3);
  }

  void Open(data::BaseDataExt& goods, QuickShop::Keeper keeper = QuickShop::Keeper::Food) {
    shop_.Open(*window_.form, goods, keeper);
    scene_.Run(3);
  }
  void Press(std::initializer_list<int> keys) {
    for (const int key : keys) scene_.Press(key);
  }

  MapScene scene_{{720, 840}, GetParam()};
  const PanelWindow<QuickShop> window_;
  QuickShop& shop_ = window_.panel;
  data::SoupMaterial& bones_ = *scene_.data.soupMaterialList_[0];
};

TEST_P(QuickShopTest, SellsSoManyPiecesAndGivesTheKeysBack) {
  // Kept from before the panel opens; both ways out, paying and going back, have to restore these
  // labels.
  const SoftLabels keys = window_.form->GetSoftLabels();
  const int64_t money = scene_.data.player_->GetMoney();
  // With 99 as the most, 96 leaves room for three, so LEFT from one piece goes round to three and
  // RIGHT comes back to one.
  bones_.SetNum(96);
  Open(bones_);
  Press({KEY_LEFT, KEY_RIGHT, KEY_LEFT, KEY_LEFT, KEY_SELECT});  // 3, 1, 3, 2
  EXPECT_TRUE(shop_.IsOpen()) << "the first press only goes to the button";
  EXPECT_EQ(bones_.GetNum(), 96);
  Press({KEY_SELECT});
  EXPECT_FALSE(shop_.IsOpen());
  EXPECT_EQ(bones_.GetNum(), 98);
  EXPECT_EQ(scene_.data.player_->GetMoney(), money - 2 * bones_.GetShopBuyPrice());
  EXPECT_EQ(window_.form->GetSoftLabels(), keys);

  Open(bones_);
  Press({KEY_SOFT2});
  EXPECT_FALSE(shop_.IsOpen());
  EXPECT_EQ(bones_.GetNum(), 98);
  EXPECT_EQ(window_.form->GetSoftLabels(), keys);
}

TEST_P(QuickShopTest, LooksAsBefore) {
  Open(bones_);
  Press({KEY_RIGHT, KEY_RIGHT});
  scene_.Shoot(0);
  Press({KEY_SOFT2});
  // Takes away all the money, so that the same two presses that pay are now refused and the panel
  // stays open for the picture.
  scene_.data.player_->AddMoney(MONEY_TYPE_OTHER, -scene_.data.player_->GetMoney());
  Open(bones_);
  Press({KEY_SELECT, KEY_SELECT});
  scene_.Shoot(0);
  Press({KEY_SOFT2});
  data::ItemData& item = *scene_.data.itemList_[0];
  // A price in medals instead of money.
  item.shopMedal_ = 15;
  Open(item, QuickShop::Keeper::Items);
  Press({KEY_RIGHT});
  scene_.Shoot(0);
  // Filled up while the panel is already open, so the limit is met at the moment of paying and not
  // on opening.
  item.SetNum(99);
  Press({KEY_SELECT, KEY_SELECT});
  scene_.Shoot(0);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene_.pictures, 4), "quick_shop_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, QuickShopTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
