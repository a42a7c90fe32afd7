/*
 * Photographs the window with the two records, first while both are empty and then with a long
 * name in each. The window is opened once and stays open, so it must pick up the new records while
 * it is shown.
 */
#include "game/screens/system/HighScore.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class HighScoreTest : public testing::TestWithParam<std::string> {};

// Both records, before anybody has finished a game and after.
TEST_P(HighScoreTest, LooksAsBefore) {
  MapScene scene({480, 560}, GetParam());
  scene.NewGame(u"w");
  scene.Photograph(5);
  const Ref<SubForm> scores = MakeHighScore();
  scene.game.forms.Push(scores);
  std::vector<host::Picture> pictures;
  for (const bool isFinished : {false, true}) {
    if (isFinished) {
      scene.data.OfferHighScore(487'980, u"湯気の向こうの麺屋はなまる本店前");
      scene.data.OfferMoneyHighScore(123'456'789, u"The Steaming Pot of Ramen");
    }
    // Sets the choice directly instead of by keys. It stands at 2 after the loop, but no frame
    // runs before it is 0 again.
    for (scores->select_ = 0; scores->select_ < 2; scores->select_++) {
      scene.Run(3);
      pictures.push_back(scene.host.TakePicture());
    }
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 4), "high_scores_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, HighScoreTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
