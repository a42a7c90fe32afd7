#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// All shops of the company, with their fame, their sales, or their staff and menus.
Ref<SubForm> MakeStoreList();

}  // namespace brothwick
