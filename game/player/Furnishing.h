#pragma once

#include "game/map/ShopChipEquip.h"

namespace brothwick {

// How the player furnishes his shops. What he changes is there at once; whoever worked at an
// appliance, or waited for a bowl in it, leaves it.
namespace Furnishing {

enum class Result { Done, OutOfStock, StandsThere, LastOfItsKind };
// In a place of a shop's kitchen. What stood there goes back into stock.
Result Install(ShopChip::Equip& place, data::StoreEquip& model);
Result TakeOut(ShopChip::Equip& place);

}  // namespace Furnishing
}  // namespace brothwick
