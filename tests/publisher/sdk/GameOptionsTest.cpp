/*
 * Runs GameOptions against a local server that sends back a prepared reply, and checks which site
 * name reaches the game. Each case sets the shared reply, asks with channel "1" and game 25, then
 * polls TakeAnswer until an answer comes or time runs out. The server also keeps the last request
 * for the check at the end.
 */
#include <gtest/gtest.h>

#include "host/Settings.h"
#include "publisher/sdk/GameOptions.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

// What comes from outside stands in the menu, and leads out of the game.
TEST(GameOptionsTest, OfferASafeSiteOrNone) {
  Config::PRINT = Config::TRACE_URL = false;
  const std::string ids = R"("gid":25,"chid":"1",)";
  const struct {
    std::string reply;
    std::optional<String> name;  // none: nothing changes
  } cases[] = {
      {R"({"success":"1","name":"Noodles","weburl":"https://a.example/",)", u"Noodles"},
      {R"({"success":1,"name":" <co=ff0000>Noodle\nsquare","weburl":"https://a.example/",)",
       u"Noodlesq"},
      {R"({"success":"1","name":"Noodles","weburl":"http://a.example/",)", u"Noodles"},
      {R"({"success":"1","name":"Noodles","weburl":"file:///etc/passwd",)", u""},
      {R"({"success":"0","name":"Noodles","weburl":"https://a.example/",)", u""},
      {R"({"success":"1","name":"Noodles",)", std::nullopt},
      {R"({"success":"1")", std::nullopt},
  };
  TestHost host;
  std::string reply, asked;
  const host::LocalServer server([&](const host::LocalServer::Request& request) {
    // Cuts off the part that changes from call to call, so that the address can be compared whole.
    asked = request.target.substr(0, request.target.find("&_ts="));
    return reply;
  });
  host.GetSettings().SetText("options_server", "127.0.0.1:" + std::to_string(server.GetPort()));
  for (const auto& [start, name] : cases) {
    reply = start + ids + R"("gdchannel":null})";
    GameOptions options;
    options.Ask("1", 25);
    std::optional<GameOptions::Answer> answer;
    // Gives up after 100 × 50 ms = 5 s; a case that never gets an answer waits that long.
    for (int i = 0; i < 100 && !answer; ++i) {
      host.GetThreads().Sleep(50);
      answer = options.TakeAnswer();
    }
    EXPECT_EQ(answer ? std::optional(answer->siteName) : std::nullopt, name) << start;
  }
  EXPECT_EQ(asked, "/game/getOption?chid=1&gid=25");
}

}  // namespace
}  // namespace brothwick
