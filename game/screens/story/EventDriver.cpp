/*
 * Takes events out of the player's stock and turns them into windows. Hold cuts out what a rule
 * has just added, Tell works that off, and the functions for single events are built on these two.
 */
#include "game/screens/story/EventDriver.h"

#include "framework/app/FormManagerBase.h"
#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "game/data/DataTables.h"
#include "game/data/FixEvent.h"
#include "game/forms/FormsAbove.h"
#include "game/forms/SubForm.h"
#include "game/player/EventActions.h"
#include "game/player/Player.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

// Of several scenes the first one lies on top.
void EventDriver::Show(const data::StoryScene& scene) {
  FormManagerBase& forms = *FormManagerBase::GetInstance();
  forms.Push(forms.GetCurrentForm(), MakeStoryScreen(scene));
}

// New events come first in the stock.
EventDriver::Events EventDriver::Hold(const std::function<void()>& rule) {
  Events& stock = Player::GetInstance().delayEventStock_;
  const size_t before = stock.size();
  rule();
  Events started;
  // With 3 events before and 5 after, the cut lies 3 from the end and the first 2 move over. The
  // rule must not take older events out of the stock.
  started.splice(started.end(), stock, stock.begin(), std::prev(stock.end(), before));
  return started;
}

void EventDriver::Tell(Events events) {
  for (; !events.empty(); events.pop_back()) {
    DelayEvent& oldest = events.back();
    while (const auto scene = ExeEvent(oldest)) Show(*scene);
    // Going from the oldest to the newest and pushing each to the front gives unfinished events
    // their old order again.
    if (!oldest.isOver_) Player::GetInstance().delayEventStock_.push_front(oldest);
  }
}

bool EventDriver::ExeTutorial(int index, const EventSubject& subject) {
  Events started = Hold([&] { Player::GetInstance().StartEvent(index, subject); });
  // Has to be asked before the list is moved away.
  const bool isStarted = !started.empty();
  Tell(std::move(started));
  return isStarted;
}

void EventDriver::ExeOneOf(std::span<const data::EventId> events, const EventSubject& subject) {
  const auto countTimes = [](data::EventId event) {
    return DataTables::GetInstance().eventList_[event]->exeNum_;
  };
  // Among equal counts the first event wins. The span must not be empty.
  ExeTutorial(std::ranges::min(events, {}, countTimes), subject);
}

String EventDriver::Replace(StringView text, StringView arguments) {
  const String named =
      ReplaceCaptions(Language::LT(text, arguments), [](auto name) { return Language::LT(name); });
  // The name goes in last, so <team> also works inside arguments and captions, and nothing in the
  // name is taken for a tag.
  return StringUtil::Replace(named, u"<team>", Player::GetInstance().saveName_);
}

}  // namespace brothwick
