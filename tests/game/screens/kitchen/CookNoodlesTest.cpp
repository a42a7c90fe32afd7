/*
 * Tests the kitchen for noodles: its looks in two languages, and its rules for stock, shop, taps
 * and finished recipes. Both fixtures drive it through the host's script, and the second adds a
 * way to read on to the result and answer it. The kitchen is opened once in the constructor and
 * then shares the player and the material tables with the test, so stock changed by a test is seen
 * by a kitchen that is already open.
 */
#include "game/data/NoodlesMaterial.h"
#include "game/screens/kitchen/CookNoodles.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// Five kinds of flour and of brine are in stock.
class CookNoodlesTest : public testing::TestWithParam<std::string> {
 protected:
  CookNoodlesTest() {
    scene_.NewGame(u"w");
    for (const auto& material : DataTables::GetInstance().noodlesMaterialList_) {
      // Stocks run from 3 to 16: id 5 gets 3 + 15 % 14 = 4. Ids 4 and 9 keep what the new game
      // gave them.
      if (material->id_ != 4 && material->id_ != 9) material->SetNum(3 + material->id_ * 3 % 14);
    }
    scene_.game.forms.Push(kitchen_);
    Press({"frames 1"});
  }

  // After each of them a window may open or close.
  void Press(const std::vector<std::string>& verbs) {
    host::Script& script = scene_.host.GetScript();
    for (const std::string& verb : verbs) script.Add(verb + "; frames 8");
    while (!script.IsOver()) scene_.host.RunFrame();
  }

  // Has to stay above kitchen_: members are made in this order, and the kitchen is made when the
  // scene already exists.
  MapScene scene_{{720, 840}, GetParam()};
  const Ref<SubForm> kitchen_ = MakeCookNoodles();
};

// All that a choice would change stands below it. Later the sum of the hits flows into the same
// values, and the noodles are done.
TEST_P(CookNoodlesTest, LooksAsBefore) {
  std::vector<host::Picture> pictures;
  const auto look = [&](const std::vector<std::string>& verbs) {
    Press(verbs);
    pictures.push_back(scene_.host.TakePicture());
  };
  look({});
  look({"key SELECT", "key RIGHT", "key RIGHT"});
  look({"key SELECT", "key DOWN", "key SELECT", "key RIGHT", "key DOWN", "key DOWN", "key LEFT"});
  look({"key SELECT", "key SELECT", "frames 50"});
  look({"frames 294"});
  look({"frames 62"});
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 3), "cook_noodles_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, CookNoodlesTest, testing::Values("ja", "en"));

class NoodlesKitchenTest : public CookNoodlesTest {
 protected:
  // Reads on until the result is shown, and answers.
  void Answer(const std::vector<std::string>& keys) {
    const auto isShown = [&] {
      const auto top = std::dynamic_pointer_cast<SubForm>(scene_.game.forms.GetTopForm());
      return top && top->GetType() == TYPE_NOODLES_DETAIL;
    };
    // While the kitchen is active it only waits, and a key is pressed just when something lies
    // over it. The loop stops as soon as the result is on top, so that no key meant for a message
    // answers it. The limit of 100 keeps a kitchen that never finishes from hanging the test.
    for (int i = 0; i < 100 && !isShown(); i++) {
      Press({kitchen_->Active() ? "frames 1" : "key SELECT"});
    }
    Press({"frames 1"});
    Press(keys);
    EXPECT_EQ(kitchen_->GetResult(), 0) << "it has closed";
  }

  const std::vector<std::string> kStart = {"key UP", "key SELECT"};
  Player& player_ = Player::GetInstance();
};

TEST_P(NoodlesKitchenTest, CannotUseWhatTheFoodShopHasBought) {
  player_.EventFlagOn(FLAG_OPEN_VORAZUR);
  player_.EventFlagOn(FLAG_OPEN_S_N_CREATE);
  const int noodles = player_.noodlesRecipes_.Size();
  Press({"soft vorazur", "soft 戻る", "key DOWN", "key SELECT", "hold RIGHT 20", "key 1"});
  // The whole stock of the first flour has been sold, though the kitchen had it chosen when it
  // opened.
  EXPECT_EQ(DataTables::GetInstance().noodlesMaterialList_[0]->GetNum(), 0);
  Press({"soft 戻る", "soft 戻る"});
  Press(kStart);
  EXPECT_FALSE(kitchen_->Active()) << "it says that the flour is missing";
  EXPECT_EQ(player_.noodlesRecipes_.Size(), noodles);
}

TEST_P(NoodlesKitchenTest, KeepsFingersOffTheListBehindTheShop) {
  for (const auto& material : DataTables::GetInstance().noodlesMaterialList_) {
    // With no brine in stock and everything on offer, choosing a brine leads into the shop, and
    // the taps below fall on its window.
    if (material->type_ == data::NoodlesMaterial::TYPE_BRINE) material->SetNum(0);
    material->stockFlag_ = Lib::YES;
  }
  Press({"key DOWN", "key SELECT", "key RIGHT", "key SELECT"});
  // Read with the shop already open, so only the taps can change it.
  const int64_t money = player_.GetMoney();
  Press({"tap 90 410", "tap 630 410", "tap 90 460"});
  EXPECT_EQ(kitchen_->select_, 1) << "the first brine; 0 would be none at all";
  EXPECT_EQ(player_.GetMoney(), money) << "beside the button nothing is bought";
}

TEST_P(NoodlesKitchenTest, MakesWhatFingersHaveSet) {
  // The places belong to a window of 720 by 840 and move with the layout.
  Press({"key DOWN", "key DOWN", "key SELECT", "tap 546 327", "tap 234 240", "tap 615 430",
         "tap 615 430", "key SELECT"});
  Press({"key SELECT"});  // comes next
  ASSERT_EQ(player_.noodlesRecipes_.Size(), 1) << "before the machine has done anything";
  const NoodlesParams& params = player_.noodlesRecipes_[0]->params_;
  EXPECT_EQ(params.shapeType, SHAPE_TYPE_WAVE);
  EXPECT_EQ(params.thickType, THICK_TYPE_THIN);
  EXPECT_EQ(params.waterRatio, 37);
}

TEST_P(NoodlesKitchenTest, HandsThemToWhoeverHasOpenedIt) {
  Press(kStart);
  Answer({"key SELECT"});
  ASSERT_EQ(player_.noodlesRecipes_.Size(), 1);
  // Compares references, so it must be the very recipe in the book and not an equal copy.
  EXPECT_EQ(GetCookedNoodles(*kitchen_), player_.noodlesRecipes_[0]);
}

TEST_P(NoodlesKitchenTest, ADoubleTapOnStartHurriesNothing) {
  // Goes to the script directly, because Press would put 8 frames between the two keys; here there
  // are 2.
  scene_.host.GetScript().Add("key UP; frames 3; key SELECT; frames 2; key SELECT; frames 200");
  Press({});
  EXPECT_TRUE(kitchen_->Active()) << "the machine is still at work";
  // Later in the show the same key does hurry the machine.
  Press({"key SELECT", "frames 80"});
  EXPECT_FALSE(kitchen_->Active()) << "the noodles are shown";
}

TEST_P(NoodlesKitchenTest, ForgetsWhatIsThrownAway) {
  const data::NoodlesMaterial& flour = *DataTables::GetInstance().noodlesMaterialList_[0];
  const int stock = flour.GetNum();
  Press(kStart);
  Answer({"key RIGHT", "key SELECT"});
  EXPECT_EQ(player_.noodlesRecipes_.Size(), 0);
  EXPECT_EQ(GetCookedNoodles(*kitchen_), nullptr);
  EXPECT_EQ(player_.logNoodlesRecipes_.Size(), 1);
  // Throwing the noodles away removes them from the recipes, but the log keeps them and the flour
  // stays used.
  EXPECT_EQ(flour.GetNum(), stock - 1);
}

TEST_P(NoodlesKitchenTest, AsksForFlourThatHasBeenSold) {
  for (const auto& material : DataTables::GetInstance().noodlesMaterialList_) material->SetNum(0);
  Press(kStart);
  EXPECT_FALSE(kitchen_->Active()) << "it says so";
  Press({"key SELECT"});
  EXPECT_TRUE(kitchen_->Active());
  EXPECT_EQ(player_.noodlesRecipes_.Size(), 0);
}

TEST_P(NoodlesKitchenTest, TakesWhatIsBoughtThere) {
  const auto& materials = DataTables::GetInstance().noodlesMaterialList_;
  for (const auto& material : materials) material->SetNum(0);
  // The only material on offer, so the purchase below can only be this one.
  materials[1]->stockFlag_ = Lib::YES;
  Press({"key SELECT", "key RIGHT", "key SELECT", "key SELECT", "key SELECT", "soft 戻る"});
  EXPECT_EQ(materials[1]->GetNum(), 1);
  Press(kStart);
  ASSERT_EQ(player_.noodlesRecipes_.Size(), 1);
  // The start takes the flour just bought, not the empty one at index 0, and goes ahead without
  // brine.
  EXPECT_EQ(player_.noodlesRecipes_[0]->wheatIndex_, 1);
  EXPECT_EQ(player_.noodlesRecipes_[0]->brineIndex_, -1) << "there is none";
  Answer({"key SELECT"});
}

// One language is enough for rules, and it has to be ja, since the scripts find the soft key by
// its Japanese label.
INSTANTIATE_TEST_SUITE_P(Rules, NoodlesKitchenTest, testing::Values("ja"));

}  // namespace
}  // namespace brothwick
