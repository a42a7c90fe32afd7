#include <atomic>
#include <gtest/gtest.h>

#include "kit/runtime/JRunnable.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(JRunnable, RunsOnAThreadOfItsOwn) {
  const TestHost host;
  struct Cook : JRunnable {
    void Run() override { isDone = true; }
    std::atomic<bool> isDone = false;
  };
  const auto cook = std::make_shared<Cook>();
  MakeThread(cook).Start();
  JThread::WaitUntil([&] { return cook->isDone.load(); });
}

}  // namespace
}  // namespace brothwick
