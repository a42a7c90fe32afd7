/*
 * Tests the page reports sent to an analytics server and the queue of unsent ones in the settings.
 * Setup reads the queue, TrackPageView adds a page and DispatchPageView sends. Without both a
 * server and an id nothing is sent or kept.
 */
#include <gmock/gmock.h>
#include <mutex>

#include "host/Settings.h"
#include "platform/services/AnalyticsTracker.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::MatchesRegex;

constexpr const char* kStored = "_AnalyticsTracker";

class AnalyticsTrackerTest : public testing::Test {
 protected:
  void Set(const char* name, const std::string& value) { host_.GetSettings().SetText(name, value); }
  std::string GetStored() { return host_.GetSettings().GetText(kStored).value_or("nothing"); }
  std::string GetServer() const { return "127.0.0.1:" + std::to_string(server_.GetPort()); }

  // Lets the requests come and go.
  std::vector<std::string> TakeSent() {
    // The condition never holds, so the application runs for the full 500 ms. The lock is taken
    // only afterwards, because the server's handler needs it to note a request.
    app_.Wait([] { return false; }, 500);
    const std::lock_guard lock(mutex_);
    return std::exchange(sent_, {});
  }

  TestHost host_;
  TestApplication app_;
  bool isSilent_ = false;
  std::mutex mutex_;
  std::vector<std::string> sent_;
  host::LocalServer server_{[this](const auto& request) -> std::optional<std::string> {
    const std::lock_guard lock(mutex_);
    sent_.push_back(request.target);
    // No value means that the request gets no answer, which the tracker has to count as not sent.
    if (isSilent_) return std::nullopt;
    return "";
  }};
  AnalyticsTracker tracker_;
};

TEST_F(AnalyticsTrackerTest, NobodyAsksSoNothingIsNotedDown) {
  // First no server at all, then a server without an analytics_id. Either way the stored queue is
  // dropped.
  for (const std::string& server : {std::string(), GetServer()}) {
    Set("analytics_server", server);  // which doesn't know the game
    Set(kStored, "1https://example.org/collect?v=1\t0\t5");
    tracker_.Setup();
    tracker_.TrackPageView(u"language/fr.csv");
    tracker_.DispatchPageView();
    EXPECT_THAT(TakeSent(), IsEmpty());
    EXPECT_EQ(GetStored(), "nothing");
  }
}

TEST_F(AnalyticsTrackerTest, TellsOfTheFirstRunAndOfPages) {
  Set("analytics_server", GetServer());
  Set("analytics_id", "ab-12345678-1");
  tracker_.Setup();
  const std::string begin =
      "/collect\\?&v=1&tid=ab-12345678-1&cid=[0-9a-f-]+&t=pageview&dl=&an=brothwick&dp=";
  // These numbers and the cid can't be foreseen, so the test checks only their form.
  const std::string end = "&z=[0-9]+&_ts=[0-9]+";
  EXPECT_THAT(TakeSent(),
              ElementsAre(MatchesRegex(begin + "%2Fbrothwick%2Fnoreferrer%2Fja-JP" + end)));
  // The 1 stays behind when the queue is empty. In the other tests it stands before the queue, and
  // no report of a first run is sent.
  EXPECT_EQ(GetStored(), "1");

  tracker_.TrackPageView(u"a&b/~.csv");
  tracker_.DispatchPageView();
  EXPECT_THAT(TakeSent(), ElementsAre(MatchesRegex(begin + "%2Fbrothwick%2Fa%26b%2F~.csv" + end)));
}

TEST_F(AnalyticsTrackerTest, WhatIsNotSentWaitsForTheSameService) {
  Set("analytics_server", GetServer());
  Set("analytics_id", "ab-12345678-1");
  const std::string here = "http://" + GetServer() + "/collect?";
  // Each line holds an address, a count of failed tries and another number. Of these five only a
  // and e are kept: one is for another server, c has no number for its count, and d has no numbers
  // at all.
  Set(kStored, "1" + here + "a\t0\t5\nhttps://example.org/collect?b\t0\t5\n" + here + "c\tx\t5\n" +
                   here + "d\n" + here + "e\t2\t6");
  isSilent_ = true;
  tracker_.Setup();
  EXPECT_EQ(TakeSent().size(), 1);
  // The count of a went from 0 to 1, while e still has 2. After one failure the rest of the queue
  // waits and isn't charged for it.
  EXPECT_EQ(GetStored(), "1" + here + "a\t1\t5\n" + here + "e\t2\t6");

  isSilent_ = false;
  tracker_.DispatchPageView();
  EXPECT_EQ(TakeSent().size(), 2);
  EXPECT_EQ(GetStored(), "1");
}

}  // namespace
}  // namespace brothwick
