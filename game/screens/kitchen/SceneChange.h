#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The steps of cooking, in the order of the buttons in the menu.
enum class CookingStep : int { Noodles, Soup, Ramen, Topping };

// Its button, a picture with its name on a plate.
inline constexpr Size kStepButton{97, 45};
void DrawStepButton(Graphics& g, int x, int y, CookingStep step, bool isChosen = true);

// A curtain of tiles with the name of what comes next. One falls over the old window, another one
// leaves the new one.
enum class Curtain { Falls, Leaves };
Ref<SubForm> MakeSceneChange(CookingStep next, Curtain way);

// Darkens a stage while another window lies above it. A curtain needs no such thing.
void DarkenStage(const SubForm& stage, Graphics& g);

}  // namespace brothwick
