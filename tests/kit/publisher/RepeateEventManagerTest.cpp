/*
 * Steps a list of timed calls by hand and records in which frames they fire, then checks that ids
 * are given out once. DoUpdate takes the seconds passed and makes the calls that are due.
 */
#include <gtest/gtest.h>

#include "kit/publisher/IDAllocator.h"
#include "kit/publisher/RepeateEventManager.h"

namespace brothwick {
namespace {

TEST(RepeateEventManagerTest, CallsAfterEachWaitAndRests) {
  // The wait comes before each call and the rest after it. A wait of 2 and a rest of 1 fire in
  // frame 2 and then every third. Even a wait of 0 needs a frame after the rest, so a rest of 3
  // fires every fourth.
  const struct {
    RepeateEventManager::EventArgs event;
    std::string_view calls;  // in which frames, of a second each
  } cases[] = {
      {{.limitTime = 0, .times = 1}, "x......."},
      {{.limitTime = 0, .times = 3}, "x.x.x..."},
      {{.limitTime = 0, .times = 0}, "x......."},
      {{.limitTime = 2, .beforeNextTime = 1}, ".x..x..x"},
      {{.limitTime = 0, .beforeNextTime = 3}, "x...x..."},
  };
  for (auto [event, expected] : cases) {
    RepeateEventManager events;
    std::string calls;
    // The loop adds a dot before each update, so the last character belongs to the current frame.
    event.call = [&] { calls.back() = 'x'; };
    EXPECT_EQ(events.Add(event), 1);
    while (calls.size() < expected.size()) {
      calls += '.';
      events.DoUpdate(1);
    }
    EXPECT_EQ(calls, expected);
  }
}

TEST(RepeateEventManagerTest, ACallMayChangeTheOthers) {
  RepeateEventManager events;
  std::string calls;
  events.Add({.call = [&] {
    calls += 'a';
    // The function goes on running after its own event is removed, so removal must not destroy it
    // yet. Event 2 is dropped before its turn, and the new one waits for the next update.
    events.Remove(1);
    events.Remove(2);
    events.Add({.call = [&] { calls += 'c'; }});
  }});
  events.Add({.call = [&] { calls += 'b'; }});
  events.DoUpdate(1);
  EXPECT_EQ(calls, "a");
  events.DoUpdate(1);
  EXPECT_EQ(calls, "ac");
}

TEST(IDAllocatorTest, GivesANumberOnce) {
  IDAllocator ids;
  EXPECT_EQ(ids.NewID(), 2);
  ids.ReleaseID(2);
  // A released number is not given out again.
  EXPECT_EQ(ids.NewID(), 3);
}

}  // namespace
}  // namespace brothwick
