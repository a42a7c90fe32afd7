/*
 * Saves a small record through AutoSave while a program runs frame by frame, and checks what
 * arrives and what it cost. The fixture starts the program, gives the record two blocks and
 * supplies the steps: preSave counts beginnings, pack makes the bytes of a block, and postSave
 * loads the result into saved_. Tests steer pack through times_ and isRestless_, then let frames
 * pass until the save is done.
 */
#include <gtest/gtest.h>

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "kit/framework/AutoSave.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// A game whose only form stands for all of it.
class Program : public IApplication {
 public:
  FormManagerBase forms;

 private:
  void OnCreate() override { forms.ChangeCurrentForm(MakeRef<FormBase>(0)); }
  void OnUpdate() override { forms.Execute(); }
  void OnDraw() override {}
};

class AutoSaveTest : public testing::Test {
 protected:
  AutoSaveTest() {
    host_.Start(program_);
    host_.RunFrame();
    record_.ints = {7};
    record_.bins.SetSize(2);
    steps_.preSave = [this] { begun_++; };
    steps_.pack = [this](int block) {
      // Sleeping makes packing outlast a frame, so that the program can change things meanwhile.
      if (const int64_t time = times_[block]) JThread::Sleep(time);
      // A restless block contains the frame number, so packing it again in a later frame gives
      // other bytes.
      const auto frame = static_cast<uint8_t>(program_.GetTotalFrames());
      return ByteArray{static_cast<uint8_t>(block), isRestless_[block] ? frame : uint8_t{}};
    };
    steps_.postSave = [this](const ByteArray& bytes) { saved_.Load(bytes); };
  }
  void RunToTheEnd() {
    // The limit of 200 frames turns a save that doesn't finish into a failed test instead of an
    // endless one.
    for (int frame = 0; frame < 200 && save_.IsSaving(); frame++) host_.RunFrame();
    EXPECT_FALSE(save_.IsSaving());
    save_.Cancel();
  }

  TestHost host_;
  Program program_;
  Property record_, saved_;
  AutoSave::Steps steps_;
  int64_t times_[2] = {};  // that it takes to pack each block
  bool isRestless_[2] = {};
  int begun_ = 0;
  // Declared last and so destroyed first, while the steps and the values they use still exist.
  AutoSave save_;
};

TEST_F(AutoSaveTest, HoldsTheFramesOnlyForWhatTheyChange) {
  const struct {
    const char* name;
    int64_t time;
    bool isRestless;
    int tries, misses;
  } cases[] = {{"between two frames", 0, false, 1, 0},
               {"while frames go by", 120, false, 1, 0},
               {"with a block that each frame changes", 120, true, 2, 1}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    times_[1] = c.time;
    isRestless_[1] = c.isRestless;
    saved_ = {};
    save_.Save(SaveKind::Auto, record_, steps_);
    // An automatic save returns before anything has been written; the frames run below bring it to
    // its end.
    EXPECT_TRUE(saved_.ints.IsEmpty());
    RunToTheEnd();
    EXPECT_EQ(saved_.ints, record_.ints);
    ASSERT_EQ(saved_.bins.Size(), 2);
    EXPECT_EQ(saved_.bins[0], (ByteArray{0, 0}));
    const AutoSave::Report& report = save_.GetReport();
    EXPECT_EQ(report.tries, c.tries);
    // Time under the lock is expected just for the restless block, which misses once and needs a
    // second try.
    EXPECT_EQ(report.lockTotalTime > 0, c.isRestless);
    EXPECT_EQ(report.blocks[0].misses, c.misses);
  }
}

TEST_F(AutoSaveTest, ASecondRequestBeginsAnew) {
  times_[0] = 200;
  save_.Save(SaveKind::Auto, record_, steps_);
  host_.RunFrame();
  save_.Save(SaveKind::Auto, record_, steps_);
  RunToTheEnd();
  EXPECT_EQ(begun_, 2);
  EXPECT_EQ(saved_.ints, record_.ints);
}

TEST_F(AutoSaveTest, GivesWayToASaveByHand) {
  times_[0] = 200;
  save_.Save(SaveKind::Auto, record_, steps_);
  host_.RunFrame();
  times_[0] = 0;
  record_.ints = {8};
  save_.Save(SaveKind::Manual, record_, steps_);
  // A save by hand is complete when Save returns, so no frame is run before the result is checked.
  // The 8 shows that it is the new record.
  EXPECT_FALSE(save_.IsSaving());
  EXPECT_EQ(saved_.ints, record_.ints);
  EXPECT_EQ(begun_, 2);
}

}  // namespace
}  // namespace brothwick
