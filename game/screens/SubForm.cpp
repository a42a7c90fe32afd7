#include "game/screens/SubForm.h"

#include "framework/app/FormManagerBase.h"
#include "game/main/GameView.h"

namespace brothwick {

bool SubForm::Init() {
  if (screen_.init) screen_.init(*this);
  SetSoftLabel(screen_.leftKey, screen_.rightKey);
  return MyFormBase::Init();
}

bool SubForm::Update() {
  update_++;
  GetFormManager()->DrawAllForms();
  if (screen_.pro) screen_.pro(*this);
  return true;
}

void SubForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  if (update_ > 0 && Active() && screen_.draw) screen_.draw(*this, g);
}

int SubForm::GetTouchValue(int type, int /*index*/) {
  return type == GameView::VALUE_SELECT ? select_ : 0;
}

void SubForm::SetTouchValue(int type, int value) {
  if (type == GameView::VALUE_SELECT) select_ = value;
}

}  // namespace brothwick
