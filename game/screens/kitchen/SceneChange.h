#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// The steps of cooking, in the order of the buttons in the menu.
enum class CookingStep : int { Noodles, Soup, Ramen, Topping };

// A curtain of tiles with the name of what comes next. One falls over the old window, another one
// leaves the new one.
enum class Curtain { Falls, Leaves };
Ref<SubForm> MakeSceneChange(CookingStep next, Curtain way);

}  // namespace brothwick
