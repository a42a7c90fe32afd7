#include "game/screens/shops/InteriorChange.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeInteriorChange(StoreInfo&, data::StorePatternPart) { return MakeDialog(u""); }
bool HasNewInterior(data::StorePatternPart) { return false; }
bool HasNewInterior() { return false; }

}  // namespace brothwick
