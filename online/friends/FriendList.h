#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Who the player's friends are, how much they play, and who wants to be one.
Ref<SubForm> MakeFriendList();
// The way there: first he gives himself a name.
Ref<SubForm> MakeFriends();

}  // namespace brothwick
