/*
 * Drives the window that takes ramen out of the player's book, by scripted keys in a running lane.
 * One test compares pictures taken after four scripts with stored ones, once for each language.
 * The other follows a single ramen through a refusal and a consent until the book is empty. Both
 * fill the book first and then push the window.
 */
#include "game/data/DataTables.h"
#include "game/data/ToppingMaterial.h"
#include "game/screens/ramen/RamenAnalysis.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

// The numbers grow with the place, so the ramen differ: the third (i = 2) is made with 160 and was
// bought 600 times, the first with 0 and 0 times.
void FillBook(Player& player, int count) {
  for (int i = 0; i < count; i++) {
    const Ref<RamenRecipe> ramen = BusyGame::MakeRamen(80 * i);
    ramen->DecideName();
    ramen->buyCount_ = 300 * i;
    player.ramenRecipe_.AddElement(ramen);
  }
}

class AnalysisPictureTest : public testing::TestWithParam<std::string> {};

TEST_P(AnalysisPictureTest, LookAsBefore) {
  RunningLane lane({480, 560}, GetParam());
  FillBook(lane.GetPlayer(), 7);
  lane.game.forms.Push(MakeRamenAnalysis());
  std::vector<host::Picture> pictures;
  // The scripts run on in one and the same window, so each picture depends on the keys played
  // before it.
  for (const std::string verbs :
       {"frames 20; key DOWN; frames 2", "key SELECT; frames 3",
        "key SELECT; frames 3; key LEFT; frames 2; key SELECT; frames 140",
        "key SELECT; until screen 72; frames 3; key SELECT; frames 2; key DOWN; frames 2;"
        "key DOWN; frames 2; key SELECT; frames 3; key LEFT; frames 2; key SELECT; frames 125"}) {
    lane.Play(verbs);
    pictures.push_back(lane.host.TakePicture());
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 4), "ramen_analysis_" + GetParam()));
}
INSTANTIATE_TEST_SUITE_P(Languages, AnalysisPictureTest, testing::Values("ja", "en"));

TEST(RamenAnalysisTest, AsksBeforeRareToppingsGoAndClosesWithoutRamen) {
  RunningLane lane;
  Player& player = lane.GetPlayer();
  FillBook(player, 1);
  player.ramenRecipe_[0]->AddTopping({.id_ = 0});
  data::ToppingMaterial& topping = *DataTables::GetInstance().toppingList_[0];
  topping.stockFlag_ = Lib::NO;
  // Read after the ramen has got its topping, so the equal count at the end means that no piece
  // comes back when the ramen goes.
  const int stock = topping.GetNum();
  const Ref<SubForm> window = MakeRamenAnalysis();
  lane.game.forms.Push(window);
  EXPECT_NO_THROW(
      lane.Play("frames 6; key SELECT; frames 2; key SELECT; until screen 1; frames 20;"
                "key SELECT; until screen 72; frames 3"));
  // SELECT alone took the answer that stands first, which keeps the ramen. The next round presses
  // LEFT before it and so agrees.
  EXPECT_EQ(player.ramenRecipe_.Size(), 1) << "No stands first";
  EXPECT_NO_THROW(
      lane.Play("key SELECT; until screen 1; frames 20; key LEFT; frames 2;"
                "key SELECT; until screen 73"));
  EXPECT_TRUE(player.ramenRecipe_.IsEmpty()) << "It is gone before anybody sees it";
  EXPECT_EQ(topping.GetNum(), stock);
  lane.Play("read");
  EXPECT_EQ(window->GetResult(), 0);
}

}  // namespace
}  // namespace brothwick
