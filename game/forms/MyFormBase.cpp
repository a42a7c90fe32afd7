#include "game/forms/MyFormBase.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "game/forms/MessageBox.h"
#include "game/records/AppData.h"
#include "game/sound/SoundRequests.h"
#include "game/surface/GameView.h"

namespace brothwick {

bool MyFormBase::Init() {
  result_ = -1;
  Canvas::GetInstance().DecideKeyState();
  return true;
}

void MyFormBase::Draw(Graphics& g) {
  draw_ = (draw_ + 1) % INT_MAX;
  g.ClearClip();
  g.SetOrigin(0, 0);
}

bool MyFormBase::Active() const {
  return GetFormManager() && GetFormManager()->GetTopForm().get() == this;
}

void MyFormBase::SetSoftLabel(SoftLabel left, SoftLabel right) {
  FormBase::SetSoftLabel(TextOf(left), TextOf(right));
}

bool MyFormBase::MoveByKeys(int& choice, int count, int backKey, int nextKey) {
  const Canvas& canvas = Canvas::GetInstance();
  const int step = canvas.CheckKeyRepeat(nextKey) - canvas.CheckKeyRepeat(backKey);
  choice = count > 0 ? (choice + step + count) % count : 0;
  return step != 0;
}

int MyFormBase::GetTouchValue(int type, int /*index*/) {
  const AppData& game = AppData::GetInstance();
  switch (type) {
    case GameView::VALUE_QUALITY: return game.settings_.quality == QUALITY_LOW ? 1 : 0;
    case GameView::VALUE_GAMESPEED: return game.settings_.speed;
    case GameView::VALUE_BGM_VOLUME: return game.GetVolumes().music;
    case GameView::VALUE_SE_VOLUME: return game.GetVolumes().effects;
    default: return 0;
  }
}

void MyFormBase::SetTouchValue(int type, int value) {
  AppData& game = AppData::GetInstance();
  SoundRequests::Volumes volumes = game.GetVolumes();
  switch (type) {
    case GameView::VALUE_QUALITY:
      game.settings_.quality = value == 0 ? QUALITY_FULL : QUALITY_LOW;
      break;
    case GameView::VALUE_GAMESPEED: game.settings_.speed = value; break;
    case GameView::VALUE_BGM_VOLUME:
      volumes.music = value;
      game.SetVolumes(volumes);
      break;
    case GameView::VALUE_SE_VOLUME:
      if (std::exchange(volumes.effects, value) == value) return;
      game.SetVolumes(volumes);
      SoundRequests::GetInstance().PlaySe(RESSND_SE_01);  // so loud it will be
      break;
  }
}

void MyFormBase::Pop(int result) {
  result_ = result;
  FormBase::Pop();
}

void MyFormBase::Push(StringView message) { Push(MakeDialog(message)); }

void MyFormBase::Push(StringView question, StringView buttons, int defaultSelect) {
  dialog_ = MakeDialog(question, buttons, defaultSelect);
  Push(dialog_);
}

std::optional<int> MyFormBase::TakeAnswer() {
  const Ref<MyFormBase> dialog = std::exchange(dialog_, nullptr);
  return dialog ? std::optional(dialog->GetResult()) : std::nullopt;
}

}  // namespace brothwick
