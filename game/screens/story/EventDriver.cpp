#include "game/screens/story/EventDriver.h"

#include "framework/app/FormManagerBase.h"
#include "framework/text/Language.h"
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

bool EventDriver::ExeTutorial(int index, const EventSubject& subject) {
  Player& player = Player::GetInstance();
  if (!player.StartEvent(index, subject)) return false;
  DelayEvent run = player.delayEventStock_.front();
  player.delayEventStock_.pop_front();
  while (const auto scene = ExeEvent(run)) Show(*scene);
  return true;
}

String EventDriver::Replace(StringView text, StringView arguments) {
  return StringUtil::Replace(Language::LT(text, arguments), u"<team>",
                             Player::GetInstance().saveName_);
}

}  // namespace brothwick
