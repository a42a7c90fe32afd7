#include "game/screens/market/ItemShow.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeItemShow(const data::ItemData&) { return MakeDialog(u"-"); }

}  // namespace brothwick
