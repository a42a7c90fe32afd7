#include "game/shell/FormManager.h"

#include "framework/app/Canvas.h"
#include "game/screens/story/TalkWindow.h"
#include "game/screens/system/MainSubMenu.h"

namespace brothwick {

StringView FormManager::GetTerminationQuestion() const {
  return AppData::GetInstance().IsPlaying() ? kEndUnsaved
                                            : FormManagerBase::GetTerminationQuestion();
}

void FormManager::PreUpdate() {
  FormManagerBase::PreUpdate();
  if (auto* const screen = dynamic_cast<SubForm*>(GetTopForm().get())) {
    IgnoreHastyKeys(*screen);
    PartSpeakers(*screen);
  } else {
    speaker_.clear();
  }
}

// What the player presses while one screen, or one step of it, follows another was meant for the
// first one.
void FormManager::IgnoreHastyKeys(const SubForm& screen) {
  constexpr int kDeafUpdates = 2;
  const std::pair<int, int> step{screen.GetType(), screen.processStep_};
  if (std::exchange(screenStep_, step) != step) deafUpdates_ = kDeafUpdates;
  if (deafUpdates_ == 0) return;
  deafUpdates_--;
  Canvas::GetInstance().ClearKeyBuffer();
}

// The window closes for a moment before somebody else answers.
void FormManager::PartSpeakers(SubForm& screen) {
  constexpr int kPause = 5;
  const String speaker = screen.GetType() == TYPE_TALK ? GetSpeakerName(screen) : String();
  const String before = std::exchange(speaker_, speaker);
  if (!before.empty() && !speaker.empty() && before != speaker) screen.wait_ = kPause;
}

}  // namespace brothwick
