/*
 * Keeps ramps of colours and finds a colour from a short text: Tone splits the text into ramp,
 * step and shift, and At turns these into a place in the ramp. AddRamp also notes the darker
 * neighbour of each new colour, so Darker needs no ramp's name. A ramp that mixes others must come
 * after them, as Parse looks its words up at once.
 */
#include "tools/draw/Palette.h"

#include <algorithm>
#include <charconv>

namespace brothwick::draw {
namespace {

// Takes a digit from 1 to 9 off the end of the text; 0 if there is none.
int TakeDigit(std::string& text) {
  // At least one character is left over, so the caller may look at back() once a digit was taken.
  if (text.size() < 2 || text.back() < '1' || text.back() > '9') return 0;
  const int digit = text.back() - '0';
  text.pop_back();
  return digit;
}

}  // namespace

Tone::Tone(const std::string& text) : ramp(text) {
  // The text is read from its end: wood3-1 gives up the 1, the sign makes that the shift -1, and
  // the second call finds step 3.
  step = TakeDigit(ramp);
  if (step == 0 || (ramp.back() != '-' && ramp.back() != '+')) return;
  shift = ramp.back() == '-' ? -step : step;
  ramp.pop_back();
  step = TakeDigit(ramp);
}

std::string Tone::Text() const {
  std::string text = ramp;
  if (step != 0) text += std::to_string(step);
  if (shift != 0) text += (shift < 0 ? "-" : "+") + std::to_string(std::abs(shift));
  return text;
}

void Palette::AddRamp(Line line) {
  std::vector<Colour>& ramp = ramps_[line.Take("the ramp's name")];
  if (!ramp.empty()) line.Fail("this ramp exists already");
  do {
    const Colour colour = Parse(line.Take("a colour"), line);
    // A mixture of colours from other ramps comes later and changes nothing here.
    darker_.emplace(colour, ramp.empty() ? colour : ramp.back());
    ramp.push_back(colour);
  } while (!line.AtEnd());
}

Colour Palette::Darker(Colour colour) const {
  const auto found = darker_.find(colour);
  return found == darker_.end() ? colour : found->second;
}

Colour Palette::At(const Tone& tone, const Line& user) const {
  const auto found = ramps_.find(tone.ramp);
  if (found == ramps_.end()) user.Fail("there is no colour '" + tone.ramp + "'");
  const std::vector<Colour>& ramp = found->second;
  const int step = std::max(tone.step, 1) + tone.shift;
  // A whole ramp counts as its first step, so wood-1 comes to 0 and gives ink. Plain ink comes to
  // 1, which ends the recursion.
  if (step < 1) return At(Tone("ink"), user);
  return ramp[std::min<int>(step, ramp.size()) - 1];
}

Colour Palette::Parse(const std::string& word, const Line& line) const {
  if (word[0] != '#') return At(Tone(word), line);
  Colour colour = 0;
  const char* const end = word.data() + word.size();
  if (std::from_chars(word.data() + 1, end, colour, 16).ptr != end) {
    line.Fail("'" + word + "' is no colour such as #2b1a2b");
  }
  return word.size() == 7 ? 0xFF000000 | colour : colour;
}

}  // namespace brothwick::draw
