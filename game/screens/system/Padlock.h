#pragma once

#include <optional>

#include "game/data/PlayerIds.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// When something opens that the menu keeps locked. The conditions of the event that opens it know:
// the one that sets its flag, or without a flag finds an investment.
String SayWhenOpen(std::optional<EventFlag> flag);
void ExplainPadlock(std::optional<EventFlag> flag);  // somebody says so

}  // namespace brothwick
