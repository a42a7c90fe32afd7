#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The company as a whole: how long it has been played, its grade, and what it has come to so far.
Ref<SubForm> MakeCompanyInfo();

}  // namespace brothwick
