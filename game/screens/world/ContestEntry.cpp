#include "game/screens/world/ContestEntry.h"

namespace brothwick {

Ref<SubForm> MakeContestEntry() { return nullptr; }

}  // namespace brothwick
