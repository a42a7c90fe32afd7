#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// Hands over what has come for the player. Gives a window that does so with the next thing he is to
// be told of, or one that says why a code brings nothing; none when that was all.
Ref<SubForm> DeliverGoods();

}  // namespace brothwick
