/*
 * Gives forms a result of -1 until Pop stores another, a frame counter, and a drawing area without
 * clip or shifted origin.
 */
#include "game/shell/MyFormBase.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"

namespace brothwick {

bool MyFormBase::Init() {
  result_ = -1;
  Canvas::GetInstance().DecideKeyState();
  return true;
}

void MyFormBase::Draw(Graphics& g) {
  // After INT_MAX - 1 comes 0, so the addition cannot overflow.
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

void MyFormBase::Pop(int result) {
  result_ = result;
  FormBase::Pop();
}

}  // namespace brothwick
