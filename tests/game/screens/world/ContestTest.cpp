/*
 * Follows a contest from the entry in November to the victory in December, once in each language,
 * and compares four pictures of it with earlier ones. AwaitAfternoon moves the calendar and lets
 * the map open the window by itself, and the test then answers with keys. The contest data is
 * shared with the running game, so the points that the test sets decide the result.
 */
#include "game/forms/SubForm.h"
#include "game/player/Contesting.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

using data::Contest;

// The clock itself opens both windows.
class ContestTest : public testing::TestWithParam<std::string> {
 protected:
  ContestTest() {
    scene_.NewGame(u"ゆげまる軒");
    Player& player = Player::GetInstance();
    player.EventFlagOn(FLAG_OPEN_CREATE);
    player.GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    scene_.Photograph(5);
  }

  bool IsOpen(ScreenType type) const {
    // The cast gives null when the top form is no SubForm, and then no window counts as open.
    const auto* const window = dynamic_cast<const SubForm*>(scene_.game.forms.GetTopForm().get());
    return window && window->GetType() == type;
  }
  // Reads on until that window is on top.
  void AwaitAfternoon(int month, ScreenType type) {
    constexpr int kAlmostThree = 14 * 3600 + 59 * 60;
    scene_.data.date_.month = month;
    scene_.data.date_.second = kAlmostThree;
    // Time alone should bring the window or a talk before it, and the key presses below then read
    // the talk away. Both loops are bounded, so a window that never comes fails the test instead
    // of hanging it.
    for (int i = 0; i < 100 && !IsOpen(type); i++) scene_.Run(1);
    scene_.Run(3);
    for (int i = 0; i < 100 && !IsOpen(type); i++) scene_.Press(KEY_SELECT);
    ASSERT_TRUE(IsOpen(type));
  }

  MapScene scene_{{720, 840}, GetParam()};
};

// An entry, then the curtain, the place that climbs, and the victory.
TEST_P(ContestTest, LooksAsBefore) {
  Contest::Block& level = scene_.data.contestList_[Contest::CONTEST_CLERKS]->block_[0];
  AwaitAfternoon(11, TYPE_CONTEST_SELECT);
  scene_.Shoot(5);
  scene_.Press(KEY_SELECT);  // enter
  scene_.Press(KEY_SELECT);  // yes
  EXPECT_EQ(Player::GetInstance().contestEntryIndex_, Contest::CONTEST_CLERKS);
  while (IsOpen(TYPE_TALK)) scene_.Press(KEY_SELECT);

  // The goal becomes exactly the score that the shop reaches now, so the entry wins whatever the
  // recipe is worth. This must be set before the result is worked out.
  level.clearPoint_ = Contesting::GetScore(level);
  AwaitAfternoon(12, TYPE_CONTEST_RESULT);
  for (const int frames : {40, 60, 100}) scene_.Shoot(frames);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene_.pictures, 4), "contest_" + GetParam()));
  EXPECT_TRUE(level.IsClear());
  scene_.Press(KEY_SELECT);
  EXPECT_FALSE(IsOpen(TYPE_CONTEST_RESULT));
}

INSTANTIATE_TEST_SUITE_P(Languages, ContestTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
