#pragma once

#include <utility>

#include "tools/compose/Sound.h"

namespace brothwick::compose {

// A sound that no instrument makes: a pure tone, or noise of about that pitch, such as steam.
struct Tone {
  bool noise;
  std::pair<double, double> pitch;  // in Hz, at the start and at the end
  double start, length, swell;      // seconds; it swells up first
  bool steady;                      // others fade from the start
  float strength;
};

void AddTone(Samples& samples, const Tone& tone);

}  // namespace brothwick::compose
