#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class HumanClerk;

// The card of a clerk, with what he is good at. In his shop he can get another duty, an item, or
// notice.
Ref<SubForm> MakeClerkDetail(const HumanClerk& clerk);
// The same without the list of his shop below it, which opens when he leaves a gap.
Ref<SubForm> MakeClerkDetailOverMap(const HumanClerk& clerk);
// The same for the staff of all shops, without duties and notice. The result is the one shown last.
Ref<SubForm> MakeClerkDetail(const Vector<Ptr<HumanClerk>>& clerks, int shown);

}  // namespace brothwick
