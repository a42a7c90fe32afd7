#include "game/shell/FormManager.h"

#include "game/shell/MyFormBase.h"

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
