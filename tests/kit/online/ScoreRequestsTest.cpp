/*
 * Checks the addresses used for rankings and scores, and that a score from the network replaces a
 * lower one but not a higher one.
 */
#include "game/records/AppData.h"
#include "kit/online/ScoreRequests.h"
#include "runtime/config/Config.h"
#include "tests/online/server/ServerTest.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

using ScoreRequestsTest = ServerTest;

TEST_F(ScoreRequestsTest, GoToTheGamesServer) {
  MivraBase client = MakeClient();
  client.ConnectLogin();
  TakeAsked();
  replies_["ranking.php"] = "OK\nthe best";
  // The two empty arguments are left out of the address, and the OK line is not part of the
  // result.
  EXPECT_EQ(ScoreRequests::ConnectRanking(client, u"1", {}, {}), ByteArray(AsBytes("the best")));
  ScoreRequests::ConnectRegistScore(client, u"0", u"5000", u"1", u"2");
  EXPECT_THAT(TakeAsked(), ElementsAre("ranking.php?m=1", "regist_score.php?m=0&s=5000&r=1&all=2"));
}

// The answer is always the same: 100 points.
TEST_F(ScoreRequestsTest, NeverLowerThePlayersOwnBest) {
  Config::Init(u"");
  AppData& record = AppData::GetInstance();
  record.Init();
  record.LoadSystem();
  // The record has no better score yet, so the server's 100 is taken.
  ScoreRequests::UpdateScoreFromNetwork();
  EXPECT_EQ(record.GetHighScore(), 100);
  record.OfferHighScore(5000, u"ミオ");
  // Now 100 is lower than 5000, and neither the score nor the name beside it may change.
  ScoreRequests::UpdateScoreFromNetwork();
  EXPECT_EQ(record.GetHighScore(), 5000);
  EXPECT_EQ(record.GetHighScoreName(), u"ミオ");
}

}  // namespace
}  // namespace brothwick
