#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// The part of the game's menu that is about the program: saving, help, settings, and leaving.
Ref<SubForm> MakeSystemMenu();

}  // namespace brothwick
