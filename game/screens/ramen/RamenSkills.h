#pragma once

#include "game/forms/SubForm.h"
#include "game/screens/ramen/RamenEntry.h"

namespace brothwick {

// What the toppings of a ramen bring along: its skills, and which of them go well together. The
// player may page through the list; form.page_ tells which ramen was shown last.
Ref<SubForm> MakeRamenSkills(const Vector<RamenEntry>& ramen, int shown);

}  // namespace brothwick
