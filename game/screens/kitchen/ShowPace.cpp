#include "game/screens/kitchen/ShowPace.h"

#include "framework/app/Canvas.h"
#include "game/drawing/LibFpsBoost.h"
#include "game/drawing/LibSprites.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

int& GetSetting() { return AppData::GetInstance().settings_.showSteps; }

}  // namespace

void ShowPace::Start() { Lib::InitFpsBoost(); }

bool ShowPace::IsDoubled() { return GetSetting() == 0; }

void ShowPace::CheckKey() {
  if (Canvas::GetInstance().CheckKeyPulse(KEY_2)) GetSetting() = IsDoubled() ? 1 : 0;
}

void ShowPace::DrawButton(SubForm& form, Graphics& g, int x, int y) {
  form.AddTouchShortcut(g, IsDoubled() ? Lib::SHORTCUT_SKIP_ON : Lib::SHORTCUT_SKIP_OFF, x, y,
                        KEYID_2);
}

int ShowPace::CountSteps() {
  Lib::CheckFpsBoost();
  return Lib::GetFpsSkipNum() * (IsDoubled() ? 2 : 1);
}

}  // namespace brothwick
