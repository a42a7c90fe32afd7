#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

// What the player decides before a new game begins.
struct StartGameWork : ScreenWork {
  String name;  // of the shop
};

// Asks for it. The result is 1 when the game may begin.
Ref<SubForm> MakeStartGame();

}  // namespace brothwick
