/*
 * Opens the window that belongs to a story scene. MakeStoryScreen visits the variant, and overload
 * resolution on the held type picks the Make that unpacks the scene for its window. A new
 * alternative in StoryScene needs its own Make here, or the visit doesn't compile.
 */
#include "game/screens/story/StoryScreens.h"

#include "game/data/EvMessage.h"
#include "game/data/News.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/screens/ramen/RamenLesson.h"
#include "game/screens/story/EventWindow.h"
#include "game/screens/story/FindNotice.h"
#include "game/screens/story/MaterialArrival.h"
#include "game/screens/story/Newsletter.h"
#include "game/screens/story/Reward.h"
#include "game/screens/story/TalkWindow.h"
#include "game/screens/world/HallOpening.h"

namespace brothwick {
namespace {

// The talk pointer is followed unchecked, so a scene must carry one. The count of earlier times
// isn't passed, so the talk's text is asked for with 0.
Ref<SubForm> Make(const data::TalkScene& scene) {
  return MakeTalkForm(*scene.talk, scene.speaker, scene.speakerIndex, scene.arguments);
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
Ref<SubForm> Make(data::HallScene) { return MakeHallOpening(); }
Ref<SubForm> Make(const Get& reward) { return CreateGetEvent(reward); }
// This and the next two differ only in what they point to, which is enough to choose the window.
// The pointer must not be null.
Ref<SubForm> Make(Ptr<const data::RallyData> rally) { return CreateFindRally(*rally); }
Ref<SubForm> Make(Ptr<const data::Review> review) { return CreateFindReview(*review); }
Ref<SubForm> Make(Ptr<const data::Region> region) { return CreateFindRegion(*region); }

}  // namespace

Ref<SubForm> MakeStoryScreen(const data::StoryScene& scene) {
  return std::visit([](const auto& wanted) { return Make(wanted); }, scene);
}

}  // namespace brothwick
