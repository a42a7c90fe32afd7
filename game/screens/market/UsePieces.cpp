/*
 * Holds the steps shared by windows that use up an item. A window asks ChoosePieces until it gives
 * true, uses the pieces itself and then calls ShowEffect with kEffect or kNoEffect; from there
 * WatchEffect leads back to the choice or closes the window. The number and the length of the show
 * lie in PiecesWork, so the form's work has to be one.
 */
#include "game/screens/market/UsePieces.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

constexpr int kMiddle = 116, kButtonY = 191;

void DrawChoice(SubForm& form, Graphics& g, const PiecesWork& work) {
  // The tab parts the two values that fill <0> and <1>.
  const String use = work.item->name_ + u'\t' + JString::ValueOf(work.pieces);
  DrawSelectBox(form, g, Language::LT(u"<0> <1>個使用", use), kMiddle, kButtonY);
  if (work.item->GetNum() > 1) form.DrawLRArrow(g, 13, kButtonY + 9, 206);
}

void DrawOutcome(SubForm& form, Graphics& g, int length) {
  if (form.processStep_ == PiecesWork::kNoEffect) {
    // The text rises from 20 below its place, and the clip hides what is still under the edge. The
    // frame is held at length, since stepFrame_ may run past it.
    const int rise = Graph::Easing(20, 0, length, std::min(form.stepFrame_, length), 100);
    g.PushClipRect(0, kButtonY, 2 * kMiddle, 20);
    Lib::DrawFitting(g, u"効果がなかった…", kMiddle, kButtonY + 4 + rise, 200, Graphics::kTopCenter,
                     COLOR_FONT_BLACK);
    g.PopClip();
  }
  if (form.stepFrame_ >= length) {
    Lib::DrawSeb(g, 214, 197, RESCOM_SEB_PUSH_BLINK, form.loopCounter_ / 8);
  }
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

}  // namespace

bool ChoosePieces(SubForm& form) {
  PiecesWork& work = form.GetWork<PiecesWork>();
  const int stock = work.item->GetNum();
  int more = work.pieces - 1;
  SubForm::MoveByKeys(more, stock, KEY_LEFT, KEY_RIGHT);
  work.pieces = more + 1;
  if (stock == 0 || IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
    return false;
  }
  return IsPushKey(KEY_SELECT);
}

void ShowEffect(SubForm& form, PiecesWork::Step step, int length) {
  form.GetWork<PiecesWork>().showLength = length;
  form.SetSoftLabel(SOFT_NONE, SOFT_NONE);
  form.GoTo(step);
}

// A first key leads to its end, a second one goes on.
void WatchEffect(SubForm& form) {
  if (!IsPushKey(KEY_SELECT | KEY_SOFT2)) return;
  PiecesWork& work = form.GetWork<PiecesWork>();
  if (form.stepFrame_ < work.showLength) {
    // Jumps to the end of the show, so the next press takes one of the branches below.
    form.stepFrame_ = work.showLength;
  } else if (form.processStep_ == PiecesWork::kEffect && work.item->GetNum() > 0) {
    // Starts at 1 again, for the old number may exceed what is left.
    work.pieces = 1;
    form.GoTo(PiecesWork::kChoose);
  } else {
    form.Pop();
  }
}

void DrawPieces(SubForm& form, Graphics& g) {
  const PiecesWork& work = form.GetWork<PiecesWork>();
  if (form.processStep_ == PiecesWork::kChoose) return DrawChoice(form, g, work);
  DrawOutcome(form, g, work.showLength);
}

}  // namespace brothwick
