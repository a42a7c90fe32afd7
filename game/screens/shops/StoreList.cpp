#include "game/screens/shops/StoreList.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeStoreList() { return MakeDialog(u""); }

}  // namespace brothwick
