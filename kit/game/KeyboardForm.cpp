#include "kit/game/KeyboardForm.h"

#include "framework/app/MainPanel.h"

namespace brothwick {

Ref<KeyboardForm> KeyboardForm::MakeKeyboardForm(int inputID, StringView title, StringView text,
                                                 int maxLength) {
  return Ref<KeyboardForm>(new KeyboardForm(inputID, title, text, maxLength));
}

bool KeyboardForm::Update() {
  if (const std::optional<String> written = MainPanel(title_, text_, maxLength_).Show()) {
    text_ = *written;
    isChange_ = true;
  }
  Pop();
  return true;
}

}  // namespace brothwick
