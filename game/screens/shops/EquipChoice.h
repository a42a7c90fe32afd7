#pragma once

#include "game/forms/SubForm.h"
#include "game/map/ShopChipEquip.h"

namespace brothwick {

// What could stand in a place of a shop's kitchen: the player's appliances, by their kinds.
Ref<SubForm> MakeEquipChoice(ShopChip::Equip& place);
bool HasNewEquip();                                     // that the player hasn't seen yet
String ExplainLastEquip(const ShopChip::Equip& place);  // why what stands there has to stay

}  // namespace brothwick
