/*
 * Taps and drags on areas that a test form draws, and checks which keys and values come out. The
 * areas are added while drawing, so a new draw function needs a frame before it can be touched.
 * The host plays a script in pixels; touches come back to Screen as keys, read in Update, and as
 * values set through SetTouchValue. Play runs the script and gathers the keys, and the tests look
 * at those and at the map of values.
 */
#include <gtest/gtest.h>
#include <map>

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "game/drawing/TouchCommand.h"
#include "game/forms/MyFormBase.h"
#include "game/surface/GameView.h"
#include "game/surface/SurfaceManager.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

using enum GameView::Id;
using enum GameView::Value;

// Draws what the test wants to touch, and keeps what its areas set.
class Screen : public MyFormBase {
 public:
  using MyFormBase::MyFormBase;

  bool Update() override {
    keys = Canvas::GetInstance().GetKeyState();
    return true;
  }
  void Draw(Graphics& g) override {
    MyFormBase::Draw(g);
    // Open({}) leaves the function empty, and calling an empty std::function throws.
    if (draw) draw(g);
  }
  int GetTouchValue(int type, int) override { return values[type]; }
  void SetTouchValue(int type, int value) override { values[type] = value; }

  std::function<void(Graphics&)> draw;
  std::map<int, int> values;
  int keys = 0;  // held in this frame
};

class GameViewTest : public testing::Test {
 protected:
  void Open(std::function<void(Graphics&)> draw) {
    screen.draw = std::move(draw);
    host.Start(game);
    for (int i = 0; i < 3; i++) host.RunFrame();
  }
  // Plays a line of script. Gives the keys that the touches have pressed.
  int Play(const std::string& verbs) {
    host.GetScript().Add(verbs);
    int pressed = 0;
    for (int i = 0; i < 12; i++) {
      host.RunFrame();
      // A press may be over within a frame, so the keys of all 12 are joined; a script has to fit
      // into them.
      pressed |= screen.keys;
    }
    return pressed;
  }

  TestHost host;  // 300 pixels for 100 units
  const Ref<Screen> form = MakeRef<Screen>(FORMID_TITLE);
  Screen& screen = *form;
  TestGame game{form};
};

TEST_F(GameViewTest, MarksARowBeforeItIsChosen) {
  Open([](Graphics& g) {
    for (int row = 0; row < 2; row++) {
      // The kind of value and the row's number share one argument: touching the second row sets
      // VALUE_SELECT to 1.
      GameView::AddTouch(g, ID_DLGSEL, Rect{40, 40 + 60 * row, 100, 20}, VALUE_SELECT | row,
                         TouchOption(TouchOption::FLAG_MARKER));
    }
  });
  // At 3 pixels a unit this is (100, 110), inside the second row, which covers y from 100 to 120.
  EXPECT_EQ(Play("tap 300 330"), 0);
  EXPECT_EQ(screen.values[VALUE_SELECT], 1);
  EXPECT_EQ(Play("tap 300 330"), KEY_SELECT);
  EXPECT_EQ(Play("tap 300 600"), 0);  // beside the rows: forgets the mark
  EXPECT_EQ(Play("tap 300 330"), 0);
}

// Two rows, of which the upper one is chosen.
TEST_F(GameViewTest, TakesOneTapOnTheChosenRowUnlessItCosts) {
  using enum TouchCommand::Hint;
  constexpr const char *kUpper = "tap 300 150", *kLower = "tap 300 330";
  // With Shown, the first tap on another row marks it and the second presses; Hidden presses at
  // once; Twice asks for two taps even on the chosen row.
  constexpr struct {
    const char* name;
    TouchCommand::Hint mark;
    const char* row;
    int first, second;  // the keys that two taps press
  } kCases[] = {{"chosen", Shown, kUpper, KEY_SELECT, KEY_SELECT},
                {"another", Shown, kLower, 0, KEY_SELECT},
                {"chosen in a menu", Hidden, kUpper, KEY_SELECT, KEY_SELECT},
                {"another in a menu", Hidden, kLower, KEY_SELECT, KEY_SELECT},
                {"chosen in a shop", Twice, kUpper, 0, KEY_SELECT},
                {"another in a shop", Twice, kLower, 0, KEY_SELECT}};
  Open({});
  for (const auto& [name, mark, row, first, second] : kCases) {
    // The cases share one form and one view, so the chosen row and the mark of the case before are
    // cleared.
    screen.values[VALUE_SELECT] = 0;
    GameView::ClearMarker();
    screen.draw = [&screen = screen, mark = mark](Graphics& g) {
      for (int i = 0; i < 2; i++) {
        const auto touch = TouchCommand::Camera(VALUE_SELECT | i, mark);
        screen.AddTouch(g, {40, 40 + 60 * i, 100, 20}, touch);
      }
    };
    Play("frames 1");
    EXPECT_EQ(Play(row), first) << name;
    EXPECT_EQ(Play(row), second) << name;
  }
}

TEST_F(GameViewTest, PressesAChoiceOnlyWhenTheFingerWentDownOnOne) {
  Open([](Graphics& g) {
    GameView::AddTouch(g, ID_CAMERA, Rect{0, 0, 240, 80});
    for (int button = 0; button < 2; button++) {
      GameView::AddTouch(g, ID_DLGSEL, Rect{20 + 120 * button, 120, 80, 20}, VALUE_SELECT | button);
    }
  });
  // From (60, 40) in the view down to (60, 130) on the first button. The next drag begins on that
  // button and ends at (180, 130) on the second, which is the one chosen.
  EXPECT_EQ(Play("drag 180 120 180 390 6"), 0) << "a view has been dragged";
  EXPECT_EQ(Play("drag 180 390 540 390 6"), KEY_SELECT);
  EXPECT_EQ(screen.values[VALUE_SELECT], 1);
}

// Beside them or above.
TEST_F(GameViewTest, SoftKeysLeaveRoomForTheGameInAnyWindow) {
  constexpr Size kWindows[] = {{360, 420}, {480, 539}, {720, 720},  {720, 600},
                               {960, 720}, {800, 480}, {1920, 1080}};
  Open({});
  for (const Size window : kWindows) {
    host.GetScreen().SetWindowSize(window.Width, window.Height);
    Play("frames 1");
    const GameView& view = GameView::GetInstance();
    // Height less lift is what the soft keys leave to the game, and 240 units is the least it may
    // be.
    EXPECT_GE(view.GetGameHeight() - view.GetLift(GameView::kWidth), 240)
        << window.Width << " x " << window.Height;
    EXPECT_EQ(view.GetWidth(), window.Width);
  }
}

TEST_F(GameViewTest, PressesTheKeyOfAnArea) {
  Open([](Graphics&) { GameView::AddTouch(ID_KEYCLICK); });
  EXPECT_EQ(Play("tap 300 330"), KEY_SELECT);
  screen.draw = [](Graphics&) { GameView::AddTouch(ID_KEYCLICK, KEYID_UP); };
  Play("frames 1");
  EXPECT_EQ(Play("tap 300 330"), KEY_UP);
  // Keys given in the option go before the key id: DOWN is pressed, not UP.
  screen.draw = [](Graphics&) {
    GameView::AddTouch(ID_KEYCLICK, KEYID_UP, TouchOption().Keys({KEY_DOWN}));
  };
  Play("frames 1");
  EXPECT_EQ(Play("tap 300 330"), KEY_DOWN);
}

TEST_F(GameViewTest, ScrollsAListAndItsChosenRow) {
  Open([](Graphics& g) {
    GameView::AddTouch(g, ID_VSCROLLBAR, Rect{200, 20, 5, 100}, VALUE_SCROLL,
                       TouchOption({30, 10, VALUE_SELECT}));
  });
  screen.values[VALUE_SELECT] = 5;
  Play("drag 607 90 607 190 4");  // 33 units down; a row is 3.35
  // 33 / 3.35 is 9 whole rows, and the chosen row moves with them from 5 to 14.
  EXPECT_EQ(screen.values[VALUE_SCROLL], 9);
  EXPECT_EQ(screen.values[VALUE_SELECT], 14);
  Play("drag 607 200 607 800 4");
  // The drag goes far past the end, and scrolling stops at 30 - 10 = 20. Those 11 rows carry the
  // chosen one from 14 to 25.
  EXPECT_EQ(screen.values[VALUE_SCROLL], 20);
  EXPECT_EQ(screen.values[VALUE_SELECT], 25);
}

TEST_F(GameViewTest, SetsASlider) {
  Open([](Graphics& g) {
    GameView::AddTouch(g, ID_SLIDER, Rect{0, 100, 110, 20}, VALUE_BGM_VOLUME, TouchOption({10, 5}));
  });
  // 180 pixels are 60 units along a bar of 110, which gives 6.
  Play("tap 180 330");
  EXPECT_EQ(screen.values[VALUE_BGM_VOLUME], 6);
}

TEST_F(GameViewTest, SharesTheMarginBetweenNeighbours) {
  Open([](Graphics& g) {
    GameView::AddTouch(g, ID_DLGSEL, Rect{40, 40, 100, 16}, VALUE_SELECT);
    GameView::AddTouch(g, ID_DLGSEL, Rect{40, 64, 100, 16}, VALUE_SELECT | 1);
    GameView::AddTouch(g, ID_RECT, Rect{40, 140, 100, 20}, VALUE_1);
    GameView::AddTouch(g, ID_OVER, Rect{40, 150, 100, 20}, VALUE_2,
                       TouchOption().Collision(int64_t{1} << ID_RECT));
  });
  const GameView& view = GameView::GetInstance();
  // A row gains 16 units at each side and 8 on its outer edge, but the gap from y 56 to 64 is
  // halved, so the two areas meet at 60.
  EXPECT_EQ(view.GetComponent(ID_DLGSEL, VALUE_SELECT)->area, (Rect{24, 32, 132, 28}));
  EXPECT_EQ(view.GetComponent(ID_DLGSEL, VALUE_SELECT | 1)->area, (Rect{24, 60, 132, 28}));
  // The later area names ID_RECT as a bit in its collision mask. The two overlap from 150 to 160
  // and are both cut at 155.
  EXPECT_EQ(view.GetComponent(ID_RECT, VALUE_1)->area, (Rect{40, 140, 100, 15}));
  EXPECT_EQ(view.GetComponent(ID_OVER, VALUE_2)->area, (Rect{40, 155, 100, 15}));
}

TEST_F(GameViewTest, LeavesCoveredFormsAlone) {
  Open([](Graphics& g) { GameView::AddTouch(g, ID_DLGSEL, Rect{0, 0, 9, 9}, VALUE_SELECT); });
  // The new form has no draw function and covers the one that adds an area, so none is left.
  game.forms.Push(MakeRef<Screen>(FORMID_SUB));
  Play("frames 1");
  EXPECT_EQ(GameView::GetInstance().GetComponentLength(), 0);
}

}  // namespace
}  // namespace brothwick
