/*
 * Checks how FixedRows keeps a choice visible among four rows, first by calling it directly and
 * then within a window driven by scripted keys and touches. The window has two modes that share
 * one RowsWork: pages turned by keys in its pro step, or a bar that its draw step sets up for
 * dragging.
 */
#include <gtest/gtest.h>

#include "game/forms/SubForm.h"
#include "kit/game/FixedRows.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

TEST(FixedRowsTest, KeepsTheChoiceInView) {
  // A choice below the view becomes the last row, 9 - 4 + 1 = 6, and one above it the first. The
  // view ends with the list, 8 - 4 = 4, and begins at 0 when the list is shorter than the view. An
  // empty list changes nothing.
  const struct {
    int first, choice, size, then;
  } cases[] = {{0, 9, 10, 6}, {6, 2, 10, 2}, {6, 7, 10, 6},
               {6, 6, 8, 4},  {1, 2, 3, 0},  {3, 5, 0, 3}};
  for (const auto& c : cases) {
    FixedRows rows(4);
    rows.first_ = c.first;
    rows.ScrollUpdate(c.choice, c.size);
    EXPECT_EQ(rows.first_, c.then) << c.choice << " of " << c.size;
  }
}

// A table of pages, or a list with a bar at the left edge of the game. A unit is three pixels.
struct RowsWork : ScreenWork {
  static constexpr int kSize = 9;
  FixedRows rows{4};
  bool hasPages = true;
};

constexpr ScreenOps kWindow{
    .type = TYPE_DIALOG,
    .pro =
        [](SubForm& form) {
          auto& [rows, hasPages] = form.GetWork<RowsWork>();
          if (hasPages) rows.ScrollControlTable(form.select_, RowsWork::kSize);
        },
    .draw =
        [](SubForm& form, Graphics& g) {
          const auto& [rows, hasPages] = form.GetWork<RowsWork>();
          if (hasPages) return;
          rows.AddTouchScroll(g, 10, 0, 90, RowsWork::kSize, GameView::VALUE_SELECT);
        },
    .getField = [](SubForm& form, GameView::Value value) -> Ptr<int> {
      // The bar is given const rows in draw, so the place that it moves is handed out here.
      return value == GameView::VALUE_SCROLL ? &form.GetWork<RowsWork>().rows.first_ : nullptr;
    },
};

class FixedRowsWindowTest : public testing::Test {
 protected:
  FixedRowsWindowTest() {
    host.Start(game);
    game.forms.Push(form);
  }

  void Play(const std::string& verbs) {
    host.GetScript().Add(verbs);
    for (int i = 0; i < 30; i++) host.RunFrame();
  }

  TestHost host;
  TestGame game{MakeRef<MyFormBase>(FORMID_GAME)};
  const Ref<SubForm> form = MakeRef<SubForm>(kWindow);
  // Refers into the form, so it must be declared after it.
  RowsWork& work = form->GetWork<RowsWork>();
};

TEST_F(FixedRowsWindowTest, TurnsThePagesOfATable) {
  // Nine entries fill three pages of four. Up and down go round within a page, left and right keep
  // the row and go round the pages. The last page counts its empty rows too: from 8, up leads to
  // 11.
  const struct {
    const char* key;
    int choice, page;
  } steps[] = {{"UP", 3, 0},  {"DOWN", 0, 0},  {"LEFT", 8, 2},
               {"UP", 11, 2}, {"RIGHT", 3, 0}, {"RIGHT", 7, 1}};
  Play("frames 5");
  for (const auto& step : steps) {
    Play(std::string("key ") + step.key);
    EXPECT_EQ(form->select_, step.choice) << step.key;
    EXPECT_EQ(work.rows.page_, step.page) << step.key;
  }
  work.rows.ScrollUpdateTable(2, RowsWork::kSize);
  EXPECT_EQ(work.rows.page_, 0);
}

TEST_F(FixedRowsWindowTest, IsPulledByItsBar) {
  work.hasPages = false;
  // In units this pulls the bar from (11, 20) down to (11, 80). The list then stands at its end, 9
  // - 4 = 5.
  Play("frames 5; drag 33 60 33 240 10");
  EXPECT_EQ(work.rows.first_, 5);
  EXPECT_EQ(form->select_, 5) << "the choice moves along";
}

}  // namespace
}  // namespace brothwick
