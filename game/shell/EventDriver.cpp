/*
 * Drives the story from a stock of running scripts that belongs to the player. ExeEvent fills an
 * empty stock with the first event whose time has come, then runs scripts until one asks for a
 * scene. ExeTutorial takes its run out of the stock and plays it until no further scene comes.
 */
#include "game/shell/EventDriver.h"

#include <functional>

#include "framework/app/FormManagerBase.h"
#include "framework/text/Language.h"
#include "game/data/FixEvent.h"
#include "game/data/GameProgress.h"
#include "game/player/Player.h"
#include "game/screens/story/StoryScreens.h"
#include "game/shell/AppData.h"
#include "runtime/compat/JString.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

std::list<DelayEvent>& GetStock() { return AppData::GetInstance().player_->delayEventStock_; }

void StartNextEvent() {
  const AppData& game = AppData::GetInstance();
  const data::GameProgress progress = game.GetProgress();
  for (const auto& event : game.eventList_) {
    if (!event) continue;
    if (const auto run = event->ExeAutoEvent(progress)) return GetStock().push_front(*run);
  }
}

// The oldest first.
std::optional<data::StoryScene> RunScripts() {
  std::list<DelayEvent>& stock = GetStock();
  std::optional<data::StoryScene> scene;
  for (auto run = stock.rbegin(); run != stock.rend() && !scene; ++run) {
    scene = data::FixEvent::ExeEvent(*run);
  }
  // Only after the loop, since removing a run during it could break the iterator that stands
  // there.
  stock.remove_if(std::mem_fn(&DelayEvent::IsOver));
  return scene;
}

// Of several scenes the first one lies on top.
void Show(const data::StoryScene& scene) {
  FormManagerBase& forms = *FormManagerBase::GetInstance();
  forms.Push(forms.GetCurrentForm(), MakeStoryScreen(scene));
}

}  // namespace

bool EventDriver::ExeEvent() {
  if (GetStock().empty()) StartNextEvent();
  const auto scene = RunScripts();
  if (scene) Show(*scene);
  return scene.has_value();
}

bool EventDriver::ExeTutorial(int index, const EventSubject& subject) {
  if (!AppData::GetInstance().player_->StartEvent(index, subject)) return false;
  // Relies on StartEvent having put the new run at the front. Taken out, it is not run again by
  // ExeEvent.
  DelayEvent run = GetStock().front();
  GetStock().pop_front();
  while (const auto scene = data::FixEvent::ExeEvent(run)) Show(*scene);
  return true;
}

String EventDriver::Replace(StringView text, StringView arguments) {
  // The arguments go in first, so the mark for the company's name is replaced inside them too.
  return StringUtil::Replace(Language::LT(text, arguments), u"<team>",
                             AppData::GetInstance().player_->saveName_);
}

}  // namespace brothwick
