#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class StoreInfo;

// The staff of a shop, and the way to more of them. It doesn't close while somebody is missing whom
// the player could find.
Ref<SubForm> MakeClerkList(StoreInfo& shop);

}  // namespace brothwick
