#pragma once

#include "tools/debug/DebugRow.h"

namespace brothwick {

class DebugForm;

DebugPage MakeDebugMenu(DebugForm& form);  // all that developers can do to the game in play

}  // namespace brothwick
