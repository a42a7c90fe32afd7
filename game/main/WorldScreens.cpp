#include "game/main/WorldScreens.h"

#include "game/data/Invest.h"
#include "game/data/Review.h"
#include "game/forms/SubForm.h"
#include "game/screens/company/ClearPoint.h"
#include "game/screens/company/LogPage.h"
#include "game/screens/company/RankUp.h"
#include "game/screens/story/StoryScreens.h"
#include "game/screens/world/ContestEntry.h"
#include "game/screens/world/ContestResult.h"
#include "game/screens/world/InvestEnd.h"
#include "game/screens/world/ReviewPrize.h"
#include "game/screens/world/RivalArrival.h"

namespace brothwick {
namespace {

Ref<SubForm> Make(const data::StoryScene& scene) { return MakeStoryScreen(scene); }
Ref<SubForm> Make(const ClearPointScene&) { return MakeClearPoint(); }
Ref<SubForm> Make(ContestScene scene) {
  return scene == ContestScene::Entry ? MakeContestEntry() : MakeContestResult();
}
Ref<SubForm> Make(const InvestEndScene& end) { return MakeInvestEnd(*end.plan); }
Ref<SubForm> Make(const MonthEndScene& end) { return MakeMonthReport(end.report); }
Ref<SubForm> Make(const RankUpScene&) { return MakeRankUp(); }
Ref<SubForm> Make(const ReviewPrizeScene& prize) { return MakeReviewPrize(*prize.review); }
Ref<SubForm> Make(const RivalScene& rival) { return MakeRivalArrival(rival.site); }

}  // namespace

Ref<SubForm> MakeWorldScreen(const WorldScene& scene) {
  return std::visit([](const auto& wanted) { return Make(wanted); }, scene);
}

}  // namespace brothwick
