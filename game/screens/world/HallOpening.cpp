/*
 * Builds a plain dialog through MakeDialog and hands it over.
 */
#include "game/screens/world/HallOpening.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeHallOpening() { return MakeDialog(u""); }

}  // namespace brothwick
