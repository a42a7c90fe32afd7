/*
 * Opens the target panel for a soup, for noodles and for a dish on a menu, and compares six
 * pictures of it in each language. The panel sits in a bare PanelWindow that stays on top of the
 * scene throughout; Open gives it a new subject, and the keys between the pictures move about in
 * it or close it.
 */
#include "game/data/DataTables.h"
#include "game/data/Region.h"
#include "game/screens/kitchen/TargetPanel.h"
#include "game/screens/world/RegionInfo.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"
#include "tests/game/screens/kitchen/PanelWindow.h"

namespace brothwick {
namespace {

// Two regions are open. Some of the guests are known, and what they like.
class TargetPanelTest : public testing::TestWithParam<std::string> {
 protected:
  TargetPanelTest() {
    scene_.NewGame(u"w");
    const auto& regions = scene_.data.regionList_;
    regions[1]->find_ = Lib::YES;
    // Seven guests have been found, the likes of the first five are known, and one of those five
    // is a regular, so known and unknown ones are shown together.
    for (int i = 0; i < 7; i++) regions[0]->customerFind_[i] = Lib::YES;
    for (int i = 0; i < 5; i++) regions[0]->GetCustomer(i)->likeFound_ = 10000;
    regions[0]->GetCustomer(1)->regularCount_ = 10000;
    scene_.Photograph(5);
    scene_.game.forms.Push(window_.form);
    scene_.Run(3);
  }

  void Open(const TargetPanel::Subject& subject) {
    window_.panel.Open(subject);
    scene_.Run(3);
  }
  void Press(std::initializer_list<int> keys) {
    for (const int key : keys) scene_.Press(key);
  }
  void Shoot() { pictures_.push_back(scene_.host.TakePicture()); }

  MapScene scene_{{720, 840}, GetParam()};
  // Being const doesn't keep Open from changing the panel, which is reached through a reference.
  const PanelWindow<TargetPanel> window_;
  std::vector<host::Picture> pictures_;
};

TEST_P(TargetPanelTest, LooksAsBefore) {
  const data::Customer& guest = *scene_.data.regionList_[0]->GetCustomer(0);
  // The subject is made from what the first guest likes, and the noodles below are too, so
  // somebody known is suited.
  Open(TargetPanel::Soup{guest.likeSoup_});
  Shoot();
  Press({KEY_SOFT2});
  Open(TargetPanel::Noodles{{.thickType = guest.likeThick_, .shapeType = guest.likeShape_}});
  Press({KEY_UP});
  Shoot();
  Press({KEY_RIGHT, KEY_SELECT});
  Shoot();
  Press({KEY_LEFT, KEY_DOWN});
  Shoot();
  Press({KEY_SOFT2, KEY_LEFT, KEY_SOFT2});
  StoreInfo& shop = scene_.data.player_->GetMainShopInfo();
  // Added before the panel opens, as the subject names the shop and a row of its menu.
  shop.AddMenu(BusyGame::MakeRamen(40));
  Open(TargetPanel::Menu{&shop, 0});
  Shoot();
  Press({KEY_UP});
  Shoot();
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 3), "target_panel_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, TargetPanelTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
