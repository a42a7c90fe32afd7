/*
 * Redraws the other forms and asks isOver_ in each Update; the form pops itself before OnOver, so
 * that a form pushed there stays on the stack.
 */
#include "game/forms/ConnectForm.h"

#include "framework/app/FormManagerBase.h"
#include "game/forms/Boxes.h"

namespace brothwick {

bool ConnectForm::Init() {
  SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  return MyFormBase::Init();
}

bool ConnectForm::Update() {
  GetFormManager()->DrawAllForms();
  if (isOver_()) {
    Pop();
    OnOver();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    Pop(-1);
  }
  return true;
}

void ConnectForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  DrawConnect(g, u"通信中", GetFrame());
}

}  // namespace brothwick
