/*
 * Draws the bar at the lower edge of the game and runs a caller's content on top of it. Draw sets
 * origin, touch area and scale before the content runs, so content is written in layout units and
 * need not know about the shrinking. The guide is one such content: price and fame fill up from
 * the left, and the text takes the room that remains.
 */
#include "game/forms/BottomBar.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Balloon.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

// Behind a price that nobody takes. Returns where it ends.
int DrawKept(Graphics& g, int x) {
  constexpr int kWidth = 50;
  const String text = Language::LT(u"あればOK");
  Lib::DrawFitting(g, text, x, 6, kWidth, Graphics::kTopLeft, COLOR_FONT_BLACK);
  // The text was fitted into kWidth, so a longer one ends there and not at its natural width.
  return x + std::min(g.StringWidth(text), kWidth);
}

}  // namespace

// In layout units, before scaling: with 200 units of room this is still 240, and the scale of 200
// / 240 brings it back to 200.
int BottomBar::GetWidth() {
  return std::max(GameView::GetInstance().GetBottomWidth(), GameView::kWidth);
}

int BottomBar::FromRight(int x) { return x + GetWidth() - GameView::kWidth; }

// Between the soft keys there may be less room: then the whole bar is smaller.
void BottomBar::Draw(Graphics& g, const Look& look, const std::function<void()>& content) {
  const GameView& view = GameView::GetInstance();
  const int width = view.GetBottomWidth();
  const float scale = std::min(static_cast<float>(width) / GameView::kWidth, 1.0f);
  // Scaled here because origin and touch area are set before the matrix: 22 at 200 / 240 becomes
  // 18.
  const int height = static_cast<int>(static_cast<float>(look.height - look.slide) * scale);
  const Graphics::SavedState state(g);
  g.PushOrigin(view.GetSideSoftWidth(), view.GetGameHeight() - height);
  // A tap on it doesn't mean what lies behind.
  GameView::AddTouch(g, GameView::ID_CHOICE, Rect{0, 0, width, height});
  int x = 0, y = 0;
  g.PushMatrix(Matrix::Scale(scale, scale));
  g.BeginLocalCoordination(x, y);
  Lib::DrawWide(g, 0, 0, look.seb, GetWidth());
  content();
  g.EndLocalCoordination();
}

void BottomBar::DrawGuide(Graphics& g, const Guide& guide) {
  constexpr int kFame = 76, kGap = 4;
  Draw(g, {RESGAME_SEB_BTMBAR}, [&] {
    int left = 10;
    if (guide.price > 0) {
      const bool isTooMuch = Player::GetInstance().GetMoney() < guide.price;
      if (isTooMuch) data::Balloon::DrawFukidashi(g, data::ID_HUSOKU, 32, 3);
      Lib::DrawSeb(g, left, 5, RESCOM_SEB_ROLL_MONEY);
      left += 18;
      Lib::DrawCommaNum(g, guide.price, left, 6, Graphics::ANCHOR_LEFT, {.isTooMuch = isTooMuch});
      left += Lib::GetCommaNumWidth(guide.price);
      if (guide.isKept) left = DrawKept(g, left + kGap);
    }
    if (guide.popular > 0) {
      // Fame starts at 76 unless a long price reaches further; then it follows that by the gap.
      left = std::max(left + kGap, kFame);
      Lib::DrawSeb(g, left, 2, RESWINDOW_SEB_RIVAL_INFO_SET);
      left += 18;
      Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, guide.popular, left, 7);
      left += 7 * Lib::GetNumWidth(guide.popular);
    }
    const int right = FromRight(232);
    // Without price and fame the text has 232 - 10 - 4 = 218 units in the narrowest layout.
    Lib::DrawFitting(g, guide.text, right, 6, right - left - kGap, Graphics::ANCHOR_RIGHT,
                     COLOR_FONT_BLACK);
  });
}

}  // namespace brothwick
