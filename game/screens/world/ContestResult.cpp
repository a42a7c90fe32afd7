#include "game/screens/world/ContestResult.h"

namespace brothwick {

Ref<SubForm> MakeContestResult() { return nullptr; }

}  // namespace brothwick
