/*
 * Checks when and on which thread saves happen. TestRecorder stands in for the real saving: it
 * logs each call and can fail like a full disk. Saves asked for directly run on the main thread
 * while the asker waits; reserved ones run when the frame is unlocked.
 */
#include <gtest/gtest.h>

#include "framework/io/SaveRecorder.h"
#include "runtime/compat/JThread.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"

namespace brothwick {
namespace {

class TestRecorder : public SaveRecorder {
 public:
  std::string log;
  bool isDiskFull = false;

 protected:
  void OnSaveGame(SaveKind kind) override {
    EXPECT_TRUE(IApplication::GetCurrentApp()->CheckUiThread());
    log += kind == SaveKind::Manual ? "manual " : "auto ";
    // Thrown after logging, so the log also shows saves that failed.
    if (isDiskFull) throw IOException(u"The disk is full");
  }
  void OnSaveSystem() override { log += "system "; }
};

class SaveRecorderTest : public testing::Test {
 protected:
  TestHost host_;
  TestApplication app_;
  TestRecorder recorder_;
};

TEST_F(SaveRecorderTest, SavesOnTheMainThreadWhoeverAsks) {
  JThread thread;
  bool failed = false;
  app_.create = [&] {
    thread = JThread([&] {
      recorder_.SaveGame();
      recorder_.SaveSystem();
      recorder_.isDiskFull = true;
      try {
        recorder_.SaveGame(SaveKind::Auto);
      } catch (const IOException&) {
        // The error arises on the main thread but must reach the thread that asked.
        failed = true;
      }
    });
    thread.Start();
  };
  app_.lastFrame = 20;
  host_.GetScript().Add("frames 100");
  host_.Run(app_);
  EXPECT_EQ(recorder_.log, "manual system auto ");
  EXPECT_TRUE(failed);
}

TEST_F(SaveRecorderTest, ReservedSavesWaitForTheEndOfTheFrame) {
  recorder_.Lock();
  recorder_.ReserveSave(SaveKind::Auto);
  recorder_.ReserveSave(SaveKind::Manual);
  recorder_.isDiskFull = true;  // is logged and doesn't keep the other from being tried
  EXPECT_EQ(recorder_.log, "");
  recorder_.UnlockFrame();
  // The second call finds nothing reserved. Manual came first although Auto was reserved before
  // it.
  recorder_.UnlockFrame();
  EXPECT_EQ(recorder_.log, "manual auto ");
}

TEST_F(SaveRecorderTest, TheOwnerMayLockAgainAndOthersWait) {
  std::string order;
  recorder_.Lock();
  recorder_.Lock();
  JThread other([&] {
    recorder_.Lock();
    order += "other";
    recorder_.Unlock();
  });
  other.Start();
  JThread::Sleep(50);
  // Gives back one of two locks; the pause after it would let the other thread slip in if that
  // were enough.
  recorder_.Unlock();
  JThread::Sleep(50);
  order += "owner ";
  recorder_.Unlock();
  // Leaves the other thread time to finish before order is read.
  JThread::Sleep(50);
  EXPECT_EQ(order, "owner other");
}

}  // namespace
}  // namespace brothwick
