/*
 * Checks threads that take turns on a simulated clock, which moves on when they sleep. The test
 * itself is one of them: a started worker gets its first turn when the test sleeps or waits. Note
 * logs a word with the time, so each expected text shows both the order and the moments of the
 * turns.
 */
#include <gtest/gtest.h>
#include <string>

#include "host/silent/TurnThreads.h"

namespace brothwick::host {
namespace {

class TurnThreadsTest : public testing::Test {
 protected:
  void Note(const std::string& what) { log_ += what + std::to_string(threads_.Elapsed()) + " "; }

  TurnThreads threads_;
  std::string log_;
};

TEST_F(TurnThreadsTest, TakesTurnsByTheClock) {
  const auto worker = [this](const std::string& name, int64_t pause) {
    // Name and pause are copied, since the thread runs after this function has returned and its
    // parameters are gone.
    return threads_.Make([=, this] {
      for (int i = 0; i < 3; ++i) {
        Note(name);
        threads_.Sleep(pause);
      }
    });
  };
  worker("a", 10)->Start();
  worker("b", 20)->Start();
  Note("main");
  threads_.Sleep(25);
  Note("main");
  threads_.Sleep(100);
  // At 20 both workers are due, and b comes first because it has slept since 0, a since 10.
  EXPECT_EQ(log_, "main0 a0 b0 a10 b20 a20 main25 b40 ");
}

TEST_F(TurnThreadsTest, WaitsForTests) {
  bool asked = false, answered = false;
  threads_
      .Make([&] {
        // The condition is a plain variable that nobody signals; it is enough that another thread
        // changes it and gives up its turn.
        threads_.WaitUntil([&] { return asked; });
        Note("asked");
        threads_.Sleep(30);
        answered = true;
      })
      ->Start();
  threads_.Sleep(50);
  asked = true;
  threads_.WaitUntil([&] { return answered; });
  Note("answered");
  EXPECT_EQ(log_, "asked50 answered80 ");
}

TEST_F(TurnThreadsTest, InterruptsSleepsAndWaits) {
  const auto worker = threads_.Make([&] {
    for (int i = 0; i < 2; ++i) {
      try {
        i == 0 ? threads_.Sleep(1'000'000) : threads_.WaitUntil([] { return false; });
      } catch (const Interrupted&) {
        // Two interrupts at 10 count as one, or the wait that follows would also end at 10. The
        // third interrupt ends that wait at 20.
        Note("interrupted");
      }
    }
  });
  worker->Start();
  threads_.Sleep(10);
  worker->Interrupt();
  worker->Interrupt();
  threads_.Sleep(10);
  worker->Interrupt();
  threads_.Sleep(10);
  EXPECT_EQ(log_, "interrupted10 interrupted20 ");
}

TEST_F(TurnThreadsTest, LetsEveryoneComeRoundWhileOneOnlyYields) {
  threads_
      .Make([&] {
        while (true) threads_.Sleep(0);
      })
      ->Start();
  // The worker is ready at every moment, yet the clock must still get to 50 and wake the test.
  threads_.Sleep(50);
  EXPECT_EQ(threads_.Elapsed(), 50);
}

}  // namespace
}  // namespace brothwick::host
