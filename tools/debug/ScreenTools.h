#pragma once

#include "tools/debug/DebugForm.h"

namespace brothwick {

// The page on which developers look at how a picture is made, and from what.

DebugPage InspectScreen(DebugForm& form);

}  // namespace brothwick
