#include "game/shell/EventDriver.h"

#include <functional>

#include "runtime/compat/JString.h"
#include "runtime/util/Log.h"

namespace brothwick {

bool EventDriver::ExeEvent() {
  if (GetDelayEventStock().empty()) StartNextEvent();
  RunScripts();
  if (eventFormStock_.empty()) return false;
  const Ref<MyFormBase> screen = eventFormStock_.front();
  eventFormStock_.pop_front();
  ShowScreen(screen);
  return true;
}

void EventDriver::StartNextEvent() {
  for (int i = 0; i < GetEventsNum(); i++) {
    const Ptr<StoryEvent> event = GetEvent(i);
    if (!event) continue;
    if (const auto run = event->ExeAutoEvent()) {
      GetDelayEventStock().push_front(*run);
      return;
    }
  }
}

// The oldest first. A script may start further events, which join at the front.
void EventDriver::RunScripts() {
  std::list<DelayEvent>& stock = GetDelayEventStock();
  for (auto run = stock.rbegin(); run != stock.rend(); ++run) {
    const Ptr<StoryEvent> event = FindEvent(run->eventID_);
    if (!event) run->active_ = 1;  // a saved one that the table has lost
    while (!run->IsOver()) {
      const Ref<MyFormBase> screen = event->ExeEvent(*run);
      if (!screen) break;
      eventFormStock_.push_back(screen);
    }
  }
  stock.remove_if(std::mem_fn(&DelayEvent::IsOver));
}

bool EventDriver::StartEvent(int index, const StoryEvent::Subject& subject) {
  const Ptr<StoryEvent> event = FindEvent(index);
  if (!event) {
    Log::DebugLog(u"イベント番号" + JString::ValueOf(index) + u"は存在しません");
    return false;
  }
  const auto run = event->StartEvent(subject);
  if (run) GetDelayEventStock().push_front(*run);
  return run.has_value();
}

bool EventDriver::CheckEvent(int index) const {
  const Ptr<StoryEvent> event = FindEvent(index);
  return event && event->CheckEvent();
}

Ptr<StoryEvent> EventDriver::FindEvent(int index) const {
  return index >= 0 && index < GetEventsNum() ? GetEvent(index) : nullptr;
}

}  // namespace brothwick
