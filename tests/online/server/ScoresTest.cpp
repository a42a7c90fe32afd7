#include "game/records/AppData.h"
#include "online/server/Scores.h"
#include "runtime/config/Config.h"
#include "tests/online/server/ServerTest.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

using ScoresTest = ServerTest;

TEST_F(ScoresTest, AreAskedOfTheGamesServer) {
  MivraBase client = MakeClient();
  client.ConnectLogin();
  TakeAsked();
  replies_["ranking.php"] = "OK\nthe best";
  EXPECT_EQ(Scores::ConnectRanking(client, u"1", {}, {}), ByteArray(AsBytes("the best")));
  Scores::ConnectRegistScore(client, u"0", u"5000", u"1", u"2");
  EXPECT_THAT(TakeAsked(), ElementsAre("ranking.php?m=1", "regist_score.php?m=0&s=5000&r=1&all=2"));
}

TEST_F(ScoresTest, AreAskedOfThePortal) {
  std::vector<std::string> asked;
  const host::LocalServer portal([&](const host::LocalServer::Request& request) {
    asked.push_back(request.target.substr(0, request.target.find("&_ts=")));
    return "5|1";
  });
  Config::PID = 115;
  Config::Init(FromUtf8(portal.Url("")));
  EXPECT_EQ(Scores::CgiRegistScore(Scores::Money, 52'000), ByteArray(AsBytes("5|1")));
  Scores::CgiRanking(Scores::Points, Scores::AllTime, Scores::kOwnPage);
  const std::string folder = "/n8bVy3Lc/gm115/";
  EXPECT_THAT(asked, ElementsAre(folder + "regist_score.php?&pid=115&ver=100&m=1&s=52000&r=0",
                                 folder + "ranking.php?&pid=115&ver=100&m=0&r=3&p=-1"));
}

// The answer is always the same: 100 points.
TEST_F(ScoresTest, NeverLowerThePlayersOwnBest) {
  Config::Init(u"");
  AppData& record = AppData::GetInstance();
  record.Init();
  record.LoadSystem();
  Scores::UpdateScoreFromNetwork();
  EXPECT_EQ(record.GetHighScore(), 100);
  record.OfferHighScore(5000, u"ミオ");
  Scores::UpdateScoreFromNetwork();
  EXPECT_EQ(record.GetHighScore(), 5000);
  EXPECT_EQ(record.GetHighScoreName(), u"ミオ");
}

}  // namespace
}  // namespace brothwick
