#pragma once

#include "game/data/DelayEvent.h"
#include "game/data/StoryScene.h"

namespace brothwick {

// Shows the player what happens in the story. The company starts events and works them off: see
// Player.
class EventDriver {
 public:
  static void Show(const data::StoryScene& scene);  // in a window above the present form

  // Lets an event happen at once, above the screen that asks. False when there is no such event, or
  // when it happens only once and has.
  static bool ExeTutorial(int index, const EventSubject& subject = {});

  // A text of the story: the arguments, with tabs between them, take the places of <0>, <1> and so
  // on, and the company's name that of <team>.
  static String Replace(StringView text, StringView arguments = u"");
};

}  // namespace brothwick
