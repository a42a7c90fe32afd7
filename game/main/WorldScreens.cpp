/*
 * Finds the window for a scene by overloading: std::visit unpacks the variant, and the type inside
 * selects the Make that knows its form. A story within a WorldScene is unpacked twice, for its
 * Make leads to MakeStoryScreen, which visits the inner variant in turn.
 */
#include "game/main/WorldScreens.h"

#include "game/data/EvMessage.h"
#include "game/data/Invest.h"
#include "game/data/News.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/forms/FormsAbove.h"
#include "game/forms/SubForm.h"
#include "game/screens/company/ClearPoint.h"
#include "game/screens/company/LogPage.h"
#include "game/screens/company/RankUp.h"
#include "game/screens/ramen/RamenLesson.h"
#include "game/screens/story/EventWindow.h"
#include "game/screens/story/FindNotice.h"
#include "game/screens/story/MaterialArrival.h"
#include "game/screens/story/Newsletter.h"
#include "game/screens/story/Reward.h"
#include "game/screens/story/TalkWindow.h"
#include "game/screens/world/ContestEntry.h"
#include "game/screens/world/ContestResult.h"
#include "game/screens/world/InvestEnd.h"
#include "game/screens/world/LaneOpening.h"
#include "game/screens/world/RivalArrival.h"

namespace brothwick {
namespace {

// The scene's pointer is followed without a test, so a talk scene must have its talk. The same
// holds for the article, the message and the plan below.
Ref<SubForm> Make(const data::TalkScene& scene) {
  return MakeTalkForm(*scene.talk, scene.speaker, scene.speakerIndex, scene.arguments,
                      scene.timesBefore);
}
Ref<SubForm> Make(const data::NewsScene& scene) {
  return MakeNews(*scene.article, scene.arguments);
}
Ref<SubForm> Make(const data::MessageScene& scene) {
  return MakeEvent(*scene.message, scene.arguments);
}
Ref<SubForm> Make(const data::ArrivalScene& scene) {
  return CreateArrivalMaterial(scene.kind, scene.rows);
}
Ref<SubForm> Make(data::LessonScene lesson) { return MakeRamenLesson(lesson); }
Ref<SubForm> Make(data::LaneScene) { return MakeLaneOpening(); }
Ref<SubForm> Make(const Get& reward) { return CreateGetEvent(reward); }
// Here the pointer itself is the scene, and what it points to tells the overloads apart. It must
// not be null.
Ref<SubForm> Make(Ptr<const data::RallyData> rally) { return CreateFindRally(*rally); }
Ref<SubForm> Make(Ptr<const data::Review> review) { return CreateFindReview(*review); }
Ref<SubForm> Make(Ptr<const data::Region> region) { return CreateFindRegion(*region); }

// Each kind of story needs its own Make. One without it could turn back into a StoryScene, land
// here again and go round for ever.
Ref<SubForm> Make(const data::StoryScene& scene) { return MakeStoryScreen(scene); }
Ref<SubForm> Make(const ClearPointScene&) { return MakeClearPoint(); }
Ref<SubForm> Make(ContestScene scene) {
  return scene == ContestScene::Entry ? MakeContestEntry() : MakeContestResult();
}
Ref<SubForm> Make(const InvestEndScene& end) { return MakeInvestEnd(*end.plan); }
Ref<SubForm> Make(const MonthEndScene& end) { return MakeMonthReport(end.report); }
Ref<SubForm> Make(const RankUpScene&) { return MakeRankUp(); }
// Takes a site and not a shop, as the rival opens only after this has been seen.
Ref<SubForm> Make(const RivalScene& rival) { return MakeRivalArrival(rival.site); }

}  // namespace

Ref<SubForm> MakeStoryScreen(const data::StoryScene& scene) {
  // The overloads have to stand above this lambda, since its lookup does not find those of the
  // unnamed namespace that come later.
  return std::visit([](const auto& wanted) { return Make(wanted); }, scene);
}

Ref<SubForm> MakeWorldScreen(const WorldScene& scene) {
  return std::visit([](const auto& wanted) { return Make(wanted); }, scene);
}

}  // namespace brothwick
