#pragma once

#include "game/forms/MyFormBase.h"

namespace brothwick {

// Asks the player for a line of text, and closes with the panel in which he writes it. Whoever
// opened it keeps it and reads what came of it.
class KeyboardForm : public MyFormBase {
 public:
  // The number is the opener's own: it tells him which of his questions this is.
  static Ref<KeyboardForm> MakeKeyboardForm(int inputID, StringView title, StringView text,
                                            int maxLength);

  int GetInputID() const { return inputID_; }
  const String& GetText() const { return text_; }  // as it was if the player went back
  bool IsChange() const { return isChange_; }      // the player has confirmed a text

  bool Update() override;
  bool CheckMainWindow() override { return false; }

 private:
  KeyboardForm(int inputID, StringView title, StringView text, int maxLength)
      : MyFormBase(FORMID_KEYBOARD),
        inputID_(inputID),
        title_(title),
        text_(text),
        maxLength_(maxLength) {}

  const int inputID_;
  const String title_;
  String text_;
  const int maxLength_;
  bool isChange_ = false;
};

}  // namespace brothwick
