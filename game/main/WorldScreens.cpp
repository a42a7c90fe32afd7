#include "game/main/WorldScreens.h"

#include "game/data/Invest.h"
#include "game/screens/SubForm.h"
#include "game/screens/company/ClearPoint.h"
#include "game/screens/company/LogPage.h"
#include "game/screens/company/RankUp.h"
#include "game/screens/world/InvestEnd.h"

namespace brothwick {
namespace {

template <class Scene>
Ref<SubForm> Make(const Scene&) {
  return nullptr;
}
Ref<SubForm> Make(const ClearPointScene&) { return MakeClearPoint(); }
Ref<SubForm> Make(const InvestEndScene& end) { return MakeInvestEnd(*end.plan); }
Ref<SubForm> Make(const MonthEndScene& end) { return MakeMonthReport(end.report); }
Ref<SubForm> Make(const RankUpScene&) { return MakeRankUp(); }

}  // namespace

Ref<SubForm> MakeWorldScreen(const WorldScene& scene) {
  return std::visit([](const auto& wanted) { return Make(wanted); }, scene);
}

}  // namespace brothwick
