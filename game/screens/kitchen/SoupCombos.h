#pragma once

#include "game/forms/SubForm.h"
#include "game/player/cooking/SoupCombo.h"

namespace brothwick {

// All pairs in a pot that go well together, with their names.
Ref<SubForm> MakeSoupCombos(const Vector<Ptr<const data::SoupMaterial>>& pot);

}  // namespace brothwick
