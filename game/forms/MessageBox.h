#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The buttons of a question, and their numbers.
inline constexpr StringView BUTTONSTR_HAI_IIE = u"はい\tいいえ";
enum YesNo : int { kYes, kNo };

// A message above a row of buttons, given with tabs between them; without any there is an "OK". The
// result is the number of the one that was chosen, or -1 when the player went back.
Ref<SubForm> MakeDialog(StringView text, StringView buttons = u"", int defaultSelect = 0);

// For windows that begin as a message: its look, without buttons while there are none.
struct MessageWork : ScreenWork {
  String text;
  Vector<String> buttons;
};
void DrawDialog(SubForm& form, Graphics& g);

}  // namespace brothwick
