#include "game/screens/shops/BowlChoice.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeBowlChoice(StoreInfo&) { return MakeDialog(u""); }
bool HasNewBowls() { return false; }
bool HasBowlChoice() { return false; }

}  // namespace brothwick
