#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// Everybody in the company's shops, to look at.
Ref<SubForm> MakeAllClerks();

}  // namespace brothwick
