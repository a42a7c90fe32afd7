/*
 * Photographs the window about the company twice in each language, for a game just begun and for
 * one with high counts, and compares both as one picture. The game is filled before the window is
 * made.
 */
#include "game/screens/company/CompanyInfo.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

class CompanyInfoTest : public testing::TestWithParam<std::string> {};

// A young company, and an old one with a long name, whose last rows are in view.
TEST_P(CompanyInfoTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  std::vector<host::Picture> pictures;
  const auto shoot = [&](int choice) {
    scene.Photograph(5);
    const Ref<SubForm> info = MakeCompanyInfo();
    scene.game.forms.Push(info);
    info->select_ = choice;
    scene.Run(4);
    pictures.push_back(scene.host.TakePicture());
  };
  scene.NewGame(u"ゆげまる軒");
  shoot(0);
  scene.NewGame(GetParam() == "en" ? u"The Steaming Pot of Ramen"
                                   : u"湯気の向こうの麺屋はなまる本店前");
  Player& player = *scene.data.player_;
  // Each count gets a number of its own, such as 37035 for the third after 0, so that a mixed-up
  // row changes the picture.
  for (int i = 0; i < COUNT_END; i++) player.count_[i] = 12345 * i;
  for (const EventFlag flag : {FLAG_MAP_CHANGE, FLAG_HARD_MODE}) player.EventFlagOn(flag);
  for (int grade = 0; grade < 11; grade++) player.AddgRadeRank();
  scene.data.settings_.playTime = 360'000;
  shoot(11);
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 2), "info_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, CompanyInfoTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
