#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Counts in what the company has just learned, and celebrates a new rank. It has the experience
// already: closing the program meanwhile loses nothing.
Ref<SubForm> MakeAddExp(int exp);

}  // namespace brothwick
