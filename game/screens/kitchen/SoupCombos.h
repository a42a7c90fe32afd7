#pragma once

#include "game/player/cooking/SoupCombo.h"
#include "game/screens/SubForm.h"

namespace brothwick {

// All pairs in a pot that go well together, with their names.
Ref<SubForm> MakeSoupCombos(const Vector<Ptr<const data::SoupMaterial>>& pot);

}  // namespace brothwick
