/*
 * Checks the addresses the game builds for its scripts, terms, data and rankings. A local server
 * answers with the path it was asked for; the other tests compare the URLs themselves or, with no
 * host set, look at the failure.
 */
#include <gtest/gtest.h>

#include "framework/io/Http.h"
#include "game/shell/LibServer.h"
#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

class LibServerTest : public testing::Test {
 protected:
  // The product number is part of the paths and queries below, so it is set before a test builds
  // them.
  LibServerTest() { Config::PID = 115; }

  TestHost host_;
  TestApplication app_;
};

TEST_F(LibServerTest, AsksTheScriptsOfTheProduct) {
  // The query is cut off; without a question mark, find gives npos and the whole target is
  // returned.
  host::LocalServer server([](const host::LocalServer::Request& request) {
    return request.target.substr(0, request.target.find('?'));
  });
  // A host with or without a slash at its end must give the same path.
  for (const char* end : {"", "/"}) {
    Lib::SetHost(FromUtf8(server.Url(end)).substr(StringView(u"http://").size()));
    const ByteArray answer = Lib::ConnectPHP(u"get_time.php");
    EXPECT_EQ(std::string(answer.begin(), answer.end()), "/android/gm115/cgi/get_time.php");
  }
}

TEST_F(LibServerTest, WithoutAServerThereIsNoAnswer) {
  Lib::SetHost(u"");
  EXPECT_THROW(Lib::ConnectPHP(u"get_time.php"), IOException);
  // The reason for the failure is kept apart from the exception and is taken from Http.
  EXPECT_EQ(Http::PopError().code, HttpError::kNoAnswer);
}

TEST_F(LibServerTest, TheTermsLieOnThePortal) {
  Lib::SetPortal(u"portal.example/");
  EXPECT_EQ(Lib::GetNotesUrl(), u"https://portal.example/android/policy/app_gm115_kiyaku.html");
  EXPECT_EQ(Config::URL_DATA, u"https://portal.example/n8bVy3Lc/gm115/903/");
}

TEST_F(LibServerTest, ScoresLieOnThePortal) {
  Lib::SetPortal(u"portal.example");
  const String folder = u"https://portal.example/n8bVy3Lc/gm115/";
  EXPECT_EQ(Lib::CgiRegistScoreURL(1, 52'000),
            folder + u"regist_score.php?&pid=115&ver=100&m=1&s=52000&r=0");
  EXPECT_EQ(Lib::CgiRankingURL(0, 2, -1), folder + u"ranking.php?&pid=115&ver=100&m=0&r=2&p=-1");
}

}  // namespace
}  // namespace brothwick
