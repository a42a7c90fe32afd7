#pragma once

#include <string>

#include "host/base/InputEvent.h"

namespace brothwick::host {

// A line of text that the player edits, with a caret and whatever the input method is composing.
// The text that it begins with is selected: typing replaces it, other keys and clicks keep it.
class TextField {
 public:
  explicit TextField(const std::string& text, int maxLength = 0);  // 0 is any length

  void Receive(const InputEvent& event);
  void SetText(const std::string& text);
  std::string GetText() const;
  bool IsSelected() const { return isSelected_; }

  // For drawing: the text up to the caret, what is being composed there, and the rest.
  std::u32string_view BeforeCaret() const { return std::u32string_view(text_).substr(0, caret_); }
  std::u32string_view Composition() const { return composition_; }
  std::u32string_view AfterCaret() const { return std::u32string_view(text_).substr(caret_); }

 private:
  void ReceiveKey(int key);
  void Compose(std::u32string text);
  void Insert(const std::u32string& text);
  void EraseSelected();
  void Erase(size_t from, size_t to);

  std::u32string text_;
  std::u32string composition_;
  size_t caret_ = 0;
  bool isSelected_ = true;
  size_t maxLength_;
};

}  // namespace brothwick::host
