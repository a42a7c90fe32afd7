/*
 * Shows the two windows that follow on a finished ramen, what the materials have learnt and the
 * tasting party, in Japanese and in English. `Open` brings a window to the top, and then the tests
 * run frames and collect pictures, which are compared together at the end. One test does without
 * pictures and follows `processStep_` while the player hurries the guests.
 */
#include "game/company/recipes/RamenRecipe.h"
#include "game/screens/ramen/MaterialExp.h"
#include "game/screens/ramen/TastingParty.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// What follows when a ramen has been made.
class AfterCookingTest : public testing::TestWithParam<std::string> {
 protected:
  AfterCookingTest() {
    scene_.NewGame(u"w");
    scene_.Photograph(5);
  }

  static Ref<RamenRecipe> MakeRamen(int value) {
    const Ref<RamenRecipe> ramen =
        MakeRef<RamenRecipe>(NoodlesRecipe{.wheatIndex_ = 0, .brineIndex_ = 4},
                             SoupRecipe{.param_ = {300}, .materials_ = {0, 1, 2, 3}});
    // All values of the ramen are the same, so one number tells how good it is.
    ramen->param_.fill(value);
    return ramen;
  }

  // Reads on through whatever comes first.
  void Open(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Run(3);
    // The limit keeps the test from hanging: a window that closes under the presses would never be
    // on top again.
    for (int i = 0; i < 50 && scene_.game.forms.GetTopForm() != window; i++) {
      scene_.Press(KEY_SELECT);
    }
  }
  void Photograph() { pictures_.push_back(scene_.host.TakePicture()); }

  // `GetParam()` can be used here already, since gtest sets the parameter before it builds the
  // fixture.
  MapScene scene_{{720, 840}, GetParam()};
  std::vector<host::Picture> pictures_;
};

TEST_P(AfterCookingTest, MaterialsLookAsBefore) {
  Player::GetInstance().managementRank_ = Player::MANAGEMENT_MAX_RANK;  // no new rank
  // `TeachMaterials` is an argument, so the materials have learnt before the window is made.
  Open(MakeMaterialExp(900, TeachMaterials(*MakeRamen(100), 900)));
  scene_.Run(20);
  Photograph();
  scene_.Run(20);
  Photograph();
  scene_.Press(KEY_SELECT);
  scene_.Run(4);
  Photograph();
  scene_.Run(20);
  Photograph();
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 4), "material_exp_" + GetParam()));
}

// Guests who have seen a lot are beside themselves all the same.
TEST_P(AfterCookingTest, TastingLooksAsBefore) {
  const Player& player = Player::GetInstance();
  for (const Ptr<data::Customer> guest : player.GetRegion().GetEnableCustomer()) {
    guest->AddExp(20'000, player.GetMode());
  }
  const Ref<RamenRecipe> ramen = MakeRamen(700);
  ramen->AddTopping({.id_ = 2, .x_ = 52, .y_ = 14});
  ramen->AddTopping({.id_ = 1, .x_ = 20, .y_ = 20});
  Open(MakeTastingParty(ramen));
  // Each number counts from the picture before, so they are taken 8, 60, 80 and 580 frames after
  // `Open`.
  for (const int frames : {8, 52, 20, 500}) {
    scene_.Run(frames);
    Photograph();
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 4), "tasting_" + GetParam()));
}

TEST_P(AfterCookingTest, APushLeadsToTheNextVerdict) {
  const Ref<SubForm> party = MakeTastingParty(MakeRamen(700));
  Open(party);
  const int tasting = party->processStep_;
  // One push for each guest stays within the tasting, and the next one leaves it. With three
  // guests that would be the fourth push.
  for (int i = 0; i < Player::GetInstance().GetRegion().GetEnableCustomerCount(); i++) {
    scene_.Press(KEY_SELECT);
    EXPECT_EQ(party->processStep_, tasting) << i;
  }
  scene_.Press(KEY_SELECT);
  scene_.Run(2);
  EXPECT_NE(party->processStep_, tasting);
}

INSTANTIATE_TEST_SUITE_P(Languages, AfterCookingTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
