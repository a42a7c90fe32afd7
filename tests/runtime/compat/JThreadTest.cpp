/*
 * Runs each thread test under two hosts, TestHost and FreeTestHost. Workers report through an
 * atomic flag or by releasing an object, and the test waits for that with JThread::WaitUntil.
 */
#include <atomic>
#include <gtest/gtest.h>
#include <memory>

#include "runtime/compat/JThread.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// Threads keep the same promises whether they take turns or run freely.
template <class Host>
class JThreadTest : public testing::Test {
 protected:
  static void WaitFor(const std::atomic<bool>& flag) {
    JThread::WaitUntil([&] { return flag.load(); });
  }

  Host host_;
  std::atomic<bool> done_ = false;
};

using Hosts = testing::Types<TestHost, FreeTestHost>;
TYPED_TEST_SUITE(JThreadTest, Hosts);

TYPED_TEST(JThreadTest, KnowsItself) {
  std::atomic<bool> isItself = false;
  JThread worker;
  // Assigned after its declaration, so that the lambda can refer to the very thread it runs on.
  worker = JThread([&] {
    isItself = JThread::IsCurrentThread(worker);
    this->done_ = true;
  });
  const JThread other([] {});
  EXPECT_FALSE(worker == other);
  EXPECT_FALSE(JThread::IsCurrentThread(worker));
  worker.Start();
  this->WaitFor(this->done_);
  EXPECT_TRUE(isItself);
  worker.SetPriority(JThread::MIN_PRIORITY);
  EXPECT_EQ(worker.GetPriority(), JThread::MIN_PRIORITY);
  JThread().Start();  // stands for no thread
}

TYPED_TEST(JThreadTest, EndsAloneWhenItFails) {
  auto held = std::make_shared<int>();  // until the thread is over
  const std::weak_ptr<int> isRunning = held;
  // The lambda owns the only reference, so the weak pointer expires once the thread has let go of
  // its work, even though that work threw.
  JThread([held = std::move(held)] { throw IOException(u"Nobody catches this"); }).Start();
  JThread::WaitUntil([&] { return isRunning.expired(); });
}

TYPED_TEST(JThreadTest, LeavesItsSleepWhenInterrupted) {
  JThread worker([&] {
    try {
      // -1 sleeps until interrupted; other negative times are refused. The interrupt may come
      // before the sleep begins and must still end it.
      JThread::Sleep(-1);
    } catch (const ThreadInterruptedException&) {
      this->done_ = true;
    }
  });
  worker.Start();
  worker.Interrupt();
  this->WaitFor(this->done_);
  EXPECT_THROW(JThread::Sleep(-2), ArgumentOutOfRangeException);
}

}  // namespace
}  // namespace brothwick
