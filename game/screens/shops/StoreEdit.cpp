#include "game/screens/shops/StoreEdit.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeStoreEdit(StoreInfo&) { return MakeDialog(u""); }
Ref<SubForm> MakeKitchenEdit(StoreInfo&) { return MakeDialog(u""); }
Ref<SubForm> MakeInteriorEdit(StoreInfo&) { return MakeDialog(u""); }

}  // namespace brothwick
