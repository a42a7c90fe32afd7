/*
 * Handles the key that closes a report, and draws its glitter and the sign to go on.
 */
#include "game/screens/goods/ReportWindow.h"

#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/records/AppData.h"

namespace brothwick {

// A press at frame 20 jumps to frame 50 and returns false; the next one returns true.
bool ReportWindow::IsRead(SubForm& form) {
  if (!IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) return false;
  if (form.stepFrame_ >= kEnd) return true;
  form.stepFrame_ = kEnd;
  return false;
}

void ReportWindow::DrawGlitter(Graphics& g, Point middle, int time) {
  // Times before the start or after the end draw nothing, so callers may pass a delayed time that
  // is still negative.
  if (time < 0 || time >= Lib::GetSeb(RESEFFECT_SEB_GET_EFFECT).GetMaxFrame()) return;
  Lib::DrawSeb(g, middle.X, middle.Y, RESEFFECT_SEB_GET_EFFECT, time);
}

void ReportWindow::DrawEnd(Graphics& g, int time) {
  if (time >= kEnd) Lib::DrawSeb(g, 194, 96, RESCOM_SEB_PUSH_BLINK, time);
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

}  // namespace brothwick
