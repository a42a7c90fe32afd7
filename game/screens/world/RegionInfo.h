#pragma once

#include "game/screens/SubForm.h"

namespace brothwick {

namespace data {
class Region;
}

// The regions that have been found, and who lives there.
Ref<SubForm> MakeRegionInfo(const data::Region& region);

}  // namespace brothwick
