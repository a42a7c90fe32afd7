#pragma once

#include <functional>
#include <optional>

#include "framework/app/SoftLabels.h"
#include "platform/FepPanel.h"

namespace brothwick {

// Asks the player for a name or another short text, again and again until the text is acceptable or
// the player goes back. One object serves one entry.
class MainPanel : public FepPanel {
 public:
  using OnFinishMethod = std::function<void(std::optional<String> text)>;

  // The length counts half-width characters.
  MainPanel(StringView label, StringView defaultText, int maxLength = 14,
            InputMode inputMode = InputMode::Kana, StringView itemName = u"名前");

  // What else is wrong with a text, asked last: what to tell the player, or nothing.
  using Check = String (*)(StringView text);
  void SetCheck(Check check) { check_ = check; }

  // None is "back". A name that the player changed ends in U+0008, so that nobody translates it; a
  // code (any other input mode) comes without, and without spaces around it. The second form
  // returns at once and calls back on the main thread; for it the panel must be held by a Ref.
  std::optional<String> Show();
  void Show(OnFinishMethod onFinish);

  // For other editions: nothing in the program calls these.
  void SetProhibition(StringView characters) { prohibition_ = characters; }  // refused in a text

 private:
  void OnClosed(std::optional<String> text) override;

  std::optional<String> Accept(String text);  // or tells the player why not
  String FindFault(StringView text) const;    // what to tell the player; empty when all is well
  bool IsTooLong(StringView text) const;

  const String originalText_;
  String defaultText_;  // as the panel shows it
  const int maxLength_;
  const bool isName_;
  const String itemName_;
  String prohibition_ = u"/|<>";
  Check check_ = nullptr;

  OnFinishMethod onFinish_;
  SoftLabels softLabels_;  // of the form beneath
};

}  // namespace brothwick
