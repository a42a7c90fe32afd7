#include "game/screens/shops/QueueRemoval.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeQueueRemoval(StoreInfo&) { return MakeDialog(u""); }

}  // namespace brothwick
