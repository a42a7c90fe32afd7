#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class ShopBuild;

// Buildings that do each other good: those around one of them, and a book of all pairs that the
// player has found.
Ref<SubForm> MakeBuildCombos(const ShopBuild& building);
Ref<SubForm> MakeComboBook();
bool HasNewCombos();  // whose page he hasn't seen yet

}  // namespace brothwick
