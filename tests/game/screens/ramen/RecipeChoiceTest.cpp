/*
 * Tests the two windows that choose noodles for a soup and a soup for noodles, by their pictures
 * and by their answers. The fixture opens three packets of each kind into lists, from which the
 * tests make their windows. Pairs that the player knows are kept in the player's compati_, and a
 * test adds them before it opens a window that should tell of them.
 */
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/screens/ramen/RecipeChoice.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class RecipeChoiceTest : public testing::TestWithParam<std::string> {
 protected:
  RecipeChoiceTest() {
    scene_.NewGame(u"w");
    scene_.Photograph(2);
    const DataTables& tables = DataTables::GetInstance();
    for (int i = 0; i < 3; i++) {
      // Places 0 to 2 of both lists hold the first three rows of the tables, so a recipe that a
      // test adds itself comes to place 3.
      noodles_.AddElement(
          MakeRef<NoodlesRecipe>(NoodlesRecipe::Open(*tables.instandNoodlesList_[i])));
      soups_.AddElement(MakeRef<SoupRecipe>(SoupRecipe::Open(*tables.instantSoupList_[i])));
    }
    tables.instandNoodlesList_[1]->SetNum(12);
    tables.instantSoupList_[1]->SetNum(12);
  }

  void Open(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Run(3);
  }

  MapScene scene_{{720, 840}, GetParam()};
  Vector<Ref<NoodlesRecipe>> noodles_;
  Vector<Ref<SoupRecipe>> soups_;
};

TEST_P(RecipeChoiceTest, LooksAsBefore) {
  Player& player = Player::GetInstance();
  // These two have values of their own instead of a packet's. They land at place 3, where both
  // windows below are told to begin.
  noodles_.AddElement(MakeRef<NoodlesRecipe>(NoodlesRecipe{
      .params_ = {1234, 9999, 20, THICK_TYPE_EX_THICK, SHAPE_TYPE_STRONG_WAVE}, .new_ = Lib::NO}));
  soups_.AddElement(MakeRef<SoupRecipe>(SoupRecipe{
      .name_ = u"ほっこりやさしいｽｰﾌﾟ", .param_ = {42, 9999, 1300, 18, 0, 1870, 551, 96}}));
  // Just the three packets are known to go with miso, so the picture has noodles with and without
  // a known match.
  for (int i = 0; i < 3; i++) player.AddCompati(noodles_[i]->params_, PARAM_MISO);
  std::vector<host::Picture> pictures;
  const auto photograph = [&](const Ref<SubForm>& window) {
    Open(window);
    pictures.push_back(scene_.host.TakePicture());
    scene_.Press(KEY_RIGHT);
    scene_.Press(KEY_DOWN);
    pictures.push_back(scene_.host.TakePicture());
  };
  photograph(MakeNoodlesChoice(noodles_, 3, *soups_[3]));
  photograph(MakeSoupChoice(soups_, 3, *noodles_[0]));
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 2), "recipe_choice_" + GetParam()));
}

// Whatever order they stand in, the answer is the place in the list that was given.
TEST_P(RecipeChoiceTest, AnswersWithThePlaceOfTheChosenOne) {
  // Each call gets a new window, which begins at its given place again whatever was pressed in the
  // one before.
  const auto choose = [&](const Ref<SubForm>& window, std::initializer_list<int> keys) {
    Open(window);
    for (const int key : keys) scene_.Press(key);
    return window->GetResult();
  };
  // Noodles 1 and soup 0 are the one known pair. After RIGHT a plain SELECT has to find it and
  // answer 1, the place in noodles_, and not its place in the order shown.
  Player::GetInstance().AddCompati(noodles_[1]->params_, soups_[0]->GetFeatureIndex());
  const auto offerNoodles = [&] { return MakeNoodlesChoice(noodles_, 0, *soups_[0]); };
  EXPECT_EQ(choose(offerNoodles(), {KEY_SELECT}), 0);
  EXPECT_EQ(choose(offerNoodles(), {KEY_RIGHT, KEY_SELECT}), 1) << "the only known match";
  // Turning back answers -1, even though the choice had been moved before.
  EXPECT_EQ(choose(offerNoodles(), {KEY_RIGHT, KEY_DOWN, KEY_SOFT2}), -1);

  // Soy, miso and pork: there is none with salt.
  const auto offerSoups = [&] { return MakeSoupChoice(soups_, 1, *noodles_[0]); };
  EXPECT_EQ(choose(offerSoups(), {KEY_SELECT}), 1);
  EXPECT_EQ(choose(offerSoups(), {KEY_LEFT, KEY_SELECT}), 2);
  for (int soup = 0; soup < soups_.Size(); soup++) {
    // The earlier match has to be forgotten first. Otherwise two soups would be known for the same
    // noodles, and the first one offered need not be the one expected.
    Player::GetInstance().compati_.RemoveAllElements();
    Player::GetInstance().AddCompati(noodles_[0]->params_, soups_[soup]->GetFeatureIndex());
    EXPECT_EQ(choose(offerSoups(), {KEY_RIGHT, KEY_SELECT}), soup) << "the only known match";
  }
}

INSTANTIATE_TEST_SUITE_P(Languages, RecipeChoiceTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
