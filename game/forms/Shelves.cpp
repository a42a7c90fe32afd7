/*
 * Shows goods on tabbed shelves, using the state of the window itself: tab_ is the open shelf,
 * select_ the chosen cell and list_ the slide of the grid. OpenShelf sets all three and has to run
 * before the others, since moving and drawing index the shelves by tab_ and rely on the layout of
 * the list. MoveOnShelf either moves within the grid or opens a neighbour; DrawShelves paints
 * tabs, box, cells and finger.
 */
#include "game/forms/Shelves.h"

#include <array>

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/forms/SubForm.h"

namespace brothwick {
namespace {

constexpr int kRow = 53, kRowsInView = 2;

// They turn to the shelf beside the open one, wherever the chosen cell is. Drawn before the tabs,
// whose edges they would take from the finger.
void DrawArrows(SubForm& form, Graphics& g, int shelves) {
  const auto turnTo = [&](int tab) {
    // Adding the count keeps the tab from going negative: from tab 0 of 3 the left arrow leads to
    // (-1 + 3) % 3 = 2.
    return GameView::Join(GameView::VALUE_TAB, (tab + shelves) % shelves);
  };
  form.DrawLRArrow(g, 4, 33, 210, FormToolbox::ArrowReach::Far, turnTo(form.tab_ - 1),
                   turnTo(form.tab_ + 1));
}

void DrawTabs(SubForm& form, Graphics& g, Shelves shelves) {
  struct Colors {
    int edge, top, bottom;
  };
  constexpr Colors kOpen{0xD45F14, 0xFFC419, 0xFF8C06}, kClosed{0x84451D, 0xC9A063, 0xA87B42};
  // The tabs share 202 units, and 5 of each step remain as a gap: three tabs are 67 apart and 62
  // wide. There must be at least one shelf, as the count divides.
  const int count = static_cast<int>(shelves.size()), step = 202 / count;
  if (form.Active() && count > 1) DrawArrows(form, g, count);
  for (int tab = 0; tab < count; tab++) {
    const Rect area{10 + step * tab, 24, step - 5, 18};
    const Colors& colors = tab == form.tab_ ? kOpen : kClosed;
    Lib::Fill(g, colors.edge, area);
    Lib::FillGradationRectV(g, Lib::Inset(area, 1), colors.top, colors.bottom, 1);
    Lib::DrawFitting(g, shelves[tab].caption, area.X + area.Width / 2, area.Y + 4, area.Width - 4,
                     Graphics::kTopCenter, tab == form.tab_ ? COLOR_FONT_BLACK : 0xFFFFF6DD);
    form.AddTouch(g, area, TouchCommand::Enter(GameView::VALUE_TAB | tab));
    if (shelves[tab].hasNew) {
      Lib::DrawSeb(g, area.X, area.Y - 4, RESCOM_SEB_NEW);
    }
  }
}

}  // namespace

void OpenShelf(SubForm& form, Shelves shelves, int tab, int chosen) {
  const Shelf& shelf = shelves[tab];
  form.tab_ = tab;
  form.select_ = chosen;
  // Reset drops the old slide and the row last followed, so it comes before Follow, which then
  // brings the chosen cell into view. Three columns give six visible cells.
  form.list_.Reset({.visible = kRowsInView * shelf.columns, .step = kRow, .div = shelf.columns});
  form.list_.Follow(chosen, shelf.goods);
}

int MoveOnShelf(SubForm& form, Shelves shelves) {
  const Canvas& canvas = Canvas::GetInstance();
  const Shelf& shelf = shelves[form.tab_];
  const int column = form.select_ % shelf.columns;
  const bool hasOthers = shelves.size() > 1;
  int way = 0;
  if (column == 0 && hasOthers && canvas.CheckKeyRepeat(KEY_LEFT)) way = -1;
  // The last of the goods counts as an edge even in the middle of a row: with 8 goods in 3
  // columns, cell 7 stands in column 1 and still leads on. On an empty shelf both keys do.
  const bool isAtEnd = column == shelf.columns - 1 || form.select_ + 1 >= shelf.goods;
  if (isAtEnd && hasOthers && canvas.CheckKeyRepeat(KEY_RIGHT)) way = 1;
  // With a single shelf way stays 0, and the list itself takes the keys round the ends of a row.
  if (way == 0) {
    form.list_.MoveByKeys(form.select_, shelf.goods);
  } else {
    const int count = static_cast<int>(shelves.size());
    OpenShelf(form, shelves, (form.tab_ + way + count) % count);
  }
  return way;
}

void DrawShelves(SubForm& form, Graphics& g, Shelves shelves, TouchCommand::Hint mark,
                 const DrawGoods& draw) {
  constexpr Rect kBox{9, 45, 204, 112};
  constexpr std::array kChosen{0xFF8C06, 0xFFC419, 0xFFF9C4}, kOther{0x7F93AE, 0xB9C9DC, 0xEDF3FA};
  DrawTabs(form, g, shelves);
  Lib::DrawBox(g, kBox);
  const Shelf& shelf = shelves[form.tab_];
  const auto chosen =
      form.DrawList(g, {kBox.X + 2, kBox.Y + 1, 201, kBox.Height - 3}, shelf.goods, mark,
                    [&](int index, const Rect& cell) {
                      const int width = shelf.columns == 2 ? 97 : 60;
                      // The frame is centred across its cell. Rows are 53 apart and frames 48
                      // high, so 5 units separate one from the next.
                      const Rect frame{cell.X + (cell.Width - width) / 2, cell.Y + 3, width, 48};
                      Lib::DrawBox(g, frame, index == form.select_ ? kChosen : kOther);
                      draw(index, frame);
                    });
  DrawFinger(form, g, chosen, 6);
  form.DrawListBar(g, 214, kBox.Y, kBox.Height, shelf.goods);
}

void DrawStock(Graphics& g, int pieces, const Rect& frame) {
  // The number keeps its right edge and grows to the left, so the sign is moved by the width of
  // the digits.
  const int right = frame.Right() - 3, digits = 7 * Lib::GetNumWidth(pieces);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE_2, pieces, right, frame.Y + 3,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::DrawSeb(g, right - digits - 6, frame.Y + 5, RESCOM_SEB_MUL);
}

}  // namespace brothwick
