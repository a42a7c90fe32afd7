/*
 * Sends requests to a local server and checks what goes out, what comes back and which error is
 * kept after a failure. The fixture's Connect serves one fixed answer; tests that look at requests
 * or count them start their own server. A failed request throws, and its details stay in Http
 * until PopError takes them.
 */
#include <gmock/gmock.h>

#include "framework/io/Http.h"
#include "runtime/config/Config.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

using namespace std::string_literals;

ByteArray Bytes(std::string_view text) { return ByteArray(AsBytes(text)); }

class HttpTest : public testing::Test {
 protected:
  // Makes a request that the server answers like this.
  ByteArray Connect(const std::string& answer, Http::Check check = Http::Check::Status) {
    host::LocalServer server([&](const host::LocalServer::Request&) { return answer; });
    return Http::Connect(FromUtf8(server.Url("/a.php")), {}, check);
  }

  TestHost host_;
};

TEST_F(HttpTest, SendsTheTimeAndMarksWhatItPosts) {
  host::LocalServer server([](const host::LocalServer::Request& request) {
    return request.target + " " + request.body;
  });
  const auto connect = [&](const char* target, const std::optional<ByteArray>& send) {
    const ByteArray answer = Http::Connect(FromUtf8(server.Url(target)), send, Http::Check::None);
    return std::string(answer.begin(), answer.end());
  };
  EXPECT_THAT(connect("/a.php", {}), testing::MatchesRegex("/a.php\\?_ts=[0-9]{14} "));
  // This address already has a query, so the time joins it with & instead of ?. Four fixed bytes
  // follow the posted text; the request above, which posts nothing, has none.
  EXPECT_THAT(connect("/a.php?b=1", Bytes("hi")),
              testing::MatchesRegex("/a.php\\?b=1&_ts=[0-9]{14} hi\x49\x96\x02\xD2"));
}

TEST_F(HttpTest, GivesTheContentOfAGoodAnswer) {
  EXPECT_EQ(Connect("OK\npayload"), Bytes("payload"));
  EXPECT_EQ(Connect("OK"), ByteArray());
  EXPECT_EQ(Connect("anything", Http::Check::None), Bytes("anything"));
  EXPECT_EQ(Http::GetError().code, 0);

  // Each part follows its length in four bytes: 2 and AB, then 0 and nothing. The s suffix keeps
  // the zero bytes, at which a plain literal would end.
  host::LocalServer server(
      [](const host::LocalServer::Request&) { return "OK\n\0\0\0\2AB\0\0\0\0"s; });
  EXPECT_EQ(Http::ConnectParts(FromUtf8(server.Url("/"))),
            (Vector<ByteArray>{Bytes("AB"), ByteArray()}));
}

TEST_F(HttpTest, TellsWhatWentWrong) {
  // A number after NG is the code and the rest is the text. There | becomes a line break tag,
  // while tags, tabs and a stray < are dropped: 1<2 gives 12.
  const struct {
    const char* answer;
    int code;
    const char16_t* text;  // none for the usual advice
  } cases[] = {
      {"NG\n-5\nno such|friend", -5, u"no such<br>friend"},
      {"NG\n210\n<co=ff0000>us\ted</co>, <0>, 1<2", 210, u"used, , 12"},
      {"NG\n<h1>404</h1>\n", HttpError::kNoAnswer, u"404"},
      {"NG\n-7", -7, nullptr},
      {"NG\n", HttpError::kNoAnswer, nullptr},
      {"O", HttpError::kNoAnswer, nullptr},
      {"", HttpError::kNoAnswer, nullptr},
  };
  for (const auto& c : cases) {
    EXPECT_THROW(Connect(c.answer), IOException) << c.answer;
    EXPECT_THAT(ToUtf8(Http::GetError().url), testing::HasSubstr("/a.php?_ts="));
    // Popping also clears the error, hence code 0 below.
    const HttpError error = Http::PopError();
    EXPECT_EQ(error.code, c.code) << c.answer;
    if (c.text) {
      EXPECT_EQ(error.text, c.text) << c.answer;
    }
    EXPECT_FALSE(error.text.empty()) << c.answer;
    EXPECT_EQ(Http::GetError().code, 0);
  }
}

TEST_F(HttpTest, PausesBeforeItAsksAgain) {
  TestApplication app;
  int requests = 0;
  host::LocalServer server([&](const host::LocalServer::Request&) -> std::optional<std::string> {
    requests++;
    return {};
  });
  // The first answer leads to a second request, the other gives up.
  host_.GetScript().Add("answer 4; answer 8");
  EXPECT_THROW(Http::Connect(FromUtf8(server.Url("/")), {}, Http::Check::Status, Http::Retry::Ask),
               IOException);
  EXPECT_EQ(requests, 2);
  EXPECT_GE(host_.GetClock().Elapsed(), 500);
}

TEST_F(HttpTest, ADamagedBlockIsAnError) {
  host::LocalServer server([](const host::LocalServer::Request&) {
    // Split in two because A is a hex digit and would be read as part of \xFF.
    return "OK\n\x7F\xFF\xFF\xFF"
           "A"s;
  });
  EXPECT_THROW(Http::ConnectParts(FromUtf8(server.Url("/"))), IOException);
}

}  // namespace
}  // namespace brothwick
