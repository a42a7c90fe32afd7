#include "game/shell/FormManager.h"

#include "framework/app/Canvas.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Outside.h"
#include "game/records/AppData.h"
#include "game/screens/story/TalkWindow.h"
#include "game/screens/system/MainSubMenu.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

// Whatever blinks, glows or hops does so in step with its like, wherever it is drawn. After a start
// that has failed a pack may be missing.
void MoveMarks() {
  const auto move = [](const Ref<ResourceManager>& pack, std::initializer_list<int> marks) {
    if (!pack) return;
    for (const int mark : marks) pack->GetSeb(mark).Frame();
  };
  const ResourcePacks& packs = ResourcePacks::GetInstance();
  move(packs.resCom_, {RESCOM_SEB_FINGER_D, RESCOM_SEB_NEW, RESCOM_SEB_MAX_MINI});
  move(packs.resGame_, {RESGAME_SEB_AURA, RESGAME_SEB_FEVER, RESGAME_SEB_NEXT_STORE});
  move(packs.resWindow_, {RESWINDOW_SEB_MENU_NEW, RESWINDOW_SEB_CAUTION, RESWINDOW_SEB_KNOWN_COMBO,
                          RESWINDOW_SEB_NEW_RECORD});
}

}  // namespace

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

void FormManager::Updated() {
  SoundRequests::GetInstance().PlaySeFinal();
  AppData::GetInstance().RealTimeProcess();
  const bool isLoading = GetTopForm() && GetTopForm()->GetId() == FORMID_BOOT;
  if (!isLoading) MoveMarks();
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
  if (!IsPushKey(KEY_0)) return;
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
  if (!before.empty() && speaker.empty()) screen.EndTalk();
  if (!before.empty() && !speaker.empty() && before != speaker) screen.wait_ = kPause;
}

}  // namespace brothwick
