/*
 * Drives uploads and downloads of support data against a local server that notes each request.
 * Send and Fetch set up a transfer, and repeated calls of Update carry it on until it is Done or
 * Failed. After a failure, further calls of Update take up the same transfer at the request that
 * was lost. The fixture can lose one chosen request and decides what size and what data the server
 * names.
 */
#include <gmock/gmock.h>

#include "online/support/SupportTransfer.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

using State = SupportTransfer::State;
using testing::ElementsAre;

class SupportTransferTest : public testing::Test {
 protected:
  SupportTransferTest() { Config::Init(FromUtf8(server_.Url(""))); }

  State Run() {
    State state;
    while ((state = transfer_.Update()) == State::Running) JThread::Yield();
    return state;
  }

  std::string Answer(const host::LocalServer::Request& request) {
    const std::string& target = request.target;
    // The 9 is the length of the text searched for. Only what stands between it and _ts is noted,
    // so the time stamp can't upset a comparison.
    const size_t begin = target.find("&ver=100&") + 9;
    asked_.push_back(target.substr(begin, target.find("&_ts=") - begin));
    // The request has been counted already, so lostRequest_ starts at 1, and 0 loses none.
    if (asked_.size() == lostRequest_) return "<h1>Try again</h1>";
    if (!request.body.empty()) return "OK\n";
    return target.find("&size=1") != std::string::npos ? size_ : piece_;
  }

  std::string size_, piece_;
  size_t lostRequest_ = 0;
  std::vector<std::string> asked_;
  TestHost host_;
  // Comes after the members that Answer uses, so it is destroyed before them.
  host::LocalServer server_{[this](const auto& request) { return Answer(request); }};
  SupportTransfer transfer_;
};

TEST_F(SupportTransferTest, TakesOnlyWhatIsWhole) {
  // A piece is judged by its length first: NG and a line break are three bytes, as announced, and
  // so are data, while the longer NG with -7 is a refusal. 16777217 is one more than 16 MiB.
  const struct {
    const char* name;
    std::string size, piece;
    State state;
    int code = 0;
  } cases[] = {
      {"all is well", "3", "abc", State::Done},
      {"data that looks like a refusal", "3", "NG\n", State::Done},
      {"nothing", "0", "", State::Done},
      {"an unknown code", "NG\n-200\nno such file", "", State::Failed,
       SupportTransfer::kUnknownCode},
      {"another refusal", "3", "NG\n-7", State::Failed, -7},
      {"a refusal without a reason", "NG", "", State::Failed},
      {"no number", "<html>", "", State::Failed},
      {"fewer than none", "-1", "", State::Failed},
      {"more than a save can have", "16777217", "", State::Failed},
      {"more than a number can hold", "99999999999", "", State::Failed},
      {"too short", "3", "ab", State::Failed},
      {"too long", "3", "abcd", State::Failed},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    size_ = c.size;
    piece_ = c.piece;
    transfer_.Fetch(u"12");
    EXPECT_EQ(Run(), c.state);
    // One transfer serves all cases, so a code of 0 after the case with -7 also shows that Fetch
    // clears the old one.
    EXPECT_EQ(transfer_.GetErrorCode(), c.code);
    if (c.state == State::Done) {
      EXPECT_EQ(transfer_.GetReceived(), ByteArray(AsBytes(c.piece)));
    }
  }
}

TEST_F(SupportTransferTest, GoesOnWhereAFailureStoppedIt) {
  // One byte more than a piece of 51,200, so there are three requests: the report and two pieces.
  // Losing the second leaves one of three done, which is 33 percent. The next Run repeats index 0
  // of the save but not the report.
  const ByteArray data(51'201);
  lostRequest_ = 2;
  transfer_.Send(u"report", data);
  EXPECT_EQ(Run(), State::Failed);
  EXPECT_EQ(transfer_.GetPercent(), 33);
  EXPECT_EQ(Run(), State::Done);
  const std::string date = "&date=(2025.01.01_09.00.00)";
  EXPECT_THAT(asked_, ElementsAre("file=info&index=0" + date, "file=save&index=0" + date,
                                  "file=save&index=0" + date, "file=save&index=1" + date));

  asked_.clear();
  size_ = "102400";
  piece_ = std::string(51'200, 'a');
  // The size and the first piece arrive and the second piece is lost. Only pos=51200 is asked for
  // again, and the two pieces make 102,400 bytes.
  lostRequest_ = 3;
  transfer_.Fetch({});
  EXPECT_EQ(Run(), State::Failed);
  EXPECT_EQ(Run(), State::Done);
  EXPECT_THAT(asked_, ElementsAre("load=save.bin&size=1", "load=save.bin&pos=0&len=51200",
                                  "load=save.bin&pos=51200&len=51200",
                                  "load=save.bin&pos=51200&len=51200"));
  EXPECT_EQ(transfer_.GetReceived().Length(), 102'400);
}

}  // namespace
}  // namespace brothwick
