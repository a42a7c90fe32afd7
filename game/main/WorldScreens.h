#pragma once

#include "game/main/World.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class SubForm;

// The window for what a tick has brought.
Ref<SubForm> MakeWorldScreen(const WorldScene& scene);

}  // namespace brothwick
