/*
 * Translates the names of notes and chords into numbers of keys. Both kinds of name begin with a
 * letter that TakeLetter removes; a note then needs one digit for its octave, a chord the name of
 * an entry in kKinds. Names that do not fit give no value, and reporting that is left to the
 * caller.
 */
#include "tools/compose/Pitch.h"

#include <string>

namespace brothwick::compose {
namespace {

constexpr int kOctave = 12;

// Takes a letter and its sharp or flat off the text. Gives the steps above C.
std::optional<int> TakeLetter(std::string_view& text) {
  // The position of a letter is its distance from C, and the dots are the black keys. "bb" is 11 -
  // 1 = 10: the first b is the letter, the second the flat.
  constexpr std::string_view kLetters = "c.d.ef.g.a.b";
  if (text.empty() || text[0] == '.') return std::nullopt;
  const size_t step = kLetters.find(text[0]);
  if (step == std::string_view::npos) return std::nullopt;
  text.remove_prefix(1);
  int result = static_cast<int>(step);
  if (text.starts_with('#')) result++;
  if (text.starts_with('b')) result--;
  if (result != static_cast<int>(step)) text.remove_prefix(1);
  return result;
}

struct Kind {
  std::string_view name;
  std::vector<std::pair<char, int>> steps;
};

// The name is what follows the root, and the steps are counted in keys. Chords without a '7' here
// have no tone for that digit.
const Kind kKinds[] = {
    {"", {{'1', 0}, {'3', 4}, {'5', 7}, {'9', 14}}},
    {"m", {{'1', 0}, {'3', 3}, {'5', 7}, {'9', 14}}},
    {"6", {{'1', 0}, {'3', 4}, {'5', 7}, {'7', 9}, {'9', 14}}},
    {"m6", {{'1', 0}, {'3', 3}, {'5', 7}, {'7', 9}, {'9', 14}}},
    {"7", {{'1', 0}, {'3', 4}, {'5', 7}, {'7', 10}, {'9', 14}}},
    {"m7", {{'1', 0}, {'3', 3}, {'5', 7}, {'7', 10}, {'9', 14}}},
    {"maj7", {{'1', 0}, {'3', 4}, {'5', 7}, {'7', 11}, {'9', 14}}},
    {"sus4", {{'1', 0}, {'3', 5}, {'5', 7}, {'7', 10}, {'9', 14}}},
    {"dim", {{'1', 0}, {'3', 3}, {'5', 6}, {'7', 9}}},
};

}  // namespace

std::optional<int> FindKey(std::string_view note) {
  const std::optional<int> step = TakeLetter(note);
  if (!step || note.size() != 1 || note[0] < '0' || note[0] > '9') return std::nullopt;
  // "f#5" gives (5 + 1) * 12 + 6 = 78.
  return (note[0] - '0' + 1) * kOctave + *step;
}

std::optional<Chord> Chord::Find(std::string_view name) {
  if (name.empty() || name[0] < 'A' || name[0] > 'G') return std::nullopt;
  std::string text(name);
  text[0] += 'a' - 'A';
  std::string_view rest = text;
  Chord chord;
  // A to G are all in kLetters, so there is a value.
  chord.root_ = *TakeLetter(rest);
  for (const Kind& kind : kKinds) {
    if (kind.name != rest) continue;
    chord.steps_ = kind.steps;
    return chord;
  }
  return std::nullopt;
}

std::optional<int> Chord::Tone(char digit, int low) const {
  for (const auto& [name, step] : steps_) {
    if (name != digit) continue;
    // The remainder may be negative, so an octave is added before taking it again. The fifth of G
    // above 60: (7 + 7 - 60) % 12 is -10, which becomes 2 and gives 62.
    const int above = (root_ + step - low) % kOctave;
    return low + (above + kOctave) % kOctave;
  }
  return std::nullopt;
}

}  // namespace brothwick::compose
