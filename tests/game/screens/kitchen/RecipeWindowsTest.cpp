/*
 * Checks the windows that show finished recipes: first how they look in each language, then what
 * throwing recipes away does to the player's book, points and records. Both fixtures start a new
 * game in a MapScene, push windows onto its forms and run a few frames, so that the windows have
 * opened before a key or a picture follows. The recipes are made by hand and put straight into the
 * player's lists, without any cooking.
 */
#include "game/data/SoupMaterial.h"
#include "game/screens/kitchen/RecipeDetail.h"
#include "game/screens/kitchen/RecipeList.h"
#include "game/screens/kitchen/SoupCombos.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

Ref<NoodlesRecipe> MakeNoodles(int flavor, int shape = SHAPE_TYPE_STRONG_WAVE) {
  const NoodlesParams params{.flavor = flavor,
                             .texture = 512,
                             .waterRatio = 48,
                             .thickType = THICK_TYPE_EX_THICK,
                             .shapeType = shape};
  return MakeRef<NoodlesRecipe>(NoodlesRecipe{.wheatIndex_ = 0, .params_ = params});
}

// A material is a row of the soup materials, and -1 marks an empty slot.
Ref<SoupRecipe> MakeSoup(int miso, const Vector<int>& materials = {0, 1, 2, 3, 4, 5, 6, -1}) {
  return MakeRef<SoupRecipe>(SoupRecipe{.name_ = u"肉と野菜のｽｰﾌﾟ",
                                        .param_ = {42, miso, 130, 18, 0, 187, 551, 96},
                                        .materials_ = materials,
                                        .color_ = {20, 0, 60, 0}});
}

class RecipeWindowsTest : public testing::TestWithParam<std::string> {
 protected:
  RecipeWindowsTest() {
    scene_.NewGame(u"w");
    scene_.Photograph(2);
  }

  // Windows are not closed in between, so each one opens on top of those shown before.
  host::Picture Show(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Run(3);
    return scene_.host.TakePicture();
  }

  MapScene scene_{{720, 840}, GetParam()};
};

// Something that has just been made, with new records; a long book, and a short log.
TEST_P(RecipeWindowsTest, LookAsBefore) {
  Player& player = Player::GetInstance();
  // Of the first five soup values only the second beats its record, 9999 against 40; 42, 130, 18
  // and 0 stay below theirs.
  player.newRecordParam_ = {.noodles = {300, 600}, .soup = {999, 40, 999, 999, 1}};
  std::vector<host::Picture> pictures;
  pictures.push_back(Show(MakeNoodlesDetail({MakeNoodles(1234)}, 0, RecipeUse::Result)));
  pictures.push_back(Show(MakeSoupDetail({MakeSoup(9999)}, 0, RecipeUse::Result)));
  pictures.push_back(Show(MakeSoupCombos(MakeSoup(1)->GetMaterials())));
  // Flavours fall from 9999 to 9999 - 200 * 49 = 199 and miso rises from 0 to 4410, while the
  // shapes go round in turn.
  for (int i = 0; i < 50; i++) {
    player.noodlesRecipes_.AddElement(MakeNoodles(9999 - 200 * i, i % SHAPE_TYPE_END));
    player.soupRecipe_.AddElement(MakeSoup(90 * i));
  }
  player.logSoupRecipe_ = {MakeSoup(321, {3, -1, -1})};
  pictures.push_back(Show(MakeNoodlesList()));
  pictures.push_back(Show(MakeSoupList()));
  const Ref<SubForm> log = MakeSoupLog();
  // Set before the window is pushed, so that it comes up on this page without any keys.
  log->page_ = 2;
  pictures.push_back(Show(log));
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 3), "recipe_windows_" + GetParam()));
}

// Not parameterised, so these tests run once instead of once for each language.
class RecipeBookTest : public testing::Test {
 protected:
  RecipeBookTest() {
    scene_.NewGame(u"w");
    scene_.Photograph(2);
  }

  void Open(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Run(3);
  }
  void Press(std::initializer_list<int> keys) {
    for (const int key : keys) scene_.Press(key);
  }

  MapScene scene_{{720, 840}};
};

TEST_F(RecipeBookTest, LosesWhatIsThrownAwayForSoulPoints) {
  Player& player = Player::GetInstance();
  const auto kept = MakeNoodles(1), shown = MakeNoodles(2), last = MakeNoodles(3);
  player.noodlesRecipes_ = {kept, shown, last};
  player.AddResearchPoint(-10);
  // Read after the deduction, so that the sums below contain just what throwing away brings in.
  const int points = player.GetResearchPoint();
  const Ref<SubForm> list = MakeNoodlesList();
  Open(list);
  // The list opens the second recipe, RIGHT turns to the third, and that one is thrown away.
  Press({KEY_DOWN, KEY_SELECT, KEY_RIGHT, KEY_DOWN, KEY_SELECT});  // the one after it
  EXPECT_EQ(player.noodlesRecipes_, (Vector{kept, shown}));
  EXPECT_EQ(player.GetResearchPoint(), points + 2);
  // Row 2 is gone, so the cursor has to rest on the last row left, which is 1.
  EXPECT_EQ(list->select_, 1);

  Press({KEY_SELECT, KEY_DOWN, KEY_SOFT2});
  EXPECT_EQ(player.noodlesRecipes_.Size(), 2) << "going back keeps it";
  // The same three keys twice, once for each recipe that is left; an empty book closes the list.
  Press({KEY_SELECT, KEY_DOWN, KEY_SELECT, KEY_SELECT, KEY_DOWN, KEY_SELECT});
  EXPECT_TRUE(player.noodlesRecipes_.IsEmpty());
  EXPECT_EQ(list->GetResult(), 0) << "it has closed";
}

// Its crown must still be there while the player looks at it.
TEST_F(RecipeBookTest, RemembersRecordsOnceTheResultHasBeenSeen) {
  Player& player = Player::GetInstance();
  player.AddResearchPoint(-10);
  const int points = player.GetResearchPoint();
  // Three slots are filled. Row 0 is there twice and counts twice, which gives the 3 points below.
  const Ref<SubForm> result = MakeSoupDetail({MakeSoup(321, {3, 0, -1, 0})}, 0, RecipeUse::Result);
  Open(result);
  // Opening the result must not write the record yet; 321 goes in once the window is left.
  EXPECT_EQ(player.newRecordParam_.soup[PARAM_MISO], 0);
  Press({KEY_RIGHT, KEY_SELECT});
  EXPECT_EQ(result->GetResult(), kThrownAway);
  EXPECT_EQ(player.newRecordParam_.soup[PARAM_MISO], 321);
  EXPECT_EQ(player.GetResearchPoint(), points + 3) << "one for each material";
}

INSTANTIATE_TEST_SUITE_P(Languages, RecipeWindowsTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
