#pragma once

#include "game/forms/SubForm.h"
#include "game/player/cooking/Laboratory.h"

namespace brothwick {

// The professor takes a ramen apart and shows what has come of it.
Ref<SubForm> MakeAnalysisShow(const Ref<RamenRecipe>& ramen, const Laboratory::Result& result);

}  // namespace brothwick
