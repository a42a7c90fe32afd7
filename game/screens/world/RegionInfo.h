#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class Region;
}

// The regions that have been found: how lively and hungry each is, who lives there, what they like
// and can pay. For its price the main shop moves to one.
Ref<SubForm> MakeRegions();  // begins where the shop stands
Ref<SubForm> MakeRegions(const data::Region& region);
// The same to look at, for windows with which a move would interfere.
Ref<SubForm> MakeRegionInfo(const data::Region& region);

int CountRegions();
bool HasNewRegions();

}  // namespace brothwick
