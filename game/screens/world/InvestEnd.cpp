#include "game/screens/world/InvestEnd.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeInvestEnd(data::Invest&) { return MakeDialog(u""); }

}  // namespace brothwick
