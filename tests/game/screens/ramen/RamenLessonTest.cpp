#include <gtest/gtest.h>

#include "game/data/EventIds.h"
#include "game/data/FixEvent.h"
#include "game/screens/ramen/RamenLesson.h"
#include "tests/game/main/modes/RunningLane.h"

namespace brothwick {
namespace {

class RamenLessonTest : public testing::Test, protected RunningLane {};

// Later ones come with new packets, and nobody has to buy those.
TEST_F(RamenLessonTest, OnlyTheFirstOneHasNoWayBack) {
  struct {
    int before;
    const char* then;
  } cases[] = {{1, "expect screen none"}, {0, "expect screen 86"}};
  for (const auto& [before, then] : cases) {
    data.eventList_[data::EV_TUTORIAL_END]->exeNum_ = before;
    form->Push(MakeRamenLesson(data::LessonScene::FromPackets));
    Play("play screen 86; frames 10; key BACK; frames 10; " + std::string(then));
  }
}

}  // namespace
}  // namespace brothwick
