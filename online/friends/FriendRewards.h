#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

struct Friend;

// Good news: somebody is a friend now, and on the map medals are offered for those who are new.
Ref<SubForm> MakeApproved(const Friend& player);
Ref<SubForm> MakeRewardOffer();

}  // namespace brothwick
