/*
 * Keeps the one text panel that is open and passes its result to OnClosed. Start shares the object
 * through current, so it must already be owned by a shared pointer.
 */
#include "platform/FepPanel.h"

#include <utility>

#include "host/Host.h"

namespace brothwick {
namespace {

std::shared_ptr<FepPanel> current;

bool IsHalfWidth(char16_t c) {
  return (c >= u' ' && c <= u'~') || (c >= u'\uFF61' && c <= u'\uFF9F');
}

}  // namespace

Ptr<FepPanel> FepPanel::Current() { return current; }

void FepPanel::Start() {
  current = shared_from_this();
  host::Host::Get().GetPlugin().ShowTextPanel(panel_);
}

bool FepPanel::Update() {
  host::NativePlugin& plugin = host::Host::Get().GetPlugin();
  if (plugin.IsTextPanelOpen()) return false;
  // Cleared before OnClosed, so that a handler may start another panel; self keeps this one alive
  // until the end.
  const auto self = std::exchange(current, nullptr);
  const std::optional<std::string> text = plugin.TakeText();
  OnClosed(text ? std::optional(FromUtf8(*text)) : std::nullopt);
  return true;
}

int FepPanel::GetStringLength(StringView text) {
  int length = 0;
  // "Aあ" gives 1 + 2 = 3.
  for (const char16_t c : text) length += IsHalfWidth(c) ? 1 : 2;
  return length;
}

}  // namespace brothwick
