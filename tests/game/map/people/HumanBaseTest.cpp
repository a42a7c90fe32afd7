/*
 * Checks how a figure works through its queue of commands. Walker is a small figure made for this:
 * its Execute handles three codes of its own and leaves the rest to ExecuteBase. The tests add
 * commands, call Update tick by tick and compare the notes, the direction, the picture or the
 * position that come of it.
 */
#include <gtest/gtest.h>

#include "game/map/people/HumanBase.h"
#include "runtime/util/Log.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// Somebody who writes down what he does.
class Walker : public HumanBase {
 public:
  struct Note {
    static constexpr int kCode = 100;
    int number = 0;
  };
  struct Plan {  // to write down two more
    static constexpr int kCode = 101;
    int number = 0;
  };
  struct GiveUp {
    static constexpr int kCode = 102;
  };
  struct Riddle {  // to him
    static constexpr int kCode = 999;
    int number = 7;
  };

  bool Update() override {
    // False means that he is gone, as after Remove; the rest of the tick is then left out.
    if (!UpdateStart()) return false;
    UpdateEnd();
    RecordPosition();
    return true;
  }
  void Draw(Graphics&, int, int) override {}

  Vector<int> notes;

 private:
  // Done lets the next command run in the same tick, EndTick keeps it for the next Update.
  Verdict Execute(Command& command) override {
    switch (command.GetCode()) {
      case Note::kCode: notes.AddElement(command.Get<Note>().number); return Verdict::Done;
      case Plan::kCode:
        // What is added here goes right behind the running command, before those already waiting.
        // Two plans and a note thus give 1, 2, 3, 4, 5 and not 5 first.
        AddCommand(Note{command.Get<Plan>().number});
        AddCommand(Note{command.Get<Plan>().number + 1});
        return Verdict::Done;
      case GiveUp::kCode:
        // Has to come before the new note, which would otherwise be thrown away with the rest.
        ClearScript();
        AddCommand(Note{0});
        return Verdict::EndTick;
      default: return ExecuteBase(command);
    }
  }
  float GetMoveSpeed() const override { return BASE_SPEED; }
};

TEST(HumanBaseTest, TheLogTellsWhoFailedAtWhat) {
  String heard;
  const auto listener = Log::Listen([&](LogLevel, StringView line) { heard += line; });
  Walker walker;
  // Neither Walker nor ExecuteBase knows code 999, so Update throws; the log names the class, the
  // code and the value 7.
  walker.AddCommand(Walker::Riddle{});
  EXPECT_THROW(walker.Update(), IllegalFileException);
  EXPECT_NE(heard.find(u"script err : Walker : 999,7"), String::npos) << ToUtf8(heard);
}

TEST(HumanBaseTest, WhatACommandAddsComesBehindIt) {
  Walker walker;
  walker.AddCommand(Walker::Plan{1});
  walker.AddCommand(Walker::Plan{3});
  walker.AddCommand(Walker::Note{5});
  EXPECT_TRUE(walker.Update());
  EXPECT_EQ(walker.notes, (Vector<int>{1, 2, 3, 4, 5})) << "all in one tick";

  walker.AddCommand(Walker::GiveUp{});
  walker.AddCommand(Walker::Note{6});
  walker.notes = {};
  walker.Update();
  // GiveUp has ended the tick and dropped Note 6, so the 0 it added is noted one Update later.
  EXPECT_TRUE(walker.notes.IsEmpty());
  walker.Update();
  EXPECT_EQ(walker.notes, Vector<int>{0});

  walker.AddCommand(HumanBase::Remove{});
  EXPECT_FALSE(walker.Update());
}

TEST(HumanBaseTest, NobodyTurnsRoundAtOnce) {
  // A quarter turn takes one tick, also from 3 to 0. A half turn looks sideways for two ticks
  // first: 0 to 2 shows 1, 1, 2. Even turning to where he looks already takes a tick.
  const struct {
    int from, to;
    Vector<int> seen;  // in each tick
  } kCases[] = {
      {0, 1, {1}},       {3, 0, {0}},       {2, 2, {2}},       {0, 2, {1, 1, 2}},
      {2, 0, {1, 1, 0}}, {1, 3, {2, 2, 3}}, {3, 1, {2, 2, 1}},
  };
  for (const auto& test : kCases) {
    Walker walker;
    walker.dir_ = test.from;
    walker.AddCommand(HumanBase::Rotate{test.to});
    Vector<int> seen;
    while (!walker.IsIdle()) {
      walker.Update();
      seen.AddElement(walker.dir_);
    }
    EXPECT_EQ(seen, test.seen) << test.from << " to " << test.to;
  }
}

TEST(HumanBaseTest, IdleCommandsTakeTheirTime) {
  // He starts with frame 5. A plain wait sets it to 0, and a wait of 0 still costs one tick. The
  // animation counts up before it shows, hence 1, 2, 3. Speaking is over for the queue after one
  // tick, while the balloon stays.
  const struct {
    const char* name;
    Command command;
    Vector<int> frames;  // of his picture, in each tick
  } kCases[] = {
      {"waits", HumanBase::Wait{3}, {0, 0, 0}},
      {"waits for nothing", HumanBase::Wait{0}, {0}},
      {"waits on the move", HumanBase::Wait{2, 0}, {5, 5}},
      {"moves", HumanBase::Animation{.seb = 7, .frame = 0, .ticks = 3}, {1, 2, 3}},
      {"speaks", HumanBase::Fukidashi{.balloon = 1, .ticks = 9}, {5}},
      {"hides", HumanBase::Hide{}, {5}},
  };
  const TestHost host;
  for (const auto& test : kCases) {
    Walker walker;
    walker.frame_ = 5;
    walker.AddCommand(test.command);
    Vector<int> frames;
    while (!walker.IsIdle()) {
      walker.Update();
      frames.AddElement(walker.frame_);
    }
    EXPECT_EQ(frames, test.frames) << test.name;
    EXPECT_EQ(walker.IsTalking(), test.command.Is<HumanBase::Fukidashi>()) << test.name;
    EXPECT_EQ(walker.Visible(), !test.command.Is<HumanBase::Hide>()) << test.name;
  }
}

// Along the axes of the map, first as he looks.
TEST(HumanBaseTest, AWalkGoesRoundACorner) {
  for (const int dir : {1, 2}) {
    Walker walker;
    walker.SetPosition({0, 0}, dir);
    walker.AddCommand(HumanBase::MoveStep{0, 60});
    int ticks = 0, widest = 0;
    // The limit ends a walk that never arrives, and the checks below then fail.
    for (; !walker.IsIdle() && ticks < 1000; ticks++) {
      walker.Update();
      widest = std::max(widest, std::abs(walker.GetDrawPos().X));
    }
    EXPECT_EQ(walker.GetDrawPos(), (Point{0, 60}));
    EXPECT_EQ(walker.dir_, 3 - dir);
    // Straight ahead X would stay 0. Along the axes he goes 60 aside and 30 down, about 67 pixels,
    // then back to 0 and 30 down again.
    EXPECT_NEAR(widest, 60, 1);
    EXPECT_EQ(ticks, 61) << "two legs of 67 pixels, 2.23 in a tick, and a last look";
  }
}

}  // namespace
}  // namespace brothwick
