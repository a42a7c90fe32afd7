#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// How to play, page by page. The last one is about the game itself.
Ref<SubForm> MakeManual();

}  // namespace brothwick
