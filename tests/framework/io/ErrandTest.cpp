/*
 * Runs background jobs and checks what they leave: a result, or an error code with its text. Ask
 * serves an errand from a local server and hands it back finished. A last test destroys an errand
 * whose job still sleeps.
 */
#include <gtest/gtest.h>

#include "framework/io/Errand.h"
#include "tests/TestHost.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

class ErrandTest : public testing::Test {
 protected:
  using Answer = std::optional<std::string>;

  // Runs the errand to its end, against a server that answers like this.
  static auto Ask(const Answer& answer) {
    host::LocalServer server([&](const host::LocalServer::Request&) { return answer; });
    auto errand = std::make_unique<Errand<ByteArray>>(
        [url = FromUtf8(server.Url("/gift.php"))] { return Http::Connect(url); });
    // The server dies with this function, so the errand must be over before it returns.
    JThread::WaitUntil([&] { return errand->IsOver(); });
    return errand;
  }

  TestHost host_;
};

TEST_F(ErrandTest, BringsTheAnswerOrTellsWhyNot) {
  const auto gift = Ask("OK\nmedal_5");
  EXPECT_EQ(gift->GetResult(), ByteArray(AsBytes("medal_5")));
  EXPECT_EQ(gift->GetError().code, 0);

  const auto refusal = Ask("NG\n210\nused up");
  EXPECT_FALSE(refusal->GetResult());
  EXPECT_EQ(refusal->GetError().code, 210);
  EXPECT_EQ(refusal->GetError().text, u"used up");

  EXPECT_EQ(Ask({})->GetError().code, HttpError::kNoAnswer);

  const Errand<int> nonsense([]() -> int { throw FormatException(u"No number: x"); });
  JThread::WaitUntil([&] { return nonsense.IsOver(); });
  EXPECT_EQ(nonsense.GetError().text, u"通信に失敗しました") << "players read no messages of ours";
}

TEST_F(ErrandTest, EndsWithItsWindow) {
  // Outlives the errand, since the job may set it after the block below has ended.
  std::atomic<bool> hasEnded = false;
  {
    // The destructor of end runs only when the job leaves its lambda, so hasEnded proves that the
    // sleep was broken off.
    const Errand<int> errand([&] {
      const struct End {
        std::atomic<bool>& hasEnded;
        ~End() { hasEnded = true; }
      } end{hasEnded};
      JThread::Sleep(-1);
      return 1;
    });
    JThread::Yield();
    EXPECT_FALSE(errand.IsOver());
  }
  JThread::WaitUntil([&] { return hasEnded.load(); });
}

}  // namespace
}  // namespace brothwick
