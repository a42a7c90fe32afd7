#pragma once

#include <optional>

#include "game/data/DelayEvent.h"
#include "game/data/PlayerIds.h"
#include "game/data/StoryScene.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// Works off the script of an event up to the next scene that it shows. None when it waits or is
// over. Every call is a tick for those that wait.
std::optional<data::StoryScene> ExeEvent(DelayEvent& run);

// What an action opens for good.
std::optional<EventFlag> GetOpened(const Array<int>& action);

}  // namespace brothwick
