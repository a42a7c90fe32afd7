/*
 * Runs one window by passing its start, its frames and its drawing to the callbacks of its
 * ScreenOps, any of which may be null. Update draws the stack before it runs the window's logic,
 * so the screen shows the state that the frame before left behind.
 */
#include "game/screens/SubForm.h"

#include "framework/app/FormManagerBase.h"
#include "framework/io/ResourceManager.h"
#include "game/drawing/ResourcePacks.h"
#include "game/main/GameForm.h"
#include "game/surface/GameView.h"

namespace brothwick {

bool SubForm::Init() {
  if (screen_.init) screen_.init(*this);
  SetSoftLabel(screen_.leftKey, screen_.rightKey);
  return MyFormBase::Init();
}

void SubForm::SetEvent(EventScene scene) { resEvent_ = ResourcePacks::LoadEvent(scene); }

const ResourceManager& SubForm::GetEvent() const { return *resEvent_; }

bool SubForm::Update() {
  GetFormManager()->DrawAllForms();
  // A wait of 3 skips two frames and runs on the third; a wait of 1 skips none.
  if (wait_ > 0 && --wait_ > 0) return true;
  loopCounter_ = (loopCounter_ + 1) % INT_MAX;
  if (screen_.pro) screen_.pro(*this);
  return true;
}

void SubForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  constexpr int kBottomBar = 21;  // of the map: windows stand between the two bars
  const bool isOverMap = GetFormManager()->GetDownForm()->GetId() == FORMID_GAME;
  windowAdd_.Y = isOverMap ? (GameForm::VIEW_Y - kBottomBar) / 2 : 0;
  if (!IsHidden() && screen_.draw) screen_.draw(*this, g);
}

// A window waits for its first frame, and gives way to any other but a menu.
bool SubForm::IsHidden() const {
  if (loopCounter_ == 0 || wait_ > 0) return true;
  const FormManagerBase& forms = *GetFormManager();
  // Goes down from the top form until it meets this one, so this form has to be in the manager's
  // list: nothing else ends the loop.
  for (int i = forms.GetFormsNum() - 1; forms.GetForm(i).get() != this; i--) {
    const auto* const above = dynamic_cast<const SubForm*>(forms.GetForm(i).get());
    if (!above || !above->IsMenu()) return true;
  }
  return false;
}

int SubForm::GetTouchValue(int type, int index) {
  return type == GameView::VALUE_SELECT ? select_ : MyFormBase::GetTouchValue(type, index);
}

void SubForm::SetTouchValue(int type, int value) {
  if (type == GameView::VALUE_SELECT) {
    select_ = value;
  } else {
    MyFormBase::SetTouchValue(type, value);
  }
}

}  // namespace brothwick
