#include <gtest/gtest.h>

#include "runtime/compat/JThread.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

class JThreadTest : public testing::Test {
 protected:
  TestHost host_;
};

TEST_F(JThreadTest, KnowsItself) {
  bool isItself = false;
  JThread worker;
  worker = JThread([&] { isItself = JThread::IsCurrentThread(worker); });
  const JThread other([] {});
  EXPECT_FALSE(worker == other);
  EXPECT_FALSE(JThread::IsCurrentThread(worker));
  worker.Start();
  JThread::Sleep(1);
  EXPECT_TRUE(isItself);
  JThread().Start();  // stands for no thread
}

TEST_F(JThreadTest, EndsAloneWhenItFails) {
  bool goesOn = false;
  JThread([] { throw IOException(u"Nobody catches this"); }).Start();
  JThread([&] { goesOn = true; }).Start();
  JThread::Sleep(1);
  EXPECT_TRUE(goesOn);
}

TEST_F(JThreadTest, LeavesItsSleepWhenInterrupted) {
  bool wasInterrupted = false;
  JThread worker([&] {
    try {
      JThread::Sleep(-1);
    } catch (const ThreadInterruptedException&) {
      wasInterrupted = true;
    }
  });
  worker.Start();
  JThread::Sleep(10);
  worker.Interrupt();
  JThread::Sleep(10);
  EXPECT_TRUE(wasInterrupted);
  EXPECT_THROW(JThread::Sleep(-2), ArgumentOutOfRangeException);
}

}  // namespace
}  // namespace brothwick
