#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// The player gives himself a name among friends, and may go on to them.
enum class AfterName { Close, OpenFriends };
Ref<SubForm> MakeNameEntry(AfterName after);
Ref<SubForm> MakeRename();

// Finds others by their ID, and tells the player his own.
Ref<SubForm> MakeFriendSearch();

}  // namespace brothwick
