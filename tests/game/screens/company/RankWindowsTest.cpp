/*
 * Compares pictures of the windows around a rise in rank with stored ones, in two languages. The
 * fixture starts a new game and lets the map run; a test then prepares the player or the trophies,
 * opens its window and takes pictures at chosen frames. Those frame counts are tied to the
 * animations, so a window with another pace gives other pictures.
 */
#include "game/data/FixEvent.h"
#include "game/data/Trophy.h"
#include "game/screens/company/AddExp.h"
#include "game/screens/company/BonusReward.h"
#include "game/screens/company/RankUp.h"
#include "game/screens/company/Trophies.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class RankWindowsTest : public testing::TestWithParam<std::string> {
 protected:
  RankWindowsTest() {
    scene_.NewGame(u"w");
    Player& player = Player::GetInstance();
    for (const EventFlag flag : {FLAG_OPEN_S_N_CREATE, FLAG_MAP_CHANGE}) player.EventFlagOn(flag);
    player.managementRank_ = 8;
    scene_.Photograph(5);
  }

  // Three frames have passed when this returns, so a Run(16) right after it ends at frame 19 of
  // the window.
  Ref<SubForm> Open(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Run(3);
    return window;
  }
  void Photograph() { pictures_.push_back(scene_.host.TakePicture()); }

  MapScene scene_{{720, 840}, GetParam()};
  std::vector<host::Picture> pictures_;
};

// The cheers, the list that follows them, and the last question.
TEST_P(RankWindowsTest, RanksLookAsBefore) {
  Player::GetInstance().managementRankUpNum_ = 3;
  Open(MakeRankUp());
  scene_.Run(16);
  Photograph();
  scene_.Run(60);
  Photograph();
  scene_.Press(KEY_SELECT);
  Photograph();
  scene_.Press(KEY_DOWN);
  scene_.Press(KEY_SELECT);
  Photograph();
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 4), "ranks_" + GetParam()));
}

// What was won, half of it counted in, and the rest. The company has it from the beginning.
TEST_P(RankWindowsTest, ExperienceLooksAsBefore) {
  // The experience is added before the window opens, and the same 1500 is handed to the window to
  // show.
  Player::GetInstance().AddManagementExp(1500);
  Open(MakeAddExp(1500));
  scene_.Run(10);
  Photograph();
  scene_.Press(KEY_SELECT);
  scene_.Run(8);
  Photograph();
  scene_.Run(20);
  Photograph();
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 3), "experience_" + GetParam()));
}

// What each bonus brings, when its message has been read.
TEST_P(RankWindowsTest, BonusesLookAsBefore) {
  // A third of the usual 720 by 840 each way, as one picture is taken for each rank that is no
  // extension.
  scene_.host.GetScreen().SetWindowSize(240, 280);
  for (const auto& rank : scene_.data.rankList_) {
    if (rank->IsExtension()) continue;  // the map itself shows it
    const Ref<SubForm> window = Open(MakeBonusReward(rank->data_[0], 1));
    scene_.Run(60);
    Photograph();
    scene_.Press(KEY_SELECT);
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures_, 5), "bonuses_" + GetParam()));
}

TEST_P(RankWindowsTest, TrophiesLookAsBefore) {
  const auto& trophies = scene_.data.trophyList_;
  // Both are cleared before the window is made, so it finds them won when it opens.
  trophies[0]->Clear(1, 5);
  trophies[3]->Clear(2, 11);
  Open(MakeTrophies());
  scene_.Press(KEY_DOWN);
  EXPECT_TRUE(LooksAsBefore(scene_.host.TakePicture(), "trophies_" + GetParam()));
}

// The language also ends the name of each sheet, so the two are compared separately.
INSTANTIATE_TEST_SUITE_P(Languages, RankWindowsTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
