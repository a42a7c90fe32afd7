/*
 * Opens the tutorial of a lesson, or the talk that goes with the number of dishes made so far.
 */
#include "game/screens/kitchen/Greeting.h"

#include "game/player/Player.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {

bool Greet(SubForm& kitchen, CookingTask::Reason reason, const Greeting& greeting) {
  if (reason == CookingTask::Lesson) {
    kitchen.Push(MakeSceneChange(greeting.step, Curtain::Leaves));
    EventDriver::ExeTutorial(greeting.lesson);
    return true;
  }
  const int made = Player::GetInstance().count_[greeting.made];
  // The count starts at one, the span at zero: 2 dishes run talks[1], while 0 dishes, or more than
  // there are talks, give false.
  return made > 0 && made <= std::ssize(greeting.talks) &&
         EventDriver::ExeTutorial(greeting.talks[made - 1]);
}

}  // namespace brothwick
