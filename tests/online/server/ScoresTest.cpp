/*
 * Sends a score and asks for a ranking through a client aimed at a local portal, then checks the
 * decoded addresses. The portal must be configured and the client installed as the ServerClient
 * instance before Scores is used.
 */
#include "online/server/Scores.h"
#include "runtime/config/Config.h"
#include "tests/online/server/ServerTest.h"

namespace brothwick {
namespace {

using ScoresTest = ServerTest;

TEST_F(ScoresTest, ThePortalIsToldWhoAsks) {
  std::vector<std::string> asked;
  const host::LocalServer portal([&](const host::LocalServer::Request& request) {
    asked.push_back(ToUtf8(RequestAddress::DecodeUrl(FromUtf8(request.target))));
    return "OK\n5|1";
  });
  Config::PID = 115;
  Config::Init(FromUtf8(portal.Url("")));
  MivraBase client = MakeClient();
  ServerClient::SetInstance(&client);
  // The reply's first line, OK, is taken off before the caller sees it, so only 5|1 is left.
  EXPECT_EQ(Scores::CgiRegistScore(Scores::Money, 52'000), ByteArray(AsBytes("5|1")));
  Scores::CgiRanking(Scores::Points, Scores::AllTime, Scores::kOwnPage);
  // The client is a local of this test, so the shared pointer to it is cleared before it goes.
  ServerClient::SetInstance(nullptr);
  using testing::StartsWith;
  const std::string folder = "/n8bVy3Lc/gm115/", who = "&userid=1001&";
  EXPECT_THAT(asked,
              testing::ElementsAre(
                  StartsWith(folder + "regist_score.php?pid=115&ver=100&m=1&s=52000&r=0" + who),
                  StartsWith(folder + "ranking.php?pid=115&ver=100&m=0&r=3&p=-1" + who)));
}

}  // namespace
}  // namespace brothwick
