#include "game/screens/system/SaveGame.h"

#include "framework/app/Keys.h"
#include "game/screens/MessageBox.h"
#include "game/shell/AppData.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

StringView Save() {
  try {
    AppData::GetInstance().SaveGame();
    return u"ゲームセーブ完了";
  } catch (const std::exception& error) {
    Log::Error(u"The game was not saved", error);
    return u"セーブに失敗しました";
  }
}

void InitSave(SubForm& form) { form.GetWork<MessageWork>().text = u"ゲームセーブ中"; }

void ProSave(SubForm& form) {
  MessageWork& message = form.GetWork<MessageWork>();
  if (form.loopCounter_ == 1) return;  // first the player reads what is going on
  if (message.buttons.IsEmpty()) {
    message.text = Save();
    message.buttons = {u"了解"};
  } else if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) {
    form.Pop(0);
  }
}

const ScreenOps kSaveGame{.type = TYPE_SAVE, .init = InitSave, .pro = ProSave, .draw = DrawDialog};

}  // namespace

Ref<SubForm> MakeSaveGame() { return MakeRef<SubForm>(kSaveGame); }

}  // namespace brothwick
