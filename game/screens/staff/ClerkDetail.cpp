#include "game/screens/staff/ClerkDetail.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeClerkDetail(const HumanClerk&) { return MakeDialog(u""); }
Ref<SubForm> MakeClerkDetail(const Vector<Ptr<HumanClerk>>&, int) { return MakeDialog(u""); }

}  // namespace brothwick
