/*
 * Splits a text into lines at the start and hands them out in order, singly or as an indented
 * block.
 */
#include "tools/draw/Source.h"

namespace brothwick::draw {

Source::Source(std::string file, std::istream& text) : file_(std::move(file)) {
  for (std::string line; std::getline(text, line);) texts_.push_back(line);
}

Line Source::TakeLine() {
  Line line = PeekLine();
  next_++;
  return line;
}

std::vector<Line> Source::TakeIndented() {
  std::vector<Line> lines;
  for (; !AtEnd(); next_++) {
    Line line = PeekLine();
    // An empty line does not end the block. The unindented one that does is left for the next
    // TakeLine.
    if (!line.AtEnd() && !line.Indented()) break;
    if (!line.AtEnd()) lines.push_back(std::move(line));
  }
  return lines;
}

}  // namespace brothwick::draw
