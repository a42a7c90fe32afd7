#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

struct Friend;

// What the player may decide about somebody. The windows ask the server, and close when it agrees.
Ref<SubForm> MakeApplication(const Friend& player);  // to ask him
Ref<SubForm> MakeApproval(const Friend& player);     // he has asked
Ref<SubForm> MakeParting(const Friend& player);      // no longer a friend

}  // namespace brothwick
