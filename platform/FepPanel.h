#pragma once

#include <memory>

#include "host/NativePlugin.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"

namespace brothwick {

enum class InputMode { Number = 0, Alpha = 1, Kana = 2 };

// The system's own panel for a line of text: a prompt, a text field and two buttons. While one is
// open no form is updated.
class FepPanel : public std::enable_shared_from_this<FepPanel> {
 public:
  virtual ~FepPanel() = default;

  // The panel that waits for the player, or none. The form manager polls it once a frame: true when
  // it has closed in this call.
  static Ptr<FepPanel> Current();
  bool Update();

  // Half-width characters count 1, all others 2.
  static int GetStringLength(StringView text);

 protected:
  void Start();  // opens the panel; Update brings the answer
  void Show();   // opens it and waits for the answer

  // The panel has closed with this text, by the first button (confirmed) or the second.
  virtual void OnClosed(bool confirmed, String text) = 0;

  host::TextPanel panel_;
};

}  // namespace brothwick
