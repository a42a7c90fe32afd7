/*
 * Runs and draws a box with two rows, a number of pieces and a button. Step moves between the
 * rows, changes count_ while the number is chosen and reports a press of the button; the trade
 * itself is left to the caller. Draw shows the same row_ and count_ and ties its touch areas to
 * the window's field given as row, so that field has to stand for row_.
 */
#include "game/screens/market/TradeBox.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/BaseDataExt.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/screens/market/ShopBoxes.h"

namespace brothwick {
namespace {

constexpr Size kBox{142, 115};
constexpr int kRight = 123;  // edge of the numbers
constexpr int kPriceY = 31, kCountY = 61, kButtonY = 91;

void DrawLabel(Graphics& g, StringView label, int y) {
  Lib::DrawFitting(g, Language::LT(label), 19, y, 42, Graphics::kTopLeft, COLOR_FONT_BLACK);
}

}  // namespace

bool TradeBox::Step(const data::BaseDataExt& goods) {
  SubForm::MoveByKeys(row_, kRows, KEY_UP, KEY_DOWN);
  if (row_ == kCount) {
    int others = count_ - 1;
    // At least 1, so that MoveByKeys has a range even when nothing can be traded. It works from 0
    // and count_ from 1: with a most of 5, others runs from 0 to 4 and count_ from 1 to 5.
    const int most = std::max(ShopCart::GetMost(goods, trade_), 1);
    SubForm::MoveByKeys(others, most, KEY_LEFT, KEY_RIGHT);
    count_ = others + 1;
  }
  if (!IsPushKey(KEY_SELECT)) return false;
  // The first press on the number only leads to the button; a press there finds kButton already in
  // row_ and gives true.
  return std::exchange(row_, kButton) == kButton;
}

Rect TradeBox::Draw(SubForm& form, Graphics& g, const data::BaseDataExt& goods,
                    GameView::Value row) const {
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  DrawSelectWindow(g, kBox);
  // The origin as it stands once the window is drawn; it becomes the corner of the place given
  // back.
  const Point corner{g.GetOriginX(), g.GetOriginY()};
  const StringView title = trade_ == Trade::Buy ? u"<0>の購入" : u"<0>の売却";
  Lib::DrawFitting(g, Language::LT(title, goods.GetName()), kBox.Width / 2, 5, kBox.Width - 8,
                   Graphics::kTopCenter, Graphics::WHITE);
  DrawLabel(g, u"価格", kPriceY);
  DrawPrice(g, goods, count_, trade_, kRight, kPriceY + 2);
  DrawCount(form, g, row);
  DrawButton(form, g, row);
  return {corner.X, corner.Y, kBox.Width, kBox.Height};
}

void TradeBox::DrawCount(SubForm& form, Graphics& g, GameView::Value row) const {
  const bool isCounting = row_ == kCount;
  FillCommandArea(form, g, isCounting, {17, kCountY - 2, 108, 15},
                  TouchCommand::Enter(GameView::Join(row, kCount)), Finger::Hidden);
  DrawLabel(g, u"個数", kCountY);
  if (isCounting) form.DrawLRArrow(g, 11, kCountY + 5, 120);
  // Ends at 114, so that the mark for pieces, drawn in Japanese alone, can follow at 115.
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, count_, 114, kCountY + 2,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  if (!Language::Japanese()) return;
  Lib::DrawSeb(g, 115, kCountY + 2, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_PIECES);
}

void TradeBox::DrawButton(SubForm& form, Graphics& g, GameView::Value row) const {
  constexpr Rect kArea{12, kButtonY - 3, 118, 20};
  Lib::Fill(g, 0xCEE9FF, {16, kButtonY - 6, 110, 28});
  DrawSelectBox(form, g, Language::LT(trade_ == Trade::Buy ? u"買う" : u"売る"), kArea,
                row_ == kButton ? ButtonState::Chosen : ButtonState::Ready,
                TouchCommand::Drug(GameView::Join(row, kButton), TouchCommand::Hint::Hidden));
}

}  // namespace brothwick
