/*
 * The newest map registers itself on construction; its destructor clears the pointer unless
 * another map has replaced it.
 */
#include "game/forms/MapScreen.h"

#include "runtime/compat/Ref.h"

namespace brothwick {
namespace {

Ptr<MapScreen> present;

}  // namespace

MapScreen::MapScreen() { present = this; }

MapScreen::~MapScreen() {
  if (present == this) present = nullptr;
}

MapScreen& MapScreen::GetInstance() { return *present; }

}  // namespace brothwick
