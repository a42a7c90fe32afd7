/*
 * Cuts a source line into words and hands them out in order, turning them into numbers, points,
 * sizes or ranges on the way. The count of words taken, next_, also steers the blame: columns_ has
 * one entry more than words_, so columns_[next_] belongs to the word taken last. A copy of a line
 * reads on by itself.
 */
#include "tools/draw/Line.h"

#include <charconv>
#include <sstream>

namespace brothwick::draw {

Line::Line(std::string file, int number, std::string_view text)
    : file_(std::move(file)), number_(number), text_(text.substr(0, text.find(';'))) {
  indented_ = text_.starts_with(' ');
  std::istringstream words(text_);
  for (std::string word; words >> word;) {
    words_.push_back(word);
    // After the last word the stream may be at its end, where tellg gives -1, so the text's length
    // stands in. In "  at 3,-4" the words end at 4 and 9, which gives columns 3 and 6.
    const size_t end = words.eof() ? text_.size() : static_cast<size_t>(words.tellg());
    columns_.push_back(end - word.size() + 1);
  }
}

const std::string& Line::Peek() const {
  static const std::string kNone;
  return AtEnd() ? kNone : words_[next_];
}

std::string Line::Take(std::string_view what) {
  if (AtEnd()) Fail("here " + std::string(what) + " is missing");
  return words_[next_++];
}

bool Line::TakeIf(std::string_view word) {
  // At the end Peek gives an empty string; without AtEnd, an empty word would match it and push
  // next_ past the end.
  if (Peek() != word || AtEnd()) return false;
  next_++;
  return true;
}

int Line::TakeNumber(std::string_view what) { return Number(Take(what), what); }

Point Line::TakePoint(std::string_view what) {
  const std::string word = Take(what);
  const size_t comma = word.find(',');
  if (comma == std::string::npos) Fail("'" + word + "' is no place such as 3,-4");
  const std::string_view text = word;
  return {Number(text.substr(0, comma), what), Number(text.substr(comma + 1), what)};
}

Size Line::TakeSize(std::string_view what) {
  const std::string word = Take(what);
  const size_t cross = word.find('x');
  if (cross == std::string::npos) Fail("'" + word + "' is no size such as 16x16");
  const std::string_view text = word;
  return {Number(text.substr(0, cross), what), Number(text.substr(cross + 1), what)};
}

std::pair<int, int> Line::TakeRange(std::string_view what) {
  const std::string word = Take(what);
  const std::string_view text = word;
  const size_t sign = text.find('>');
  // Without a ">" the whole word serves for both ends: "700" gives 700 and 700. The order isn't
  // checked, so "900>350" stays as it is.
  const std::string_view end = sign == std::string::npos ? text : text.substr(sign + 1);
  return {Number(text.substr(0, sign), what), Number(end, what)};
}

void Line::ExpectEnd() const {
  // Blames the word still waiting, hence one column further than Fail does.
  if (!AtEnd()) Fail(columns_[next_ + 1], "'" + Peek() + "' means nothing here");
}

void Line::Fail(std::string_view mistake) const { Fail(columns_[next_], mistake); }

void Line::Fail(size_t column, std::string_view mistake) const {
  const std::string place = column > 0 ? ":" + std::to_string(column) : "";
  throw SourceError(file_ + ":" + std::to_string(number_) + place + ": " + std::string(mistake));
}

int Line::Number(std::string_view text, std::string_view what) const {
  int value = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // The number must fill the whole text and fit an int, so "3x" fails, and so does the "4,5" left
  // over from "3,4,5".
  if (error != std::errc() || end != text.data() + text.size()) {
    Fail("'" + std::string(text) + "' is no number for " + std::string(what));
  }
  return value;
}

}  // namespace brothwick::draw
