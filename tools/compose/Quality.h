#pragma once

#include "tools/compose/Songbook.h"
#include "tools/compose/Sound.h"

namespace brothwick::compose {

// What the sounds of the game have in common, so that none of them sticks out.

struct Loudness {
  double (*measure)(const Sound&);
  double lufs;
};

// Loops are measured as a whole, everything shorter by its loudest moment.
Loudness LoudnessOf(const Song& song);
Loudness LoudnessOf(const Effect& effect);

// Listen to the finished file as a player will, and refuse it, naming its source, when something is
// amiss.
void Check(const Song& song, const Sound& recorded, const std::string& ogg);
void Check(const Effect& effect, const Sound& recorded, const std::string& ogg);

}  // namespace brothwick::compose
