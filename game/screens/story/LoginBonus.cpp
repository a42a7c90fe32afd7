/*
 * Shows a daily bonus as a band that opens, a title that slides in and a number that counts up,
 * then waits for the player. ProLoginBonus advances processStep_, and DrawLoginBonus derives the
 * picture from that step and the frames since it began. The number of medals comes from the caller
 * and is merely displayed: nothing here adds it to what the player owns. The count of days is read
 * from the Player at each drawing.
 */
#include "game/screens/story/LoginBonus.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/player/Player.h"
#include "game/sound/SoundRequests.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

// In the order of play: ProLoginBonus reaches the next step by adding 1, and the drawing compares
// steps with "less than" and "at least".
enum Step : int { kBandOpens, kTitleArrives, kMedalsCount, kWaits };
constexpr int kStepFrames = 11, kMove = 10;
constexpr Size kScene{240, 60};  // in the middle of the band

struct BonusWork : ScreenWork {
  int medals = 0;
};

void ProLoginBonus(SubForm& form) {
  // loopCounter_ runs on across the steps, whereas stepFrame_ starts again with each, so the sound
  // is heard once.
  if (form.loopCounter_ == 1) PlaySe(RESSND_SE_PINGPONG);
  if (form.processStep_ == kWaits) {
    if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.Pop();
  } else if (form.stepFrame_ == kStepFrames) {
    form.GoTo(form.processStep_ + 1);
  }
}

void DrawBand(Graphics& g, int width, int height) {
  constexpr int kEdge = 0xD69829;
  // Centred on the scene even when larger: a width of 320 gives X = (240 - 320) / 2 = -40, and the
  // band sticks out equally on both sides.
  const Rect band{(kScene.Width - width) / 2, (kScene.Height - height) / 2, width, height};
  Lib::FillGradationRectV(g, band, 0xF7DA72, 0xFFFDC9, 1);
  Lib::Fill(g, kEdge, {band.X, band.Y, width, 1});
  Lib::Fill(g, kEdge, {band.X, band.Bottom() - 1, width, 1});
}

void DrawTitle(Graphics& g, int x) {
  constexpr Rect kBox{0, 8, 118, 19};
  const String days =
      Language::LT(u"<0> 日連続!!", JString::ValueOf(Player::GetInstance().GetLoginDays()));
  const int middle = x + kBox.Width / 2;
  DrawCategoryBox(g, {x, kBox.Y, kBox.Width, kBox.Height});
  g.DrawString(u"毎日起動 ボーナス", middle, kBox.Y + 4, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  g.DrawString(days, middle, 36, Graphics::ANCHOR_CENTER, COLOR_FONT_BLUE);
}

void DrawMedals(Graphics& g, int medals) {
  constexpr Rect kBox{142, 8, 84, 30};
  Lib::DrawBox(g, kBox);
  Lib::DrawSeb(g, kBox.X + 8, kBox.Y + 7, RESCOM_SEB_RESEARCH_POINT_ICON, Lib::TOKEN_MEDAL);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_LARGE, medals, kBox.Right() - 8, kBox.Y + 7,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void DrawLoginBonus(SubForm& form, Graphics& g) {
  const int medals = form.GetWork<BonusWork>().medals;
  const int step = form.processStep_;
  // A move takes 10 frames and a step 11, so a value has arrived before the next step draws it as
  // fixed.
  const auto move = [&](int from, int to, int edging) {
    return Graph::Easing(from, to, kMove, form.stepFrame_, edging);
  };
  const Point corner = Lib::GetWindowOrigin(kScene, form.GetWindowAdd());
  g.SetOrigin(corner.X, corner.Y);
  const int width = GameView::GetInstance().GetGameWidth();
  if (step == kBandOpens) return DrawBand(g, move(1, width, 80), move(1, kScene.Height, 80));
  DrawBand(g, width, kScene.Height);
  DrawTitle(g, step == kTitleArrives ? move(kScene.Width, 13, 100) : 13);
  // Counts up from 0 during its own step and shows the full number afterwards.
  if (step >= kMedalsCount) DrawMedals(g, step == kMedalsCount ? move(0, medals, 100) : medals);
  if (step < kWaits) return;
  g.DrawString(u"反映済み", 184, 42, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  Lib::DrawSeb(g, 218, 46, RESCOM_SEB_PUSH_BLINK, form.loopCounter_);
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

const ScreenOps kLoginBonus{.type = TYPE_LOGIN_BONUS,
                            .rightKey = SOFT_MODORU,
                            .pro = ProLoginBonus,
                            .draw = DrawLoginBonus};

}  // namespace

Ref<SubForm> MakeLoginBonus(int medals) {
  Ref<SubForm> form = MakeRef<SubForm>(kLoginBonus);
  form->GetWork<BonusWork>().medals = medals;
  return form;
}

}  // namespace brothwick
