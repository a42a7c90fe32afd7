#include "game/screens/staff/Candidates.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeCandidates(StoreInfo&) { return MakeDialog(u""); }
Ref<SubForm> MakeCandidates() { return MakeDialog(u""); }
bool HasNewCandidates() { return false; }

}  // namespace brothwick
