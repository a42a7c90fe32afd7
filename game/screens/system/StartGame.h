#pragma once

#include "game/forms/SubForm.h"
#include "game/records/GameRecord.h"

namespace brothwick {

struct StartGameWork : ScreenWork {
  GameStart start;
};

// Asks how the shop is to be called, and who has finished a game before, how hard the new one is to
// be. The result is 1 when the game may begin.
Ref<SubForm> MakeStartGame(int slot, bool takeData);

}  // namespace brothwick
