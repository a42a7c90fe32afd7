/*
 * Checks calls that are put off, either to a moment on the host's clock or to the next update. The
 * first test reads the order of events from the application's log; the second drives UpdateCalls
 * by hand and follows its queue through an exception.
 */
#include <gtest/gtest.h>

#include "host/Clock.h"
#include "kit/framework/LaterCalls.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

TEST(LaterCalls, ComeAtTheirTime) {
  const struct {
    int64_t delay;
    const char* log;
  } cases[] = {
      {-500, "create start restart update draw call update draw update destroy"},
      {70, "create start restart update draw update draw call update destroy"},
  };
  for (const auto& c : cases) {
    TestHost host;
    TestApplication app;
    app.create = [&] { PostAtTime([&] { app.log += " call"; }, host.GetClock().Now() + c.delay); };
    // More frames than needed: by its log, the application is destroyed after its third update.
    host.GetScript().Add("frames 100");
    host.Run(app);
    EXPECT_EQ(app.log, c.log) << c.delay;
  }
}

TEST(LaterCalls, RunInAnUpdate) {
  UpdateCalls calls;
  std::string log;
  const auto write = [&log](const char* text) { return [&log, text] { log += text; }; };
  // False means that the call was put off, as no update is running.
  EXPECT_FALSE(calls.RunOnUpdate(write("a ")));
  EXPECT_FALSE(calls.RunOnUpdate([] { throw IOException(u"Out of noodles"); }));
  EXPECT_FALSE(calls.RunOnUpdate(write("b ")));
  const auto update = [&] {
    // Inside an update the call is made at once, so "c " is logged ahead of "update ".
    EXPECT_TRUE(calls.RunOnUpdate(write("c ")));
    log += "update ";
  };
  // The exception leaves Update before the update itself has run. The calls already begun are gone
  // from the queue, the failed one included, while b stays for the next Update.
  EXPECT_THROW(calls.Update(update), IOException);
  EXPECT_EQ(log, "a ");
  calls.Update(update);
  calls.Update(update);
  EXPECT_EQ(log, "a b c update c update ");
}

}  // namespace
}  // namespace brothwick
