/*
 * Plays rallies and a battle for a shop by scripted verbs and then looks at what they leave
 * behind: wins, losses, medals, experience, fever in the shops and the stores in the lane. The
 * ramen that enters decides the outcome, with `kUnbeatable` for a win and the plain one for a
 * loss. Tests of a whole rally hand it to the fixture's `Play`, while those about taps and
 * settings go step by step, because `read` would run past the moment that they look at.
 */
#include "game/data/EnemyStoreModel.h"
#include "game/data/EventIds.h"
#include "game/data/RallyData.h"
#include "game/screens/rally/RallyScreen.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

constexpr int kUnbeatable = 3000;  // that a ramen is better than a beginner's

// A company that enters whole rallies: `read` goes on from the first talk to the map.
class RallyScreenTest : public testing::Test {
 protected:
  RallyScreenTest() { player_.rallyLoseCount_ = 0; }

  void Play(const Ref<SubForm>& rally) {
    lane_.game.forms.Push(rally);
    lane_.Play("read");
  }
  static bool HasFever(const Ref<StoreInfo>& shop) { return shop->IsFever(); }

  // Members are built in this order, so the lane stands before `rally_` is looked up in the
  // tables.
  RunningLane lane_;
  Player& player_ = Player::GetInstance();
  data::RallyData& rally_ = *DataTables::GetInstance().rallyList_[0];
};

TEST_F(RallyScreenTest, AWinnerLearnsAndIsTheTalkOfTheTown) {
  const int64_t missing = player_.GetManagementNextExp();
  Play(MakeRally(rally_, *BusyGame::MakeRamen(kUnbeatable), 0));
  EXPECT_EQ(rally_.winNum_, 1);
  // Experience either shortens the way to the next rank or leads past it. After a new rank more
  // may be missing than before, so the rank counts as proof, too.
  EXPECT_TRUE(player_.managementRank_ > 1 || player_.GetManagementNextExp() < missing);
  EXPECT_TRUE(std::ranges::all_of(player_.GetShops().Span(), HasFever));
}

// With every win another prize is drawn for the next time.
TEST_F(RallyScreenTest, AWinnerGetsWhatWasPromised) {
  constexpr int kMedals = 7, kPlaces = 50;
  rally_.prize_ = Array<Array<int>>(kPlaces);
  for (int i = 0; i < kPlaces; i++) {
    // Only the first prize has seven medals. A gain of exactly 7 shows that the prize at index 0
    // was paid, and not the one that was drawn after the win.
    rally_.prize_[i] = {data::RallyData::PRIZE_MEDAL, i == 0 ? kMedals : 1};
  }
  rally_.prizeIndex_ = 0;
  const int medals = player_.GetMedalNum();
  Play(MakeRally(rally_, *BusyGame::MakeRamen(kUnbeatable), 0));
  EXPECT_NE(rally_.prizeIndex_, 0);
  EXPECT_EQ(player_.GetMedalNum(), medals + kMedals);
}

TEST_F(RallyScreenTest, ALoserIsComforted) {
  const auto& comfort = DataTables::GetInstance().eventList_[data::EV_RALLY_LOSE];
  const int before = comfort->exeNum_;
  Play(MakeRally(rally_, *BusyGame::MakeRamen(), 3));
  EXPECT_EQ(rally_.winNum_, 0);
  EXPECT_EQ(player_.rallyLoseCount_, 1);
  EXPECT_GT(comfort->exeNum_, before);
  EXPECT_TRUE(std::ranges::none_of(player_.GetShops().Span(), HasFever));
}

TEST_F(RallyScreenTest, ABeatenRivalGivesUpHisShop) {
  data::EnemyStoreModel& model = *lane_.data.enemyStoreList_[0];
  StoreInfo& rival = lane_.GetLane().BuildEnemyStore(*RivalSite::Find(lane_.GetLane(), model));
  lane_.GetLane().UpdataMapInfo();
  data::RallyData battle;
  battle.isBattle_ = true;
  battle.rivals_ = Array<int>(1);
  battle.guest_ = {{0, data::RallyData::Guest::OTHER}};
  // Counted when the rival's shop already stands, so losing it shows as one fewer.
  const int shops = lane_.GetLane().stores_.Size();
  Play(MakeBattle(rival, battle, *BusyGame::MakeRamen(kUnbeatable), 0));
  EXPECT_EQ(lane_.GetLane().stores_.Size(), shops - 1);
  EXPECT_EQ(player_.rallyLoseCount_, 0);
}

TEST_F(RallyScreenTest, WhoeverStillTapsSeesTheWinner) {
  // The values of `processStep_` that the test passes through, 0 to 2. They have to follow the
  // numbering of the rally itself.
  enum Step : int { kContest, kRanking, kReport };
  const Ref<SubForm> rally = MakeRally(rally_, *BusyGame::MakeRamen(), 0);
  lane_.game.forms.Push(rally);
  lane_.Play("frames 3; key SELECT; until screen 58");
  while (rally->processStep_ == kContest) lane_.Play("key SELECT");
  // Three taps too many, straight after the contest, must not carry the player past the ranking.
  // Once it has stood for twenty frames, BACK leads on to the report.
  lane_.Play("key SELECT; key SELECT; key SELECT");
  EXPECT_EQ(rally->processStep_, kRanking);
  lane_.Play("frames 20; key BACK");
  EXPECT_EQ(rally->processStep_, kReport);
}

// Nobody eats while the player looks at the settings.
TEST_F(RallyScreenTest, WaitsBeneathTheSettings) {
  lane_.game.forms.Push(MakeRally(rally_, *BusyGame::MakeRamen(), 0));
  lane_.Play("frames 3; key SELECT; until screen 58; frames 200; soft 設定; until screen 5");
  lane_.Play("frames 2000; soft 戻る; until screen 58; frames 200; expect soft 設定");
  // A sum of 0 means that neither a win nor a loss was booked, though 2000 frames went by under
  // the settings.
  EXPECT_EQ(player_.rallyLoseCount_ + rally_.winNum_, 0);
}

class RallyPictureTest : public testing::TestWithParam<std::string> {};

// Four stands: the fight, its last seconds, the ranking, and why it ended so. The window is wider
// than the hall.
TEST_P(RallyPictureTest, LooksAsBefore) {
  RunningLane hall({640, 480}, GetParam());
  // With a fixed seed the fight goes the same way each time. Otherwise its pictures could not be
  // compared.
  Lib::SetSeed(1);
  data::RallyData& rally = *hall.data.rallyList_[2];
  rally.Find();
  hall.game.forms.Push(MakeRally(rally, *BusyGame::MakeRamen(80), 0));
  hall.Play("frames 3; key SELECT; until screen 58; frames 500; key 5; frames 30");
  hall.Shoot(0);
  for (const int frames : {500, 420, 100}) hall.Shoot(frames);
  hall.Play("frames 100; key SELECT; frames 3");
  hall.Shoot(0);
  EXPECT_TRUE(LooksAsBefore(Arrange(hall.pictures, 5), "rally_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, RallyPictureTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
