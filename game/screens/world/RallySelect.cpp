/*
 * Reports an empty list of open rallies, hence a count of zero, and answers requests for windows
 * with plain dialogs.
 */
#include "game/screens/world/RallySelect.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeRallySelect() { return MakeDialog(u"-"); }
bool HasNewRallies() { return false; }
int CountRallies() { return GetOpenRallies().Size(); }
Vector<Ptr<data::RallyData>> GetOpenRallies() { return {}; }
Ref<SubForm> MakeRallyInfo(int) { return MakeDialog(u"-"); }

}  // namespace brothwick
