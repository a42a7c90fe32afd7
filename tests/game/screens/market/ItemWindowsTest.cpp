/*
 * Checks the item bag, the choice of a clerk and the item shop, by pictures and by the player's
 * stock and money. Tests set the rows of the item table directly, open a window over a clean scene
 * and drive it with keys. The expected sums rest on the 5000 that a new game starts with and a
 * drink that costs 150.
 */
#include "game/data/ItemData.h"
#include "game/screens/market/ItemList.h"
#include "game/screens/market/ItemShop.h"
#include "game/screens/staff/AllClerks.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class ItemWindowsTest : public testing::TestWithParam<std::string> {
 protected:
  ItemWindowsTest() {
    scene_.NewGame(u"w");
    scene_.Photograph(5);
  }

  void Open(const Ref<SubForm>& window) {
    // Clears what an earlier part of the test left open, so that the keys reach the new window.
    SubForm::RemoveAllSubForms();
    scene_.game.forms.Push(window);
    scene_.Run(3);
  }
  void Press(std::initializer_list<int> keys) {
    for (const int key : keys) scene_.Press(key);
  }

  MapScene scene_{{720, 840}, GetParam()};
  const data::Table<data::ItemData>& items_ = scene_.data.itemList_;
};

// The bag, a flyer that begins to work, the choice of a clerk, and the shop on both sides. There is
// a towel from which nobody can learn any more.
TEST_P(ItemWindowsTest, LookAsBefore) {
  // Rows of the item table.
  enum { kFlyer = 1, kTowel = 6, kFan = 11 };
  items_[kFlyer]->Add(3);
  items_[kTowel]->Add(3);
  items_[kFan]->stockFlag_ = Lib::YES;
  Open(MakeItemBag());
  scene_.Shoot(0);
  Press({KEY_LEFT, KEY_RIGHT});
  scene_.Shoot(0);
  Press({KEY_SELECT, KEY_SELECT});
  EXPECT_EQ(items_[kFlyer]->GetNum(), 3) << "one press too many";
  // The question first stands on the answer that refuses, so it takes LEFT before the last SELECT
  // to use the flyer.
  Press({KEY_SELECT, KEY_LEFT, KEY_SELECT});
  scene_.Shoot(100);
  Open(MakeClerkChoice(*items_[kTowel]));
  scene_.Shoot(0);
  items_[kTowel]->stockFlag_ = Lib::YES;
  // Set after the clerks have been photographed, so that the used-up towel shows in the shop and
  // not in their picture.
  items_[kTowel]->clerkLimit_ = 0;
  Open(MakeItemShop());
  Press({KEY_SELECT, KEY_RIGHT});
  scene_.Shoot(30);
  Press({KEY_SOFT2, KEY_DOWN, KEY_SELECT, KEY_SELECT});
  scene_.Shoot(30);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene_.pictures, 3), "items_" + GetParam()));
}

TEST_P(ItemWindowsTest, TheShopBuysAndSells) {
  enum { kDrink = 3 };
  data::ItemData& drink = *items_[kDrink];
  const Player& player = *scene_.data.player_;
  EXPECT_FALSE(HasNewItemsOnSale());
  drink.stockNew_ = Lib::YES;
  EXPECT_TRUE(HasNewItemsOnSale());
  Open(MakeItemShop());
  // RIGHT raises the number from one to two; of the last two presses, the first doesn't pay yet.
  Press({KEY_SELECT, KEY_SELECT, KEY_RIGHT, KEY_SELECT, KEY_SELECT});
  EXPECT_EQ(drink.GetNum(), 2);
  EXPECT_EQ(player.GetMoney(), 5000 - 2 * 150);
  Press({KEY_SOFT2, KEY_DOWN, KEY_SELECT, KEY_SELECT, KEY_SELECT, KEY_SELECT});
  EXPECT_EQ(drink.GetNum(), 1);
  // 5000 - 300 + 7 = 4707: selling one piece brings far less than it cost.
  EXPECT_EQ(player.GetMoney(), 5000 - 2 * 150 + 7);
}

// Going back leads out of the shelves at once, for no box has opened over them.
TEST_P(ItemWindowsTest, TheShopRefusesWhatCannotBePaidOrHeld) {
  enum { kDrink = 3 };
  Open(MakeItemShop());
  const auto shop = scene_.game.forms.GetTopForm();
  // The full stock is tried first, while there is still money, so that each round has a single
  // reason to refuse.
  for (const bool isPoor : {false, true}) {
    // Leaves 149, one short of the price.
    if (isPoor) scene_.data.player_->AddMoney(MONEY_TYPE_OTHER, 149 - 5000);
    items_[kDrink]->SetNum(isPoor ? 0 : items_[kDrink]->GetMaxNum());
    // SOFT2 ends at the counter, from where the next round can start with the same keys.
    Press({KEY_SELECT, KEY_SELECT, KEY_SOFT2});
    EXPECT_EQ(scene_.game.forms.GetTopForm(), shop) << isPoor;
  }
}

INSTANTIATE_TEST_SUITE_P(Languages, ItemWindowsTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
