/*
 * Checks how a script name from the game becomes the full address sent to a server. MakeUrl picks
 * the server and folder, adds what the request leaves out about the caller, and scrambles the
 * query; DecodeUrl turns it back so that most cases can be compared as plain text. One test pins
 * the scrambled form itself, since a server must be able to undo it.
 */
#include <gmock/gmock.h>

#include "framework/io/Http.h"
#include "framework/text/Language.h"
#include "online/server/RequestAddress.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

class RequestAddressTest : public testing::Test {
 protected:
  // The number shows up twice in an address: as gm115 in the folder and as pid=115 in the query.
  RequestAddressTest() { Config::PID = 115; }

  std::string Make(StringView request, const std::optional<ByteArray>& send = {}) {
    return ToUtf8(RequestAddress::MakeUrl(caller_, request, send));
  }
  std::string MakeReadable(StringView request) {
    return ToUtf8(RequestAddress::DecodeUrl(RequestAddress::MakeUrl(caller_, request)));
  }

  TestHost host_;
  Caller caller_{.gameServer = u"https://game",
                 .paymentServer = u"https://pay",
                 .version = 100,
                 .package = u"brothwick"};
};

// Byte for byte what servers expect.
TEST_F(RequestAddressTest, ScramblesTheQuery) {
  // _1 holds the scrambled query and _2 a mark of 32 hex digits; hl, log and pkg stay readable.
  // The substr(2) drops the two characters that MakeQuery puts before the value when the name is
  // empty.
  EXPECT_EQ(Make(u"time.php"),
            "https://game/android/gm115/cgi/time.php?_1=" +
                ToUtf8(Http::MakeQuery(u"",
                                       u"cWtnPCcwMCcwMCcwNCR1ZHA+JDEyJDEzJDEzJ3JoZj8mNzAmNjAmN0Qm"
                                       u"NjYmNzomNjUmNzsmNzEmN0A="))
                    .substr(2) +
                "&_2=27172b0def8a2caf4ffbf096421e2aa5&hl=ja&log=222&pkg=brothwick");
}

TEST_F(RequestAddressTest, SaysWhoAsksUnlessTheRequestDoes) {
  const struct {
    StringView request, userId;
    const char* readable;
  } cases[] = {
      {u"a.php", u"", "https://game/android/gm115/cgi/a.php?pid=115&ver=100&pkg=brothwick"},
      {u"a.php?b=1", u"7",
       "https://game/android/gm115/cgi/a.php?b=1&pid=115&ver=100&userid=7&pkg=brothwick"},
      {u"a.php&b=1", u"", "https://game/android/gm115/cgi/a.php?b=1&pid=115&ver=100&pkg=brothwick"},
      {u"a.php?pid=5&userid=8", u"7",
       "https://game/android/gm115/cgi/a.php?pid=5&userid=8&ver=100&pkg=brothwick"},
      {u"virtual_currency.php", u"",
       "https://pay/vc/cgi/virtual_currency.php?pid=115&ver=100&pkg=brothwick"},
      {u"https://other/x/a.php?b=1", u"",
       "https://other/x/a.php?b=1&pid=115&ver=100&pkg=brothwick"},
  };
  // Each case sets userId anew, so the 7 of one case can't leak into the next. A pid or userid in
  // the request wins over the caller's: pid=5&userid=8 stays as it is, though the caller is 7.
  for (const auto& c : cases) {
    caller_.userId = c.userId;
    EXPECT_EQ(MakeReadable(c.request), c.readable) << ToUtf8(c.request);
  }
}

TEST_F(RequestAddressTest, SignsWhatIsSent) {
  // The _3 value is the MD5 of no bytes at all. An empty body is therefore signed too, while a
  // request without a body has no _3.
  EXPECT_THAT(Make(u"a.php", ByteArray()), HasSubstr("&_3=d41d8cd98f00b204e9800998ecf8427e&hl="));
  EXPECT_THAT(Make(u"a.php?startUpSync=1"), testing::EndsWith("&sus=1"));
}

TEST_F(RequestAddressTest, WithoutAServerThereIsNoAddress) {
  // A bare script name needs gameServer and gives an empty address without it; a request that
  // names its own host does not.
  caller_.gameServer = {};
  EXPECT_EQ(Make(u"a.php"), "");
  EXPECT_THAT(Make(u"http://localhost/a.php"), StartsWith("http://localhost/a.php?"));
}

}  // namespace
}  // namespace brothwick
