#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class HumanClerk;
class RamenRecipe;

// Everybody in the company's shops who can give a new ramen its last touch.
Vector<Ptr<HumanClerk>> ListFinishClerks();

// The player has to choose one of them, and sees what the touch would bring. The result is the
// place in the list.
Ref<SubForm> MakeFinishClerk(const Vector<Ptr<HumanClerk>>& clerks, const Ref<RamenRecipe>& ramen);

}  // namespace brothwick
