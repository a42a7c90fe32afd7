/*
 * Checks a queue into which any thread puts methods and whose owner runs them with Execute. Add
 * returns at once, AddAndWait holds its caller until the method has run, and Close turns waiting
 * callers away with an exception. The log shows the order.
 */
#include <atomic>
#include <gtest/gtest.h>

#include "framework/app/MethodQueue.h"
#include "runtime/compat/JThread.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

class MethodQueueTest : public testing::Test {
 protected:
  TestHost host_;
  MethodQueue queue_;
  std::string log_;
};

TEST_F(MethodQueueTest, RunsInOrderWhatIsAddedMeanwhileToo) {
  queue_.Add([this] {
    log_ += "a";
    // Added while Execute is running, this goes behind "b" but still runs in the same Execute. The
    // exception in between stops neither of them.
    queue_.Add([this] { log_ += "c"; });
  });
  queue_.Add([] { throw IOException(u"Nobody waits for this"); });
  queue_.Add([this] { log_ += "b"; });
  queue_.Execute();
  EXPECT_EQ(log_, "abc");
}

TEST_F(MethodQueueTest, HoldsItsCallerUntilTheMethodHasRun) {
  JThread worker([this] {
    queue_.AddAndWait([this] { log_ += "method "; });
    log_ += "caller";
  });
  worker.Start();
  JThread::Sleep(100);
  EXPECT_EQ(log_, "");
  // An interrupt must not end the wait early, or the method could use locals of a caller that has
  // already gone on.
  worker.Interrupt();  // the method may use what its caller holds
  JThread::Sleep(100);
  EXPECT_EQ(log_, "");
  queue_.Execute();
  JThread::Sleep(100);
  EXPECT_EQ(log_, "method caller");
}

TEST_F(MethodQueueTest, LetsNobodyWaitOnceItIsClosed) {
  const auto call = [this] {
    try {
      queue_.AddAndWait([this] { log_ += "run "; });
    } catch (const InvalidOperationException&) {
      log_ += "refused ";
    }
  };
  JThread early(call);
  early.Start();
  JThread::Sleep(100);
  // The early caller is already waiting and the late one comes after the close. Both get the
  // exception, and the later Execute runs neither method.
  queue_.Close();
  JThread late(call);
  late.Start();
  JThread::Sleep(100);
  queue_.Execute();
  EXPECT_EQ(log_, "refused refused ");
}

TEST(MethodQueueRaceTest, ServesManyThreadsAtOnce) {
  FreeTestHost host;
  constexpr int kThreads = 8, kCalls = 200;
  MethodQueue queue;
  int calls = 0, last = 0;
  std::atomic<int> running = kThreads;
  for (int i = 0; i < kThreads; i++) {
    JThread([&] {
      for (int call = 0; call < kCalls; call++) queue.Add([&calls] { calls++; });
      // This comes after all the other calls of its thread, so once running is zero each of them
      // has been executed. The counters need no lock, since only the main thread runs the methods.
      queue.AddAndWait([&last] { last++; });
      running--;
    }).Start();
  }
  while (running > 0) {
    queue.Execute();
    JThread::Yield();
  }
  EXPECT_EQ(calls, kThreads * kCalls);
  EXPECT_EQ(last, kThreads);
}

}  // namespace
}  // namespace brothwick
