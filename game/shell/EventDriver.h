#pragma once

#include "game/player/DelayEvent.h"

namespace brothwick {

// Lets the story happen: starts events whose time has come, works off their scripts, and shows the
// screens that these open one after another.
class EventDriver {
 public:
  // The map calls this in every tick in which the player could do something. True when a screen
  // covers it now.
  static bool ExeEvent();

  // Lets an event happen at once, above the screen that asks. False when there is no such event, or
  // when it happens only once and has.
  static bool ExeTutorial(int index, const EventSubject& subject = {});

  // A text of the story: the arguments, with tabs between them, take the places of <0>, <1> and so
  // on, and the company's name that of <team>.
  static String Replace(StringView text, StringView arguments = u"");
};

}  // namespace brothwick
