/*
 * Gives the screens a common start, frame and end. Init forgets the last result, Draw counts
 * frames and resets clip and origin, and Pop stores the result before it closes the form. A
 * question pushed here is kept in dialog_ until TakeAnswer reads its result.
 */
#include "game/forms/MyFormBase.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "game/forms/MessageBox.h"
#include "runtime/config/Config.h"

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

bool MyFormBase::MoveByKeys(int& choice, int count, int backKey, int nextKey, Ends ends) {
  const Canvas& canvas = Canvas::GetInstance();
  const int step = canvas.CheckKeyRepeat(nextKey) - canvas.CheckKeyRepeat(backKey);
  const int next = choice + step;
  // Round leads from 0 back to 2 among three, as (-1 + 3) % 3; an empty list gives 0. With Stop
  // the choice stays at the end, yet the key still counts as pressed.
  if (ends == Ends::Round || (next >= 0 && next < count)) {
    choice = count > 0 ? (next + count) % count : 0;
  }
  return step != 0;
}

bool MyFormBase::IsConfirmed() { return IsPushKey(KEY_SELECT | kReadOnKey) || IsHurrying(); }

bool MyFormBase::IsHurrying() {
  return Config::DEBUG_CMD && Canvas::GetInstance().CheckKeyState(KEY_6);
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
  // Letting go of the dialog makes a second call return nothing. Ask only after it has closed, as
  // an open one still holds -1.
  const Ref<MyFormBase> dialog = std::exchange(dialog_, nullptr);
  return dialog ? std::optional(dialog->GetResult()) : std::nullopt;
}

}  // namespace brothwick
