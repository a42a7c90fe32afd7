/*
 * Stacks windows and menus and checks which of them are drawn, when they begin and from when on
 * they listen. Pro and Draw count in each form's own Notes, so a test can tell the forms of a
 * stack apart. Time passes only through RunFrames, and the exact number of frames between a push
 * and a press decides the outcome.
 */
#include <gtest/gtest.h>

#include "game/forms/SubForm.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// Notes what happens to a window.
struct Notes : ScreenWork {
  int draws = 0, presses = 0;
};

void Pro(SubForm& form) {
  if (IsPushKey(KEY_SELECT)) form.GetWork<Notes>().presses++;
}
void Draw(SubForm& form, Graphics&) { form.GetWork<Notes>().draws++; }

// The two differ in isMenu, which decides whether the form below stays in sight.
constexpr ScreenOps kWindow{.type = TYPE_DIALOG, .pro = Pro, .draw = Draw};
constexpr ScreenOps kMenu{.type = TYPE_CONFIG, .isMenu = true, .pro = Pro, .draw = Draw};

class SubFormTest : public testing::Test {
 protected:
  SubFormTest() { host.Start(game); }

  void RunFrames(int count) {
    for (int i = 0; i < count; i++) host.RunFrame();
  }

  TestHost host;
  TestGame game{MakeRef<MyFormBase>(FORMID_GAME)};
};

TEST_F(SubFormTest, GivesWayToAnyWindowButAMenu) {
  struct Case {
    const char* name;
    std::vector<const ScreenOps*> stack;
    std::vector<bool> isSeen;
  };
  const Case kCases[] = {
      {"a window over a window", {&kWindow, &kWindow}, {false, true}},
      {"menus over a window", {&kWindow, &kMenu, &kMenu}, {true, true, true}},
      {"a window over a menu", {&kWindow, &kMenu, &kWindow}, {false, false, true}},
  };
  for (const Case& test : kCases) {
    std::vector<Ref<SubForm>> forms;
    for (const ScreenOps* const screen : test.stack) {
      forms.push_back(MakeRef<SubForm>(*screen));
      game.forms.Push(forms.back());
      RunFrames(2);
    }
    std::vector<bool> isSeen;
    // Forgets the frames in which the stack was built up, so that only the next one counts.
    for (const Ref<SubForm>& form : forms) form->GetWork<Notes>().draws = 0;
    RunFrames(1);
    for (const Ref<SubForm>& form : forms) isSeen.push_back(form->GetWork<Notes>().draws > 0);
    EXPECT_EQ(isSeen, test.isSeen) << test.name;
    // Without this the next case would begin on top of the old stack.
    SubForm::RemoveAllSubForms();
    RunFrames(1);
  }
}

TEST_F(SubFormTest, GoesOnWhenItComesOutOfAnother) {
  // Counts how often a form begins, which shows in select_.
  constexpr auto kCount = [](SubForm& form) { form.select_++; };
  static constexpr ScreenOps kPage{.type = TYPE_DIALOG, .isMenu = true, .init = kCount};
  static constexpr ScreenOps kOther{.type = TYPE_DIALOG, .init = kCount};
  // Hides the fixture's host by its name, but RunFrames still drives that one.
  const Ref<SubForm> host = MakeRef<SubForm>(kMenu);
  game.forms.Push(host);
  RunFrames(2);
  for (const ScreenOps* const screen : {&kPage, &kOther}) {
    const Ref<SubForm> inner = MakeRef<SubForm>(*screen);
    inner->Enter(*host);
    // A menu page is active as soon as it has been entered, a window not before it has been pushed
    // and run. Either way init must run just once.
    EXPECT_EQ(inner->Active(), screen->isMenu);
    host->Push(inner);
    RunFrames(2);
    EXPECT_TRUE(inner->Active());
    EXPECT_EQ(inner->select_, 1) << "It began anew";
    inner->Pop();
    RunFrames(1);
  }
}

TEST_F(SubFormTest, WaitsUnseen) {
  const Ref<SubForm> form = MakeRef<SubForm>(kWindow);
  // The third frame is the first one that counts and draws.
  form->wait_ = 3;
  game.forms.Push(form);
  RunFrames(2);
  EXPECT_EQ(form->loopCounter_, 0);
  EXPECT_EQ(form->GetWork<Notes>().draws, 0);
  RunFrames(1);
  EXPECT_EQ(form->loopCounter_, 1);
  EXPECT_EQ(form->GetWork<Notes>().draws, 1);
}

TEST_F(SubFormTest, IsDeafForTwoUpdatesAfterEachStep) {
  const Ref<SubForm> form = MakeRef<SubForm>(kMenu);
  game.forms.Push(form);
  const auto countPresses = [&](std::initializer_list<bool> isPressed) {
    for (const bool press : isPressed) {
      Canvas::GetInstance().KeyClick(press ? KEY_SELECT : 0);
      RunFrames(1);
    }
    // Hands back the count and clears it for the next call.
    return std::exchange(form->GetWork<Notes>().presses, 0);
  };
  // The first press falls into the two deaf updates and the one in the third is heard.
  EXPECT_EQ(countPresses({true, false, true, false}), 1);
  EXPECT_EQ(countPresses({true, false, true, false}), 2);
  form->GoTo(1);
  // GoTo makes the form deaf again, so the press in the second update is lost and the one in the
  // fourth counts.
  EXPECT_EQ(countPresses({false, true, false, true}), 1);
}

TEST_F(SubFormTest, TakesNoPressThatWasMeantForWhatLayThereBefore) {
  const Ref<SubForm> window = MakeRef<SubForm>(kWindow), above = MakeRef<SubForm>(kWindow);
  // Presses after the given number of frames, then leaves two more for the press to arrive.
  const auto isTaken = [&](int frames) {
    RunFrames(frames);
    Canvas::GetInstance().KeyClick(KEY_SELECT);
    RunFrames(2);
    return std::exchange(window->GetWork<Notes>().presses, 0) > 0;
  };
  game.forms.Push(window);
  // The press comes in the third frame, which is still too early for a window, though the menu in
  // the test before takes it.
  EXPECT_FALSE(isTaken(2));
  EXPECT_TRUE(isTaken(2));
  window->Push(above);
  RunFrames(2);
  above->Pop();
  // Coming back into view starts the wait again, as opening did.
  EXPECT_FALSE(isTaken(2));
  EXPECT_TRUE(isTaken(2));
}

TEST_F(SubFormTest, CanBeTouchedWithoutAPress) {
  static constexpr ScreenOps kThings{
      .type = TYPE_CONFIG, .isMenu = true, .pro = Pro, .draw = [](SubForm& form, Graphics& g) {
        form.AddTouch(g, {0, 0, 50, 50},
                      TouchCommand::Touch_up(GameView::VALUE_TAB | 3, TouchCommand::Hint::Hidden));
      }};
  const Ref<SubForm> form = MakeRef<SubForm>(kThings);
  game.forms.Push(form);
  // The tap lands at 20, 20 in units, inside the area of 50 by 50.
  host.GetScript().Add("frames 3; tap 60 60");
  RunFrames(10);
  EXPECT_EQ(form->tab_, 3);
  EXPECT_EQ(form->GetWork<Notes>().presses, 0);
}

// Three rows are in view, and the fourth is drawn for its upper edge.
TEST_F(SubFormTest, TakesOnlyBadgesOffThatWereSeen) {
  // Static, because the draw lambda captures nothing and could not reach a local. They would keep
  // their values if the test ran again, hence the fill.
  static std::array<Lib::Flag, 6> marks;
  marks.fill(Lib::YES);
  static constexpr ScreenOps kList{
      .type = TYPE_DIALOG,
      .init = [](SubForm& form) { form.list_.Reset({.visible = 3, .step = 20}); },
      .draw =
          [](SubForm& form, Graphics& g) {
            form.DrawList(g, {0, 0, 100, 60}, 6, TouchCommand::Hint::Hidden,
                          [&](int entry, const Rect& cell) {
                            // The rows begin at 0, 20, 40 and 60, so the fourth badge would sit at
                            // 64, below the 60 units of the list, and its mark has to stay.
                            form.DrawNew(g, marks[entry], cell.X, cell.Y + 4);
                          });
          }};
  game.forms.Push(MakeRef<SubForm>(kList));
  RunFrames(4);
  game.forms.Pop();
  RunFrames(2);
  EXPECT_EQ(std::ranges::count(marks, Lib::YES), 3);
}

}  // namespace
}  // namespace brothwick
