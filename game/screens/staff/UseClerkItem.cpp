#include "game/screens/staff/UseClerkItem.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeUseClerkItem(HumanClerk&, data::ItemData&) { return MakeDialog(u""); }

}  // namespace brothwick
