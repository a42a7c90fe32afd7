#include "game/screens/shops/BuildCombos.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeBuildCombos(const ShopBuild&) { return MakeDialog(u""); }
Ref<SubForm> MakeComboBook() { return MakeDialog(u""); }
bool HasNewCombos() { return false; }

}  // namespace brothwick
