#pragma once

#include "tools/compose/Songbook.h"
#include "tools/compose/Sound.h"
#include "tools/compose/Synthesizer.h"

namespace brothwick::compose {

// Adds one layer of an effect, a step such as "marimba a4 d5 every 70" or "noise 900>350 for 12".
// Levels are those of peaks, so that a click and a long tone compare.
void AddLayer(Samples& effect, Line step, const Songbook& book, Synthesizer& synthesizer);

}  // namespace brothwick::compose
