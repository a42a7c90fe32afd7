/*
 * Keeps one store pointer for the whole program, as last set by SetInstance.
 */
#include "game/player/goods/Store.h"

namespace brothwick {
namespace {

Ptr<Store> instance;

}  // namespace

Ptr<Store> Store::GetInstance() { return instance; }
void Store::SetInstance(Ptr<Store> store) { instance = store; }

}  // namespace brothwick
