#include "game/data/Bowl.h"
#include "game/data/ToppingMaterial.h"
#include "game/screens/ramen/RamenDetail.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// A company that sells a plain ramen and keeps a famous one in its book.
class RamenWindowsTest : public testing::TestWithParam<std::string> {
 protected:
  RamenWindowsTest() {
    scene_.NewGame(u"w");
    scene_.data.player_->GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    const Ref<RamenRecipe> famous = BusyGame::MakeRamen(1234);
    famous->name_ = GetParam() == "ja" ? u"伝説のこってり極上しょうゆﾗｰﾒﾝ特盛り"
                                       : u"Legendary Rich Extra-Large Soy Sauce Ramen";
    const Rect opening = data::Bowl::GetOpening();
    for (int i = 0; i < 5; i++) {
      famous->AddTopping({.id_ = i, .x_ = opening.Width / 2 + 16 * (i - 2), .y_ = 22 + i % 2 * 8});
    }
    famous->UpdateToppingComboEffect();
    scene_.data.player_->ramenRecipe_ = {famous};
    scene_.Photograph(5);
  }

  void Open(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Run(30);
  }
  void TakePicture() { pictures_.push_back(scene_.host.TakePicture()); }
  testing::AssertionResult LookAsBefore(const std::string& name) {
    return LooksAsBefore(Arrange(pictures_, 3), name + "_" + GetParam());
  }

  MapScene scene_{{720, 840}, GetParam()};
  std::vector<host::Picture> pictures_;
};

TEST_P(RamenWindowsTest, ShowEverythingAboutARamen) {
  const Ref<SubForm> detail =
      MakeRamenDetail(GetAllRamen(), 0, *DataTables::GetInstance().bowlList_[0]);
  Open(detail);
  TakePicture();
  scene_.Press(KEY_RIGHT);
  TakePicture();
  scene_.Press(KEY_DOWN);
  TakePicture();
  EXPECT_TRUE(LookAsBefore("ramen_detail"));
}

INSTANTIATE_TEST_SUITE_P(Languages, RamenWindowsTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
