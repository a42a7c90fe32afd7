#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Twice a year the company may apply for one of the contests.
Ref<SubForm> MakeContestEntry();

}  // namespace brothwick
