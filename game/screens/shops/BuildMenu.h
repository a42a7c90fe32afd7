#pragma once

#include <variant>

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class ChipModel;
class StoreData;
}  // namespace data

enum class BuildTool { Remove, Move };  // also their pictures
using BuildEntry = std::variant<BuildTool, Ptr<data::ChipModel>, Ptr<data::StoreData>>;

// All that can be built on the lane: branches, buildings and floors, with what each costs and
// brings. Choosing one closes the menu, and the map waits for a place.
Ref<SubForm> MakeBuildMenu();
Ref<SubForm> MakeBuildMenu(const BuildEntry& last);  // where the player has left it
bool HasNewBuildings();                              // which the player hasn't built yet

}  // namespace brothwick
