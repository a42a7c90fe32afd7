#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The plans that investors propose. The player pays, and after some hours something new is there.
Ref<SubForm> MakeInvestments();
bool HasInvestments();     // has found any
bool HasNewInvestments();  // that he hasn't seen yet
int CountInvestments();    // that he can still choose
bool HasInvestmentsForPoints();

}  // namespace brothwick
