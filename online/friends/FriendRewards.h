#pragma once

#include "game/forms/SubForm.h"
#include "online/friends/FriendStore.h"

namespace brothwick {

// Good news: somebody is a friend now, and on the map medals are offered for what friends brought.
Ref<SubForm> MakeApproved(const Friend& player);
Ref<SubForm> MakeRewardOffer(FriendStore::Reward reward);

}  // namespace brothwick
