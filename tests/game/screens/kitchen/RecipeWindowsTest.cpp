#include "game/data/SoupMaterial.h"
#include "game/screens/kitchen/RecipeDetail.h"
#include "game/screens/kitchen/SoupCombos.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// A company with one good recipe of each kind and many ordinary ones.
class RecipeWindowsTest : public testing::TestWithParam<std::string> {
 protected:
  RecipeWindowsTest() {
    scene_.NewGame(u"w");
    scene_.Photograph(2);
    Player::GetInstance().newRecordParam_ = {.noodles = {300, 600}, .soup = {999, 40, 999, 999, 1}};
  }

  host::Picture Show(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Run(3);
    return scene_.host.TakePicture();
  }

  static Ref<NoodlesRecipe> MakeNoodles(int flavor) {
    return MakeRef<NoodlesRecipe>(NoodlesRecipe{
        .wheatIndex_ = 0,
        .params_ = {
            .flavor = flavor, .texture = 512, .waterRatio = 48, .thickType = 4, .shapeType = 3}});
  }

  static Ref<SoupRecipe> MakeSoup() {
    return MakeRef<SoupRecipe>(SoupRecipe{.param_ = {42, 9999, 130, 18, 0, 187, 551, 96},
                                          .materials_ = {0, 1, 2, 3, 4, 5, 6, -1},
                                          .color_ = {20, 0, 60, 0}});
  }

  MapScene scene_{{720, 840}, GetParam()};
};

TEST_P(RecipeWindowsTest, LookAsBefore) {
  std::vector<host::Picture> pictures;
  pictures.push_back(Show(MakeNoodlesDetail({MakeNoodles(1234)}, 0, RecipeUse::Result)));
  pictures.push_back(Show(MakeSoupDetail({MakeSoup()}, 0, RecipeUse::Result)));
  pictures.push_back(Show(MakeSoupCombos(MakeSoup()->GetMaterials())));
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 2), "recipe_windows_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, RecipeWindowsTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
