#include "game/screens/world/Investments.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeInvestments() { return MakeDialog(u""); }
bool HasInvestments() { return false; }
bool HasNewInvestments() { return false; }
int CountInvestments() { return 0; }

}  // namespace brothwick
