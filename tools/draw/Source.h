#pragma once

#include <istream>
#include <string>
#include <vector>

#include "tools/draw/Line.h"

namespace brothwick::draw {

// A source file, handed out block by block. A block begins at the left edge; what belongs to it is
// indented.
class Source {
 public:
  Source(std::string file, std::istream& text);

  bool AtEnd() const { return next_ == texts_.size(); }
  const std::string& Peek() const { return texts_[next_]; }
  Line PeekLine() const { return {file_, static_cast<int>(next_) + 1, Peek()}; }
  Line TakeLine();
  std::vector<Line> TakeIndented();  // without the empty ones

 private:
  const std::string file_;
  std::vector<std::string> texts_;
  size_t next_ = 0;
};

}  // namespace brothwick::draw
