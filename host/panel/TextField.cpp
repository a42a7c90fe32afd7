/*
 * Keeps an edited line up to date from input events. Receive turns text into UTF-32 and passes it
 * to Insert or Compose, and keys to ReceiveKey. The caret counts whole characters, from 0 to the
 * length. While the selection lasts it spans the whole text and the caret stands at the end.
 */
#include "host/panel/TextField.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "host/panel/Utf32.h"

namespace brothwick::host {

TextField::TextField(const std::string& text, int maxLength)
    : maxLength_(maxLength > 0 ? static_cast<size_t>(maxLength)
                               : std::numeric_limits<size_t>::max()) {
  SetText(text);
}

void TextField::SetText(const std::string& text) {
  text_ = ToUtf32(text);
  composition_.clear();
  caret_ = text_.size();
}

std::string TextField::GetText() const { return ToUtf8(text_); }

void TextField::Receive(const InputEvent& event) {
  switch (event.type) {
    case InputEvent::Type::Text: return Insert(ToUtf32(event.text));
    case InputEvent::Type::Composition: return Compose(ToUtf32(event.text));
    case InputEvent::Type::KeyDown: return ReceiveKey(event.key);
    case InputEvent::Type::PointerDown: isSelected_ = false; return;
    default: return;
  }
}

void TextField::ReceiveKey(int key) {
  if (!composition_.empty()) return;  // the keys belong to the input method
  // The default branch puts the selection back, so an unknown key leaves it alone.
  const bool wasSelected = std::exchange(isSelected_, false);
  switch (key) {
    case Key::Left: caret_ -= caret_ > 0; break;
    case Key::Right: caret_ += caret_ < text_.size(); break;
    case Key::Home: caret_ = 0; break;
    case Key::End: caret_ = text_.size(); break;
    // When selected, the caret is at the end, so 0 to the caret is everything; a caret at 0 erases
    // nothing.
    case Key::Backspace: Erase(wasSelected || caret_ == 0 ? 0 : caret_ - 1, caret_); break;
    case Key::Delete: Erase(wasSelected ? 0 : caret_, std::min(caret_ + 1, text_.size())); break;
    default: isSelected_ = wasSelected;
  }
}

void TextField::Compose(std::u32string text) {
  // An empty composition only clears the old one and leaves the selection alone.
  if (!text.empty()) EraseSelected();
  composition_ = std::move(text);
}

void TextField::Insert(const std::u32string& text) {
  EraseSelected();
  composition_.clear();
  for (const char32_t character : text) {
    // Characters below the space, such as tabs and line breaks, are skipped.
    if (character < U' ' || text_.size() >= maxLength_) continue;
    text_.insert(caret_++, 1, character);
  }
}

void TextField::EraseSelected() {
  if (std::exchange(isSelected_, false)) Erase(0, text_.size());
}

void TextField::Erase(size_t from, size_t to) {
  text_.erase(from, to - from);
  caret_ = from;
}

}  // namespace brothwick::host
