#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// A month later the jury says which place it has reached.
Ref<SubForm> MakeContestResult();

}  // namespace brothwick
