/*
 * Opens one screen from another by key or touch and checks that the press does not reach the new
 * one, then that the system keys arrive as soft keys. Each Screen collects what it sees, and the
 * script drives both through the host.
 */
#include <gtest/gtest.h>

#include "game/forms/MyFormBase.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// Notes the keys that it sees go down, and opens another form when the first one does.
class Screen : public MyFormBase {
 public:
  explicit Screen(Ref<Screen> next = nullptr) : MyFormBase(FORMID_SUB), next_(std::move(next)) {}

  bool Init() override {
    MyFormBase::SetSoftLabel(SOFT_MENU, SOFT_MODORU);
    return MyFormBase::Init();
  }
  bool Update() override {
    // Collects the bits of all updates, so a key that shows for a single frame is still found at
    // the end.
    held |= Canvas::GetInstance().GetKeyState();
    if (!IsPushKey(~0)) return true;
    pulses++;
    // The exchange empties next_, so a second press opens nothing.
    if (next_) Push(std::exchange(next_, nullptr));
    return true;
  }
  void Draw(Graphics& g) override {
    MyFormBase::Draw(g);
    GameView::AddTouch(next_ ? GameView::ID_KEYDOWN : GameView::ID_DLGSEL);
  }

  int held = 0, pulses = 0;

 private:
  Ref<Screen> next_;
};

class MyFormBaseTest : public testing::Test {
 protected:
  void Play(const char* verbs) {
    host.Start(game);
    host.GetScript().Add(verbs);
    // Longer than the longest script, which takes about 15 frames.
    for (int i = 0; i < 30; i++) host.RunFrame();
  }

  TestHost host;
  // The order of the members matters: opened is handed to first, and first to the game.
  const Ref<Screen> opened = MakeRef<Screen>(), first = MakeRef<Screen>(opened);
  TestGame game{first};
};

TEST_F(MyFormBaseTest, HidesThePressThatOpenedAForm) {
  Play("frames 3; hold SELECT 9; frames 3");
  EXPECT_EQ(first->pulses, 1);
  EXPECT_EQ(opened->held, 0);
}

TEST_F(MyFormBaseTest, HidesTheTouchThatOpenedAForm) {
  Play("frames 3; drag 300 300 310 300 9; frames 3");
  EXPECT_EQ(first->pulses, 1);
  EXPECT_EQ(opened->held, 0);  // releasing the button would choose something
}

TEST_F(MyFormBaseTest, PressesTheSoftKeyThatLeadsBack) {
  Play("frames 3; key BACK; frames 3");
  // Compares the whole mask, so any other key would fail the test too.
  EXPECT_EQ(first->held, KEY_SOFT2);
}

TEST_F(MyFormBaseTest, PressesTheSoftKeyOfTheMenu) {
  Play("frames 3; key MENU; frames 3");
  EXPECT_EQ(first->held, KEY_SOFT1);
}

}  // namespace
}  // namespace brothwick
