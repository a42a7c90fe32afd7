#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// All that can be cooked, as pictures in the main menu: first ramen and its toppings, later also
// noodles and soups, one by one or in one go.
Ref<SubForm> MakeCreateMenu();
bool HasNewToCook();  // there is something that the player hasn't seen yet

// Left and right go from picture to picture. False when there is none on that side.
bool MoveAcross(SubForm& createMenu);

}  // namespace brothwick
