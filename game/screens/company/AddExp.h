#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// Experience that the owner has won is counted in, and may raise his rank.
Ref<SubForm> MakeAddExp(int exp);

}  // namespace brothwick
