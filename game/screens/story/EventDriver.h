#pragma once

#include <functional>
#include <list>
#include <span>

#include "game/data/DelayEvent.h"
#include "game/data/EventIds.h"
#include "game/data/StoryScene.h"

namespace brothwick {

// Shows the player what happens in the story. The company starts events and works them off: see
// Player.
class EventDriver {
 public:
  static void Show(const data::StoryScene& scene);  // in a window above the present form

  // Events that a rule starts happen on the map. A window that shows what the rule does tells of
  // them itself, above the present form: at once, or after it has held them back for a while. What
  // has to wait in them comes on the map all the same.
  using Events = std::list<DelayEvent>;
  static Events Hold(const std::function<void()>& rule);
  static void Tell(Events events);
  static void Tell(const std::function<void()>& rule) { Tell(Hold(rule)); }

  // The same for an event of the window's own. False when there is no such event, or when it
  // happens only once and has.
  static bool ExeTutorial(int index, const EventSubject& subject = {});

  // Of several that say as much, the one that the player has heard least often: none comes twice in
  // a row.
  static void ExeOneOf(std::span<const data::EventId> events, const EventSubject& subject = {});

  // A text of the story: the arguments, with tabs between them, take the places of <0>, <1> and so
  // on, the company's name that of <team>, and what a button says that of <caption=…>.
  static String Replace(StringView text, StringView arguments = u"");
};

}  // namespace brothwick
