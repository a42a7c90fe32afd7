/*
 * Takes pictures of the bar below the map in many states and compares them, joined into one, with
 * a stored picture for each language. The overloads of Shoot for people and for map cells wrap
 * their panel in a drawing function and hand it to the first Shoot, which shows it in a
 * PictureForm, cuts out the strip of the bar and appends it to pictures_. The order of the shots
 * is therefore part of the expected picture.
 */
#include "game/data/ChipModel.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/StoreData.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/Popups.h"
#include "game/forms/BottomBar.h"
#include "game/main/panels/ChipBar.h"
#include "game/main/panels/HumanPanel.h"
#include "game/main/panels/PopupPanels.h"
#include "game/main/panels/TakingPanel.h"
#include "game/map/RivalSite.h"
#include "tests/game/BusyGame.h"
#include "tests/game/GamePicture.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// All that the bar below the map can say, one above the other.
class PanelsTest : public testing::TestWithParam<std::string> {
 protected:
  void Shoot(const PictureForm::Picture& draw) {
    constexpr int kHeight = (BottomBar::kHigh + 2) * 3;
    scene_.game.forms.ChangeCurrentForm(MakeRef<PictureForm>(draw));
    scene_.Run(3);
    host::Picture picture = scene_.host.TakePicture();
    const int bottom = GameView::GetInstance().GetGameHeight() * 3;
    // Four bytes make a pixel. The rows below the game go first, because both offsets count from
    // the top of the whole picture: with a bottom of 700 and a height of 100, rows 600 to 699
    // remain.
    picture.rgba.erase(picture.rgba.begin() + 4 * picture.width * bottom, picture.rgba.end());
    picture.rgba.erase(picture.rgba.begin(),
                       picture.rgba.begin() + 4 * picture.width * (bottom - kHeight));
    // The bytes were cut by hand, so the height has to follow them; the width stays as it was.
    picture.height = kHeight;
    pictures_.push_back(std::move(picture));
  }
  void Shoot(const HumanBase& somebody) {
    Shoot([&](PictureForm&, Graphics& g) { HumanPanel::Draw(g, somebody); });
  }
  void Shoot(const ShopMap& map, Point cell) {
    ChipBar bar;
    Shoot([&](PictureForm&, Graphics& g) {
      // The bar keeps state between calls, so it is drawn six times over to be further on than at
      // its first appearance.
      for (int frame = 0; frame < 6; frame++) bar.Draw(g, map, cell);
    });
  }

  MapScene scene_{{720, 840}, GetParam()};
  std::vector<host::Picture> pictures_;
};

TEST_P(PanelsTest, LookAsBefore) {
  scene_.NewGame(u"w");
  AppData& game = scene_.data;
  Player& player = *game.player_;
  StoreInfo& shop = player.GetMainShopInfo();
  ShopMap& lane = *player.museumShopMap_;
  People& people = People::GetInstance();
  StoreInfo& rival = lane.BuildEnemyStore(
      {game.enemyStoreList_[0].get(), game.storeDataList_[5].get(), {23, 3}, true});

  for (const Ptr<HumanClerk>& clerk : shop.clerk_) Shoot(*clerk);
  Shoot(*rival.clerk_[0]);
  Shoot(people.AddCustomer(*game.customerList_[0], *shop.map_, {}));
  HumanCustomer& regular = people.AddCustomer(*game.customerList_[15], *shop.map_, {});
  regular.GetModel().regularCount_ = regular.GetModel().likeFound_ = 10000;
  Shoot(regular);
  Shoot(people.AddCustomer(*game.customerList_[13], lane, {}));

  Shoot(*shop.map_, shop.chips_[0]->cell_);
  Shoot(lane, rival.chips_[0]->cell_);
  lane.Build({8, 8}, 13, 1, ShopBuild::Stage::Finished);
  Shoot(lane, {8, 8});

  shop.AddMenu(BusyGame::MakeRamen());
  player.takingInfo_ = {.store = &shop, .ramen = shop.menu_[0]};
  Shoot([](PictureForm&, Graphics& g) { TakingPanel::Draw(g); });
  // The whole record is replaced, so the ramen of the shot before is gone and the panel has only a
  // topping to show.
  player.takingInfo_ = {.store = lane.stores_[0].get(), .topping = game.toppingList_[0].get()};
  Shoot([](PictureForm&, Graphics& g) { TakingPanel::Draw(g); });

  game.AddLvupPopup(
      {.customer = 15, .before = {900, 20, 4}, .after = {1000, 22, 4}, .phase = 1, .step = 12});
  Shoot([](PictureForm&, Graphics& g) { PopupPanels::Draw(g); });
  // Moves the popup on by 40 steps without running a frame, so that the second shot catches it at
  // a later point.
  for (int step = 0; step < 40; step++) Popups::GetInstance().ProLvupPopup();
  Shoot([](PictureForm&, Graphics& g) { PopupPanels::Draw(g); });
  Shoot([](PictureForm&, Graphics& g) { BottomBar::DrawGuide(g, {u"ふかふかソファ", 2000}); });
  // The same guide with one digit more, as a longer number takes more room.
  Shoot([](PictureForm&, Graphics& g) { BottomBar::DrawGuide(g, {u"ふかふかソファ", 20000}); });
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 2), "panels_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, PanelsTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
