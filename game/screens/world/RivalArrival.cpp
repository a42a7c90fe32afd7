#include "game/screens/world/RivalArrival.h"

namespace brothwick {

Ref<SubForm> MakeRivalArrival(const RivalSite&) { return nullptr; }

}  // namespace brothwick
