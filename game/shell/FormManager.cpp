#include "game/shell/FormManager.h"

#include "framework/app/Canvas.h"
#include "game/screens/SubForm.h"

namespace brothwick {
namespace {

template <class IsMeant>
void CloseSubForms(IsMeant isMeant) {
  FormManagerBase& forms = *FormManagerBase::GetInstance();
  for (int i = forms.GetFormsNum() - 1; i >= 0; i--) {
    const Ref<FormBase> form = forms.GetForm(i);
    if (form->GetId() == FORMID_SUB && isMeant(*form)) forms.Pop(form);
  }
}

}  // namespace

// What the player presses while one screen, or one step of it, follows another was meant for the
// first one.
void FormManager::PreUpdate() {
  constexpr int kDeafUpdates = 2;
  FormManagerBase::PreUpdate();
  const auto* const screen = dynamic_cast<const SubForm*>(GetTopForm().get());
  if (!screen) return;
  const std::pair<int, int> step{screen->GetType(), screen->processStep_};
  if (std::exchange(screenStep_, step) != step) deafUpdates_ = kDeafUpdates;
  if (deafUpdates_ > 0) {
    deafUpdates_--;
    Canvas::GetInstance().ClearKeyBuffer();
  }
}

void FormManager::RemoveAllMenuForms() {
  CloseSubForms([](const FormBase& form) {
    const auto* screen = dynamic_cast<const MyFormBase*>(&form);
    return screen && screen->IsMenu();
  });
}

void FormManager::RemoveAllSubForms() {
  CloseSubForms([](const FormBase&) { return true; });
}

}  // namespace brothwick
