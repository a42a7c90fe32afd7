/*
 * Each event swings between a wait and a pause, and its call comes at the moment when the wait
 * turns into the pause.
 */
#include "kit/publisher/RepeateEventManager.h"

namespace brothwick {

void RepeateEventManager::DoUpdate(float seconds) {
  // Events that a call adds now get higher numbers and wait for the next update.
  const int newest = lastId_;
  for (auto at = events_.begin(); at != events_.end() && at->first <= newest;) {
    const int id = at->first;
    Running& running = at->second;
    running.time += seconds;
    const EventArgs& event = running.event;
    if (running.time >= (running.isPause ? event.beforeNextTime : event.limitTime)) {
      running.time = 0;
      running.isPause = !running.isPause;
      if (running.isPause) {
        // The call is copied because the event may be gone before or while it runs, by the erase
        // below or by its own Remove.
        const auto call = event.call;
        const bool isLast = event.times && ++running.calls >= *event.times;
        if (isLast) events_.erase(at);
        call();
      }
    }
    // The call may have erased any event, so the next is looked up by number instead of through
    // the old iterator.
    at = events_.upper_bound(id);
  }
}

}  // namespace brothwick
