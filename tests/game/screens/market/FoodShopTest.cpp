/*
 * Trades in the food shop with keys, taps and soft keys, and checks the stock and the marks for
 * new goods, then how the shop looks. Each test pushes a shop onto a running scene and plays a
 * line of script verbs; Play returns once the script is over. Stocks start at 10, so a single
 * piece bought or sold shows up as 11 or 9.
 */
#include "game/data/SoupMaterial.h"
#include "game/screens/market/FoodShop.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// The company makes its own noodles and soups, and has ten of all that the shop sells for soups.
class FoodShopTest : public testing::TestWithParam<std::string> {
 protected:
  FoodShopTest() {
    scene_.NewGame(u"ゆげまる軒");
    Player::GetInstance().EventFlagOn(FLAG_OPEN_S_N_CREATE);
    for (const auto& material : scene_.data.soupMaterialList_) {
      material->stockFlag_ = Lib::YES;
      material->SetNum(10);
    }
    scene_.Photograph(10);
  }

  void Open(const Ref<SubForm>& shop) {
    scene_.game.forms.Push(shop);
    scene_.Run(3);
  }
  void Play(const std::string& verbs) {
    host::Script& script = scene_.host.GetScript();
    // The three frames at the end let the last verb take effect before anything is checked.
    script.Add(verbs + "; frames 3");
    while (!script.IsOver()) scene_.host.RunFrame();
  }
  int GetNum(int material) { return scene_.data.soupMaterialList_[material]->GetNum(); }

  MapScene scene_{{720, 840}, GetParam()};
};

// A class of its own, so that these tests run in one language while the pictures are taken in two.
class FoodTradeTest : public FoodShopTest {};

// The first press takes one, the second goes to the button, and the third pays.
TEST_P(FoodTradeTest, CanBeDoneWithASingleKey) {
  Open(MakeFoodShop(FoodTab::Soup));
  Play("frames 3; key SELECT; frames 2; key SELECT");
  // Two presses have filled the cart and reached the button, but nothing has changed hands yet.
  EXPECT_EQ(GetNum(0), 10);
  Play("key SELECT");
  EXPECT_EQ(GetNum(0), 11);
}

TEST_P(FoodTradeTest, AFingerThatGoesOnTappingARowPaysNothing) {
  Open(MakeFoodShop(FoodTab::Soup));
  // Six taps still leave one piece in the cart, as the single tap on the button afterwards brings
  // 10 to 11.
  for (int i = 0; i < 6; i++) Play("tap 250 270");
  EXPECT_EQ(GetNum(1), 10);
  Play("tap 580 490");
  EXPECT_EQ(GetNum(1), 11) << "the button does";
}

TEST_P(FoodTradeTest, EachVisitBeginsWithAnEmptyCart) {
  Open(MakeFoodShop(FoodTab::Soup));
  // Puts a piece in the cart for buying, goes back and enters the other side. A cart that outlived
  // the visit would sell that piece and take the stock below 10.
  Play("key RIGHT; frames 2; soft 戻る; frames 2; key DOWN; frames 2; key SELECT; frames 2; key 1");
  EXPECT_EQ(GetNum(0), 10) << "what he was about to buy isn't sold";
}

TEST_P(FoodTradeTest, WhatWasNeverInViewStaysNew) {
  const auto& materials = scene_.data.soupMaterialList_;
  // All materials are marked as new, so the marks left at the end tell which rows have been in
  // view.
  for (const auto& material : materials) material->stockFlag_ = material->stockNew_ = Lib::YES;
  Open(MakeFoodShop(FoodTab::Soup));
  Play("soft 戻る; frames 2; soft 戻る");
  EXPECT_EQ(materials[0]->stockNew_, Lib::NO);
  // The last row lies further down than the shop showed, so its mark stays and HasNewFood still
  // answers yes.
  EXPECT_EQ(materials[materials.Size() - 1]->stockNew_, Lib::YES);
  EXPECT_TRUE(HasNewFood());
}

INSTANTIATE_TEST_SUITE_P(Languages, FoodTradeTest, testing::Values("ja"));

// The counter, a cart for each kind of goods, a purchase, and the same shelves for sale.
TEST_P(FoodShopTest, LooksAsBefore) {
  const auto look = [&](const std::string& verbs) {
    Play(verbs);
    scene_.Shoot(0);
  };
  // Without a tab the shop begins at its counter; the trading tests name one and start among the
  // goods.
  Open(MakeFoodShop());
  look("frames 1");
  look("key SELECT; frames 30; key RIGHT");
  look("key UP; frames 2; key RIGHT; frames 2; key DOWN; frames 2; soft 全て+1; frames 30");
  look("key 1; frames 10");  // with what is due tonight
  look("key LEFT; frames 2; key SELECT; frames 4");
  look("frames 30; key UP; frames 2; key RIGHT; frames 2; key DOWN; frames 2; hold RIGHT 80");
  // Goes back out and takes the lower choice, which leads to selling.
  look(
      "soft 戻る; frames 2; key DOWN; frames 2; key SELECT; frames 30; key SELECT; frames 2; key "
      "SELECT");
  EXPECT_TRUE(LooksAsBefore(Arrange(scene_.pictures, 3), "food_shop_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, FoodShopTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
