#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The owner has risen in rank: the company cheers, and he takes what that brings. Then he can spend
// it.
Ref<SubForm> MakeRankUp();

}  // namespace brothwick
