/*
 * Sends requests to a LocalServer in the test process and collects the answers through Poll. Poll
 * is empty until the request has ended, hands the answer out once and is empty again afterwards.
 * With Patience::Moment it has to be asked repeatedly, while Patience::UntilAnswer lets a single
 * call wait.
 */
#include <gtest/gtest.h>

#include "host/WebRequest.h"
#include "tools/server/LocalServer.h"

namespace brothwick::host {
namespace {

// Call it once per request: after the answer has been taken, Poll stays empty and this would spin
// for ever.
WebAnswer Wait(WebRequest& request) {
  while (true) {
    if (const std::optional<WebAnswer> answer = request.Poll()) return *answer;
    std::this_thread::yield();
  }
}

std::string Text(const WebAnswer& answer) { return {answer.bytes.begin(), answer.bytes.end()}; }

TEST(WebRequestTest, GetsAndPosts) {
  LocalServer server(
      [](const LocalServer::Request& request) { return request.target + " got " + request.body; });
  const std::unique_ptr<WebClient> client = OpenWebClient(Patience::Moment);
  const auto get = client->Start(server.Url("/a?b=1"), {});
  const auto post = client->Start(server.Url("/c"), std::vector<uint8_t>{'x', 'y', 'z'});
  // The request started last is collected first, so neither may depend on the other being fetched.
  EXPECT_EQ(Text(Wait(*post)), "/c got xyz");
  const WebAnswer answer = Wait(*get);
  EXPECT_EQ(Text(answer), "/a?b=1 got ");
  EXPECT_EQ(answer.status, 200);
  EXPECT_EQ(answer.error, "");
  EXPECT_FALSE(get->Poll());
}

TEST(WebRequestTest, AFailureSaysWhy) {
  LocalServer server([](const LocalServer::Request&) { return std::nullopt; });
  const std::unique_ptr<WebClient> client = OpenWebClient(Patience::Moment);
  for (const std::string& url : {server.Url("/"), std::string("file:///etc/hostname")}) {
    const WebAnswer answer = Wait(*client->Start(url, {}));
    // A status of 0 marks a request that got no HTTP answer; error then holds the reason.
    EXPECT_EQ(answer.status, 0) << url;
    EXPECT_NE(answer.error, "") << url;
    EXPECT_TRUE(answer.bytes.empty()) << url;
  }
}

TEST(WebRequestTest, APatientLookBringsTheAnswer) {
  LocalServer server([](const LocalServer::Request&) {
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    return "late";
  });
  // The client is gone at the end of this line, and the request has to finish without it.
  const auto request = OpenWebClient(Patience::UntilAnswer)->Start(server.Url("/"), {});
  const std::optional<WebAnswer> answer = request->Poll();
  ASSERT_TRUE(answer);
  EXPECT_EQ(Text(*answer), "late");
  EXPECT_FALSE(request->Poll());
}

}  // namespace
}  // namespace brothwick::host
