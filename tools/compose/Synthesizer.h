/*
 * Renders one instrument's part at a time: a soundfont is loaded at construction, and Play then
 * turns notes into samples of the asked length.
 */
#pragma once

#include <memory>

#include "tools/compose/Arrangement.h"
#include "tools/compose/Sound.h"

namespace brothwick::compose {

// Plays the instruments of a soundfont.
class Synthesizer {
 public:
  explicit Synthesizer(const std::string& soundfont);
  ~Synthesizer();

  Samples Play(const Instrument& instrument, const std::vector<Note>& notes, double seconds);

 private:
  struct Player;
  const std::unique_ptr<Player> player_;
};

}  // namespace brothwick::compose
