#pragma once

#include <cstdint>

#include "game/data/StoreParts.h"
#include "game/map/ShopChipEquip.h"

namespace brothwick {

class StoreInfo;

// How the player furnishes his shops. What he changes is there at once. Whoever worked at an
// appliance leaves it, and what was cooked there is begun anew.
namespace Furnishing {

enum class Result { Done, OutOfStock, StandsThere, LastOfItsKind, TooExpensive };

// In a place of a shop's kitchen. What stood there goes back into stock.
Result Install(ShopChip::Equip& place, data::StoreEquip& model);
Result TakeOut(ShopChip::Equip& place);

// Walls, floor, entrance, counters or chairs of a whole shop, which pays for each piece.
int CountPieces(const StoreInfo& shop, data::StorePatternPart part);
int64_t GetPrice(const StoreInfo& shop, const data::StoreParts& row);
Result Change(StoreInfo& shop, const data::StoreParts& row);

}  // namespace Furnishing
}  // namespace brothwick
