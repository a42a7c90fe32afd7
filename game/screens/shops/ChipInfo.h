#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

class ShopBuild;

namespace data {
class ChipModel;
}

// What a kind of building is worth to itself and to whatever stands near, and where the player
// makes all buildings of that kind better with items. One that stands on the map also tells how it
// gets on.
Ref<SubForm> MakeChipInfo(data::ChipModel& model);
Ref<SubForm> MakeChipInfo(const ShopBuild& building);

}  // namespace brothwick
