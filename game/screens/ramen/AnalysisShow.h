#pragma once

#include "game/player/cooking/Laboratory.h"
#include "game/screens/SubForm.h"

namespace brothwick {

// The professor takes a ramen apart and shows what has come of it.
Ref<SubForm> MakeAnalysisShow(const Ref<RamenRecipe>& ramen, const Laboratory::Result& result);

}  // namespace brothwick
