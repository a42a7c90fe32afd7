/*
 * Takes a game past its last year and follows the end: the pages of the result and the story by
 * picture, then what is stored and when, then what the next game takes over. The date is set by
 * hand after a new game has begun, and key presses do the rest. FLAG_ENDING tells the tests that
 * the result has been gone through.
 */
#include "framework/io/RecordStore.h"
#include "game/data/ItemData.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/forms/SubForm.h"
#include "game/player/ClearPoints.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// The seventh hour of April in the year after the last.
constexpr GameDate kEnd{GameDate::kLastYear + 1, 4, 7 * TIME_HOUR};

// Everybody in town has come to know the shop.
void Prosper(AppData& game) {
  for (const auto& region : game.regionList_) {
    region->find_ = Lib::YES;
    for (Lib::Flag& known : region->customerFind_) known = Lib::YES;
  }
  for (const auto& guest : game.customerList_) {
    // The level differs from guest to guest, by the id.
    guest->lv_ = 20 + guest->id_;
    guest->regularCount_ = 10'000;
  }
  for (const auto& rally : game.rallyList_) {
    rally->find_ = Lib::YES;
    rally->winNum_ = 1;
  }
  for (int grade = 0; grade < 7; grade++) game.player_->AddgRadeRank();
}

class ClearPointTest : public testing::TestWithParam<std::string> {};

// All that the player is told and shown, one after the other.
TEST_P(ClearPointTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"ゆげまる軒");
  Prosper(scene.data);
  scene.data.date_ = kEnd;
  std::vector<host::Picture> pictures;
  // Each call adds one picture: three for the result and three for the story make the six below.
  const auto shoot = [&](int frames) {
    scene.Run(frames);
    pictures.push_back(scene.host.TakePicture());
  };
  const auto goOn = [&] {  // a first touch shows the whole page
    scene.Press(KEY_SELECT);
    scene.Press(KEY_SELECT);
  };
  scene.Photograph(10);
  shoot(20);
  for (int page = 0; page < 2; page++) goOn();
  shoot(79);
  scene.Run(20);
  scene.Press(KEY_SELECT);
  shoot(20);
  constexpr int kPause = 80;  // between two scenes of the story
  for (int scenes = 0; scenes < 3; scenes++) {
    goOn();
    shoot(kPause);
  }
  EXPECT_TRUE(LooksAsBefore(Arrange(pictures, 6), "tally_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, ClearPointTest, testing::Values("ja", "en"));

// Everything at once, and not before: whoever leaves earlier comes to the same end again.
TEST(FinishedGameTest, IsStoredWhenThePlayerIsBackOnTheMap) {
  // The save made here is from before the end. After it, the same slot must hold the finished
  // game.
  MapScene scene({480, 560});
  AppData& game = scene.data;
  scene.NewGame(u"w");
  game.date_ = kEnd;
  game.SaveGame(SaveKind::Auto);
  // Reads the record itself and not what AppData holds in memory, so only a real write shows.
  const auto readSystem = [] { return RecordStore(RS_SYSTEM).ReadRecord(RSSYS_SYSSAVE); };
  const ByteArray before = readSystem();
  scene.Photograph(10);
  for (int press = 0; !game.player_->CheckEventFlag(FLAG_ENDING); press++) {
    ASSERT_LT(press, 100) << "The result never came";
    scene.Press(KEY_SELECT);
  }
  // The flag is set by now, but nothing may be written before the map is back.
  EXPECT_EQ(readSystem(), before);
  while (scene.game.forms.GetTopForm()->GetId() != FORMID_GAME) scene.Press(KEY_SELECT);
  scene.Run(2);

  // Both are loaded again, so that the checks below see what was stored.
  game.LoadSystem();
  game.LoadGame({0, SaveKind::Auto});
  EXPECT_TRUE(game.player_->CheckEventFlag(FLAG_ENDING));
  EXPECT_TRUE(game.IsTakeData());
  EXPECT_EQ(game.GetHighScore(), ClearPoints::Of(*game.player_).GetTotal());
  EXPECT_EQ(game.GetHighScoreName(), u"w");
}

// A poor company could spoil what a rich one has left.
TEST(FinishedGameTest, AsksBeforeItTakesThePlaceOfAnEarlierOne) {
  constexpr int kRich = 9;
  MapScene scene({480, 560});
  AppData& game = scene.data;
  data::ItemData& item = *game.itemList_[0];
  // The first round leaves the answer as it stands, the second changes it.
  for (const bool isWanted : {false, true}) {
    scene.NewGame(u"rich");
    // This has to be set before FinishGame, which lays down what a later game can take over.
    item.SetNum(kRich);
    game.FinishGame();
    scene.NewGame(u"poor");
    item.SetNum(0);
    game.date_ = kEnd;
    scene.Photograph(10);
    for (int press = 0; !game.player_->CheckEventFlag(FLAG_ENDING); press++) {
      ASSERT_LT(press, 100) << "The result never came";
      const auto* const window = dynamic_cast<SubForm*>(scene.game.forms.GetTopForm().get());
      const bool isAsked = window && window->GetType() == TYPE_DIALOG;
      // The question begins on the answer that keeps the earlier game, so the poor one takes its
      // place only after a step to the left.
      if (isAsked && isWanted) scene.Press(KEY_LEFT);
      scene.Press(KEY_SELECT);
    }
    game.NewGame({.takeData = true});
    // When the rich game is kept, 9 are added to the number that a new game begins with, otherwise
    // 0.
    EXPECT_EQ(item.GetNum(), item.GetFirstGetNum() + (isWanted ? 0 : kRich));
  }
}

}  // namespace
}  // namespace brothwick
