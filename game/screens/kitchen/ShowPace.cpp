/*
 * Counts the steps that a show runs in a frame, from the frame rate, the player's setting and a
 * hurrying tap.
 */
#include "game/screens/kitchen/ShowPace.h"

#include "game/drawing/LibFpsBoost.h"
#include "game/drawing/LibSprites.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

int& GetSetting() { return AppData::GetInstance().settings_.showSteps; }

}  // namespace

// The count starts anew when a choice gives way to a show, so a tap hurries it from its seventh
// frame on.
void ShowPace::Hurry::Listen() {
  if (!std::exchange(isShow_, true)) frames_ = 0;
  frames_++;
  isHurried_ |= IsPushKey(KEY_SELECT) && frames_ >= kDoubleTap;
}

bool ShowPace::Hurry::IsChosen() {
  if (std::exchange(isShow_, false)) frames_ = 0;
  isHurried_ = false;
  frames_++;
  if (!IsPushKey(KEY_SELECT)) return false;
  const bool isChosen = frames_ >= kDoubleTap;
  // A tap that came too early starts the wait again, so tapping on and on chooses nothing.
  Touch();
  return isChosen;
}

void ShowPace::Hurry::Touch() {
  if (frames_ < kDoubleTap) frames_ = 0;
}

void ShowPace::Start() { Lib::InitFpsBoost(); }

// The setting holds 0 for double speed and 1 for normal.
bool ShowPace::IsDoubled() { return GetSetting() == 0; }

void ShowPace::CheckKey() {
  if (IsPushKey(KEY_2)) GetSetting() = IsDoubled() ? 1 : 0;
}

void ShowPace::DrawButton(SubForm& form, Graphics& g, int x, int y) {
  form.AddTouchShortcut(g, IsDoubled() ? Lib::SHORTCUT_SKIP_ON : Lib::SHORTCUT_SKIP_OFF, x, y,
                        KEYID_2);
}

// A skip number of 2 gives 2 steps, or 4 when doubled.
int ShowPace::CountSteps() {
  Lib::CheckFpsBoost();
  return Lib::GetFpsSkipNum() * (IsDoubled() ? 2 : 1);
}

}  // namespace brothwick
