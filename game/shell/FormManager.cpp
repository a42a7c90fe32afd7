#include "game/shell/FormManager.h"

#include "framework/app/Canvas.h"
#include "game/forms/Outside.h"
#include "game/screens/story/TalkWindow.h"
#include "game/screens/system/MainSubMenu.h"

namespace brothwick {

bool FormManager::DoTerminationDialog() {
  return !Outside::AskToQuit() && FormManagerBase::DoTerminationDialog();
}

StringView FormManager::GetTerminationQuestion() const {
  return AppData::GetInstance().IsPlaying() ? kEndUnsaved
                                            : FormManagerBase::GetTerminationQuestion();
}

void FormManager::PreUpdate() {
  FormManagerBase::PreUpdate();
  OpenDebugMenu();
  const Ref<FormBase> top = GetTopForm();
  const bool isNew = std::exchange(top_, top).lock() != top;
  if (auto* const screen = dynamic_cast<SubForm*>(top.get())) {
    if (isNew) screen->Surprise();
    IgnoreHastyKeys(*screen);
    PartSpeakers(*screen);
  } else {
    speaker_.clear();
  }
}

// Developers have a menu over the map, over the title, and where a soup waits for its next
// material. The same key goes on with a game that they have stopped there.
void FormManager::OpenDebugMenu() {
  const auto& makeMenu = Outside::Get().makeDebugMenu;
  if (!makeMenu) return;
  const Ref<FormBase> top = GetTopForm();
  const auto* const screen = dynamic_cast<const SubForm*>(top.get());
  const bool isAtPot = screen && screen->GetType() == TYPE_COOK_SOUP && screen->processStep_ == 0;
  if (top->GetId() != FORMID_GAME && top->GetId() != FORMID_TITLE && !isAtPot) return;
  if (!Canvas::GetInstance().CheckKeyPulse(KEY_0)) return;
  IsPause() ? SetPause(false) : Push(makeMenu());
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
