#pragma once

#include <optional>
#include <string_view>
#include <vector>

namespace brothwick::compose {

// Keys are those of a keyboard: 60 is the middle C, 12 are an octave.

// "f#5" or "eb3".
std::optional<int> FindKey(std::string_view note);

// A chord such as "D", "Bm7" or "Gmaj7".
class Chord {
 public:
  static std::optional<Chord> Find(std::string_view name);

  // The tone that a digit stands for, in the octave above `low`: 1 the root, 3, 5, 7 (the sixth in
  // a sixth chord) and 9.
  std::optional<int> Tone(char digit, int low) const;

 private:
  int root_ = 0;
  std::vector<std::pair<char, int>> steps_;  // from the root, by digit
};

}  // namespace brothwick::compose
