/*
 * Keeps a pointer to the game's GameLook; SetInstance has to run before GetInstance.
 */
#include "game/surface/GameLook.h"

#include "runtime/compat/Ref.h"

namespace brothwick {
namespace {

Ptr<GameLook> instance;

}  // namespace

GameLook& GameLook::GetInstance() { return *instance; }
void GameLook::SetInstance(GameLook& look) { instance = &look; }

}  // namespace brothwick
