#pragma once

#include "game/data/Get.h"
#include "game/forms/SubForm.h"

namespace brothwick {

// Shows a reward in the happy scene, and hands it over when the player goes on.
Ref<SubForm> CreateGetEvent(const Get& reward);
// Its picture in a frame, for other windows with that scene.
void DrawReward(Graphics& g, const Get& reward, int time);

}  // namespace brothwick
