#pragma once

#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

// A message or question in a window of the system's own, which waits for the player's answer. Works
// on any thread, before the first frame and after a failed one.
class Dialog {
 public:
  enum Type { DIALOG_INFO, DIALOG_WARNING, DIALOG_ERROR, DIALOG_YESNO, DIALOG_YESNOCANCEL };
  enum Button { BUTTON_OK = 1, BUTTON_CANCEL = 2, BUTTON_YES = 4, BUTTON_NO = 8 };

  Dialog(Type type, StringView title);

  // Translated; "<br>" starts a new line. What follows a tab character is a link, opened when the
  // player agrees.
  void SetText(StringView text);
  // What has gone wrong, in words that may come from outside: they are shown as they are.
  void SetPlainText(StringView text);

  Button Show();

 private:
  Type type_;
  String title_;
  String text_;
  std::optional<String> url_;
};

}  // namespace brothwick
