#pragma once

#include <memory>
#include <optional>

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

  // The panel that waits for the player, or none.
  static Ptr<FepPanel> Current();
  // The form manager asks once a frame: true when the panel has closed just now.
  bool Update();

  // Half-width characters count 1, all others 2.
  static int GetStringLength(StringView text);

 protected:
  void Start();  // opens the panel and returns

  // The panel has closed. None is the second button, "back".
  virtual void OnClosed(std::optional<String> text) = 0;

  host::TextPanel panel_;
};

}  // namespace brothwick
