#include "game/screens/staff/ClerkList.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeClerkList(StoreInfo&) { return MakeDialog(u""); }
Ref<SubForm> MakeAllClerks() { return MakeDialog(u""); }
Ref<SubForm> MakeAllClerks(data::ItemData&) { return MakeDialog(u""); }

}  // namespace brothwick
