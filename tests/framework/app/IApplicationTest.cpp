/*
 * Checks the life of a program from create to destroy, and the ways in which other threads get
 * work done on its main thread. Most tests hang a function into a step of TestApplication, let the
 * host run the scripted frames and compare the log of steps. The tests with threads cover calls
 * that return a value, throw, wait or are refused once the program ends.
 */
#include <gtest/gtest.h>

#include "framework/app/IApplication.h"
#include "framework/app/ServerClient.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

void Fail() { throw IOException(u"Out of noodles"); }

class IApplicationTest : public testing::Test {
 protected:
  // The 100 frames are far more than the three after which TestApplication drops its forms, so the
  // program comes to its own end.
  IApplicationTest() { host_.GetScript().Add("answer 1; frames 100"); }

  TestHost host_;
  TestApplication app_;
};

TEST_F(IApplicationTest, LivesAsLongAsItsForms) {
  EXPECT_EQ(host_.Run(app_), 0);
  // The third update removes the forms, so no draw follows it and destroy comes next.
  EXPECT_EQ(app_.log, "create start restart update draw update draw update destroy");
}

// An error may come from any step, and again while the program ends.
class IApplicationErrorTest
    : public IApplicationTest,
      public testing::WithParamInterface<
          std::tuple<TestApplication::Step TestApplication::*, const char*>> {};

TEST_P(IApplicationErrorTest, EndsInGoodOrder) {
  const auto [step, log] = GetParam();
  // The parameter is a pointer to a member, which picks the step to spoil. The name is logged
  // before the step runs, so the failing step still shows up. A failing update also throws before
  // the forms are removed: the end then comes from the error and not from lastFrame.
  app_.*step = Fail;
  EXPECT_EQ(host_.Run(app_), 0);
  EXPECT_EQ(app_.log, log);
  EXPECT_TRUE(app_.IsTermination());
}

INSTANTIATE_TEST_SUITE_P(
    Steps, IApplicationErrorTest,
    testing::Values(
        std::tuple(&TestApplication::create, "create start restart update destroy"),
        std::tuple(&TestApplication::update, "create start restart update update destroy"),
        std::tuple(&TestApplication::draw, "create start restart update draw update destroy"),
        std::tuple(&TestApplication::destroy,
                   "create start restart update draw update draw update destroy")));

TEST_F(IApplicationTest, TellsTheProgramThatItsPlayerIsAway) {
  // Start returns while the program is still alive, so the test can play the host and call the
  // hooks itself. The log is cleared to leave out the steps of the start.
  host_.Start(app_);
  app_.log.clear();
  host::Hooks& hooks = app_;
  hooks.Focused(false);
  EXPECT_FALSE(app_.Visibe());
  hooks.Paused(true);
  hooks.Paused(false);
  hooks.Focused(true);
  EXPECT_TRUE(app_.Visibe());
  EXPECT_EQ(app_.log, "stop suspend resume restart");
}

TEST_F(IApplicationTest, RunsCallsOfOtherThreadsOnTheMainOne) {
  std::string answer, error;
  app_.create = [&] {
    JThread([&] {
      // The worker is held until the main thread has run the call, and gets its value back. An
      // exception thrown in the call comes out here too, on the worker, and not in the frame that
      // ran it.
      answer = app_.RunOnUiThread([&] { return app_.CheckUiThread() ? "main" : "worker"; });
      try {
        app_.RunOnUiThread(Fail);
      } catch (const IOException& exception) {
        error = exception.what();
      }
    }).Start();
  };
  host_.Run(app_);
  EXPECT_EQ(answer, "main");
  EXPECT_EQ(error, "Out of noodles");
}

TEST_F(IApplicationTest, RunsCallsAfterADelay) {
  // The call writes to the log directly, hence its own leading space. With a delay of 70 it lands
  // between the second draw and the third update.
  app_.create = [this] { app_.PostToUiThread([this] { app_.log += " call"; }, 70); };
  host_.Run(app_);
  EXPECT_EQ(app_.log, "create start restart update draw update draw call update destroy");
}

TEST_F(IApplicationTest, ServesOthersWhileTheMainThreadWaitsForThem) {
  bool done = false;
  JThread worker([&] { app_.RunOnUiThread([&] { done = true; }); });
  worker.Start();
  // No frames run in this test, so Wait itself has to run the worker's call; otherwise done would
  // never become true. The second Wait has a condition that never holds and must give up at its
  // limit.
  EXPECT_TRUE(app_.Wait([&] { return done; }));
  EXPECT_FALSE(app_.Wait([] { return false; }, 500));
}

TEST(IApplicationRaceTest, LetsBusyThreadsGoAtTheEnd) {
  FreeTestHost host;
  TestApplication app;
  std::atomic<int> busy = 0;
  app.create = [&] {
    for (int i = 0; i < 8; i++) {
      // Counted before the thread starts, so that busy cannot fall to zero while threads are still
      // being made.
      busy++;
      JThread([&] {
        // The loop has no other way out than the exception, which RunOnUiThread throws once the
        // program takes no more calls.
        try {
          while (true) app.RunOnUiThread([&] { app.log = "called"; });
        } catch (const InvalidOperationException&) {
          busy--;
        }
      }).Start();
    }
  };
  app.update = [] { JThread::Sleep(1); };
  app.lastFrame = 30;
  host.GetScript().Add("frames 100");
  EXPECT_EQ(host.Run(app), 0);
  // The threads hold references to app and busy, so the test may not return before the last one
  // has left its loop.
  JThread::WaitUntil([&] { return busy == 0; });
}

TEST_F(IApplicationTest, SendsWaitingRequestsOnOneThreadAtATime) {
  class BusyClient : public ServerClient {
   public:
    std::string log;

   private:
    bool HasAsyncConnects() override { return true; }
    void ExecuteAsyncConnects() override {
      log += "connect ";
      // The first connection is still asleep when the second start comes, so a second thread would
      // show up as another "connect" in the log. The exception afterwards leads to a single
      // SetReserveSave.
      JThread::Sleep(100);
      throw IOException(u"The server does not answer");
    }
    void SetReserveSave(ReservedSave) override { log += "save "; }
  } client;
  ServerClient::SetInstance(&client);
  app_.create = [this] {
    app_.StartAsyncConnectThread();
    app_.StartAsyncConnectThread();
  };
  host_.Run(app_);
  ServerClient::SetInstance(nullptr);
  EXPECT_EQ(client.log, "connect save ");
}

}  // namespace
}  // namespace brothwick
