#include "host/panel/TextField.h"

#include <algorithm>
#include <limits>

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
  if (event.type == InputEvent::Type::Text) return Insert(ToUtf32(event.text));
  if (event.type == InputEvent::Type::Composition) {
    composition_ = ToUtf32(event.text);
    return;
  }
  // While a word is being composed, the keys belong to the input method.
  if (event.type != InputEvent::Type::KeyDown || !composition_.empty()) return;
  switch (event.key) {
    case Key::Left: caret_ -= caret_ > 0; break;
    case Key::Right: caret_ += caret_ < text_.size(); break;
    case Key::Home: caret_ = 0; break;
    case Key::End: caret_ = text_.size(); break;
    case Key::Backspace: Erase(caret_ > 0 ? caret_ - 1 : 0, caret_); break;
    case Key::Delete: Erase(caret_, std::min(caret_ + 1, text_.size())); break;
  }
}

void TextField::Insert(const std::u32string& text) {
  composition_.clear();
  for (const char32_t character : text) {
    if (character < U' ' || text_.size() >= maxLength_) continue;
    text_.insert(caret_++, 1, character);
  }
}

void TextField::Erase(size_t from, size_t to) {
  text_.erase(from, to - from);
  caret_ = from;
}

}  // namespace brothwick::host
