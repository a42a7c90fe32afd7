#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class ShopMap;

namespace data {
class ChipModel;
}

// How the player puts up buildings and furniture on the lane.
namespace Constructing {

bool CanStand(const ShopMap& map, const data::ChipModel& model, Point cell, int angle);

// Pays for it, and takes a piece of what there is only so often. Nothing has changed unless it is
// done; then the caller updates the map.
enum class Result { Done, NoRoom, TooExpensive, OutOfStock };
Result Build(ShopMap& map, data::ChipModel& model, Point cell, int angle);

}  // namespace Constructing
}  // namespace brothwick
