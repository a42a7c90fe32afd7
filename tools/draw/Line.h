#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "runtime/math/Rect.h"

namespace brothwick::draw {

// A mistake in a source. The message begins with file, line and column, as editors expect it.
class SourceError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// One line of a source, cut into words. It knows where it stands, so that whoever finds it wrong
// can say so, and hands out its words one after the other.
class Line {
 public:
  Line(std::string file, int number, std::string_view text);

  bool Indented() const { return indented_; }
  const std::string& Text() const { return text_; }

  bool AtEnd() const { return next_ == words_.size(); }
  const std::string& Peek() const;
  std::string Take(std::string_view what);  // the next word, which must be there
  bool TakeIf(std::string_view word);       // takes the next word if it is this one
  int TakeNumber(std::string_view what);
  Point TakePoint(std::string_view what);                // "3,-4"
  Size TakeSize(std::string_view what);                  // "16x16"
  std::pair<int, int> TakeRange(std::string_view what);  // "900>350", or one number for both ends
  void ExpectEnd() const;

  template <class Change>
  void ChangeWords(Change change) {
    for (std::string& word : words_) word = change(word);
  }

  // Blames the word taken last, or the whole line before any is taken.
  [[noreturn]] void Fail(std::string_view mistake) const;

 private:
  int Number(std::string_view text, std::string_view what) const;
  [[noreturn]] void Fail(size_t column, std::string_view mistake) const;

  std::string file_;
  int number_;
  std::string text_;
  bool indented_;
  std::vector<std::string> words_;
  std::vector<size_t> columns_{0};  // of the line itself, then of each word, counted from 1
  size_t next_ = 0;
};

}  // namespace brothwick::draw
