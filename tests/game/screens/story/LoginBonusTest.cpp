/*
 * Checks the daily bonus and the medal bank by moving the clock a day ahead instead of waiting.
 * One test compares pictures of the windows in both languages and the medals that remain; the
 * other saves and loads around the bonus to see when it is given again.
 */
#include "game/screens/market/MedalBank.h"
#include "runtime/util/ClockTime.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// In milliseconds: 86,400,000.
constexpr int64_t kDay = 24 * 60 * 60 * 1000;

class MedalWindowsTest : public testing::TestWithParam<std::string> {};

TEST_P(MedalWindowsTest, LookAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"w");
  Player& player = *scene.data.player_;
  player.AddMedal(MEDAL_ADD_GAME, 1020);
  player.AddMedal(MEDAL_ADD_GAME, -9);
  int forgivenDays = 3;
  // Today's bonus is taken first, so the one due after the clock moves is the next day's.
  player.TakeLoginBonus(forgivenDays);
  ClockTime::SetTime(ClockTime::GetTime() + kDay);
  std::vector<host::Picture> pictures = {scene.Photograph(50)};
  scene.Press(KEY_SELECT);
  scene.game.forms.Push(MakeMedalBank());
  scene.Run(5);
  pictures.push_back(scene.host.TakePicture());
  scene.Press(KEY_SELECT);
  EXPECT_EQ(player.GetMedalNum(), 999);
  EXPECT_EQ(player.medalBank_, 21);
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 2), "medals_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, MedalWindowsTest, testing::Values("ja", "en"));

TEST(LoginBonusTest, WelcomesThePlayerOnceADay) {
  constexpr int kOpening = 10;  // frames
  MapScene scene({720, 840});
  scene.NewGame(u"w");
  const int medals = scene.data.player_->GetMedalNum();
  const auto open = [&] {
    scene.game.forms.ChangeCurrentForm(MakeRef<GameForm>());
    scene.Run(kOpening);
    // The cast gives null when the top form is no SubForm, which counts as no bonus window.
    const auto* const window = dynamic_cast<const SubForm*>(scene.game.forms.GetTopForm().get());
    return window && window->GetType() == TYPE_LOGIN_BONUS;
  };
  EXPECT_FALSE(open()) << "a new game";
  scene.data.SaveGame();
  ClockTime::SetTime(ClockTime::GetTime() + kDay);
  for (const char* const visit : {"the next day", "and again, since nothing was saved"}) {
    // Each load goes back to the state before the bonus, so the second visit also ends at four
    // more medals, not eight.
    scene.data.LoadGame({});
    EXPECT_TRUE(open()) << visit;
    EXPECT_EQ(scene.data.player_->GetMedalNum(), medals + 4) << visit;
  }
  scene.data.SaveGame();
  // Now the save holds both the medals and the day, so loading it gives nothing more.
  scene.data.LoadGame({});
  EXPECT_FALSE(open()) << "the same day";
  EXPECT_EQ(scene.data.player_->GetMedalNum(), medals + 4);
}

}  // namespace
}  // namespace brothwick
