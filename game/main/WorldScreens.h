#pragma once

#include "game/main/World.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class SubForm;

// The window for what a tick has brought. None for what has no window: the steward answers it.
Ref<SubForm> MakeWorldScreen(const WorldScene& scene);

}  // namespace brothwick
