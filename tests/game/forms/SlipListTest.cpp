/*
 * Drives a scrolling list by keys, drags, taps and the wheel, and looks at the chosen entry, the
 * slide and the rows drawn. Pro moves the choice and notes what is selected, while Draw notes the
 * rows and adds two touch areas beside the list. The script speaks in pixels and the list in
 * units, so 150 pixels are 50 units.
 */
#include <gtest/gtest.h>

#include "game/forms/SubForm.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// A window with a list, in the upper left corner of the game. A unit is three pixels.
struct ListWork : ScreenWork {
  int size = 20;
  int kind = 0;
  std::vector<int> drawn, chosen;
};

void Pro(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  form.list_.MoveByKeys(form.select_, work.size);
  if (IsPushKey(KEY_SELECT)) work.chosen.push_back(form.select_);
}

void Draw(SubForm& form, Graphics& g) {
  ListWork& work = form.GetWork<ListWork>();
  // Leaves just the rows of the latest frame.
  work.drawn.clear();
  form.DrawList(g, {0, 0, 100, 100}, work.size, TouchCommand::Hint::Hidden,
                [&](int entry, const Rect&) { work.drawn.push_back(entry); });
  // The value holds both the field and what to put there: here 2 goes to the mode, below 3 goes to
  // the tab.
  GameView::AddTouch(g, GameView::ID_ENTER, Rect{150, 0, 20, 20}, GameView::VALUE_MODE | 2);
  GameView::AddTouch(g, GameView::ID_ENTER, Rect{150, 100, 20, 20}, GameView::VALUE_TAB | 3);
}

constexpr ScreenOps kList{
    .type = TYPE_DIALOG,
    .init = [](SubForm& form) { form.list_.Reset({.visible = 5, .step = 20}); },
    .pro = Pro,
    .draw = Draw,
    .getField = [](SubForm& form, GameView::Value value) -> Ptr<int> {
      // Only the mode has a place in the work; for other values the form is given none.
      return value == GameView::VALUE_MODE ? &form.GetWork<ListWork>().kind : nullptr;
    },
    .changed =
        [](SubForm& form, GameView::Value value) {
          if (value == GameView::VALUE_MODE) form.select_ = 0;
        },
};

class SlipListTest : public testing::Test {
 protected:
  SlipListTest() {
    host.Start(game);
    game.forms.Push(form);
  }

  void Play(const char* verbs, int frames = 30) {
    host.GetScript().Add(verbs);
    for (int i = 0; i < frames; i++) host.RunFrame();
  }

  TestHost host;
  TestGame game{MakeRef<MyFormBase>(FORMID_GAME)};
  const Ref<SubForm> form = MakeRef<SubForm>(kList);
  // Refers into the form's work, so it has to be declared after the form.
  ListWork& list = form->GetWork<ListWork>();
};

TEST_F(SlipListTest, FollowsTheKeysAndLeadsOnFromEndToEnd) {
  Play("frames 5; key DOWN; key DOWN; key DOWN; key DOWN; key DOWN");
  EXPECT_EQ(form->select_, 5);
  EXPECT_EQ(list.drawn.front(), 1);
  Play("key UP; key UP; key UP; key UP; key UP; key UP");
  // Six steps up from 5 pass the first entry and come out at the last of twenty.
  EXPECT_EQ(form->select_, 19);
  EXPECT_EQ(list.drawn, (std::vector{15, 16, 17, 18, 19}));
}

TEST_F(SlipListTest, AnswersKeysWithNothingInIt) {
  list.size = 0;
  Play("frames 5; key DOWN; key UP; key SELECT");
  EXPECT_EQ(form->select_, 0);
}

TEST_F(SlipListTest, IsPulledAlongAndRunsOn) {
  Play("frames 5; drag 150 250 150 100 5", 12);
  const float pulled = form->list_.GetSlide();
  EXPECT_GE(pulled, 40);
  EXPECT_TRUE(list.chosen.empty()) << "A drag is no tap";
  Play("frames 1", 20);
  EXPECT_GT(form->list_.GetSlide(), pulled);

  Play("tap 150 150");
  ASSERT_EQ(list.chosen.size(), 1);
  // The tap is 50 units down, so with a slide of 70 it meets row 120 / 20 = 6.
  EXPECT_EQ(list.chosen[0], static_cast<int>(form->list_.GetSlide() + 50) / 20);
}

TEST_F(SlipListTest, ComesBackFromBeyondItsEnd) {
  // Five rows of 20 fill the 100 units exactly, so any slide lies beyond the end.
  list.size = 5;
  Play("frames 5; drag 150 250 150 100 10", 15);
  EXPECT_GT(form->list_.GetSlide(), 0);
  Play("frames 1");
  EXPECT_EQ(form->list_.GetSlide(), 0);
}

TEST_F(SlipListTest, TurnsWithTheWheel) {
  Play("frames 5; pinch 150 150 -2");
  EXPECT_GT(form->list_.GetSlide(), 60);
  EXPECT_EQ(form->select_, 0) << "The choice stays behind";
  Play("pinch 150 150 -20");
  EXPECT_EQ(list.drawn.back(), 19);
  // Twenty rows of 20 make 400, less the 100 in view.
  EXPECT_EQ(form->list_.GetSlide(), 300) << "No further than to the last row";
  Play("pinch 150 150 9; pinch 150 150 20");
  EXPECT_EQ(form->list_.GetSlide(), 0);
}

TEST_F(SlipListTest, TouchesReachTheFieldsOfTheirWindow) {
  // The key first moves the choice to the last entry, so that the 0 below can only come from the
  // change of mode.
  Play("frames 5; key UP; frames 3; tap 480 30; frames 3; tap 480 330");
  EXPECT_EQ(list.kind, 2);
  EXPECT_EQ(form->tab_, 3);
  EXPECT_EQ(form->select_, 0) << "The window begins its list anew";
}

TEST_F(SlipListTest, AGridIsWalkedBothWays) {
  list.size = 8;
  Play("frames 5");
  // Comes after the first frames, because the form's init would set the list back to one column.
  form->list_.Reset({.visible = 6, .step = 30, .div = 3});
  Play("key LEFT");
  EXPECT_EQ(form->select_, 2) << "Round the end of its row";
  Play("key DOWN; key DOWN");
  // The rows are 0 to 2, 3 to 5 and 6 to 7: from 2 the way leads to 5, and 8 would be past the
  // end.
  EXPECT_EQ(form->select_, 0) << "Past the last row to the first entry";
  Play("key UP; key RIGHT");
  EXPECT_EQ(form->select_, 7) << "The last row is short";
}

TEST_F(SlipListTest, SlidesAcrossAsWellAsDown) {
  Play("frames 5");
  form->list_.Reset({.visible = 5, .step = 20, .way = SlipList::Way::Right});
  Play("key DOWN; key RIGHT; key RIGHT; key RIGHT; key RIGHT; key RIGHT");
  // The key DOWN does not count here, since the list runs to the right.
  EXPECT_EQ(form->select_, 5);
  EXPECT_EQ(list.drawn.front(), 1);
  Play("drag 250 150 100 200 5");
  const float pulled = form->list_.GetSlide();
  // The keys left the list at 20, and the drag adds about 50 across; its way down plays no part.
  EXPECT_GT(pulled, 60);
  Play("pinch 150 150 -1");
  EXPECT_GT(form->list_.GetSlide(), pulled);
  Play("key LEFT");
  EXPECT_EQ(form->select_, 4);
  EXPECT_EQ(list.drawn.front(), 4) << "The choice comes back into view";
}

}  // namespace
}  // namespace brothwick
