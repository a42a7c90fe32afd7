#pragma once

#include "game/player/cooking/SoupPot.h"

namespace brothwick {

// Tells the player why a soup has become better, or worse: what a material has brought itself, what
// each pair has added by name, and what boiling gave or took.

// In a word about the one that was added last: a note beside the pot.
void DrawSoupNote(Graphics& g, const SoupPot& pot);
// All that one in the pot has done so far, value by value.
void DrawSoupAccount(Graphics& g, const SoupPot& pot, int place);

}  // namespace brothwick
