#include "game/screens/shops/EquipChoice.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeEquipChoice(ShopChip::Equip&) { return MakeDialog(u""); }
bool HasNewEquip() { return false; }

}  // namespace brothwick
