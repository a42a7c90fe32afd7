#include "game/screens/system/SaveGame.h"

#include "framework/app/Keys.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MessageBox.h"
#include "game/records/AppData.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr StringView kFailed = u"セーブに失敗しました";

bool Save(SaveKind kind) {
  try {
    AppData::GetInstance().SaveGame(kind);
    return true;
  } catch (const std::exception& error) {
    Log::Error(u"The game was not saved", error);
    return false;
  }
}

void InitSave(SubForm& form) { form.GetWork<MessageWork>().text = u"ゲームセーブ中"; }

void ProSave(SubForm& form) {
  MessageWork& message = form.GetWork<MessageWork>();
  if (form.loopCounter_ == 1) return;  // first the player reads what is going on
  if (message.buttons.IsEmpty()) {
    message.text = Save(SaveKind::Manual) ? u"ゲームセーブ完了" : kFailed;
    message.buttons = {u"了解"};
  } else if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) {
    form.Pop();
  }
}

const ScreenOps kSaveGame{.type = TYPE_SAVE, .init = InitSave, .pro = ProSave, .draw = DrawDialog};

void ProAutoSave(SubForm& form) {
  constexpr int kShown = 10;  // frames
  if (form.loopCounter_ < kShown) return;
  if (!Save(SaveKind::Auto)) form.Push(kFailed);
  form.Pop();
}

void DrawAutoSave(SubForm&, Graphics& g) {
  const GameView& view = GameView::GetInstance();
  const int right = (view.GetGameWidth() + GameView::kWidth) / 2;
  Lib::DrawAnchorSeb(g, Lib::GetCommonPack(), right - 2, view.GetGameHeight() - 4,
                     RESCOM_SEB_SAVING, 0, Graphics::ANCHOR_RIGHT | Graphics::ANCHOR_BOTTOM);
}

const ScreenOps kAutoSave{.type = TYPE_AUTO_SAVE, .pro = ProAutoSave, .draw = DrawAutoSave};

}  // namespace

Ref<SubForm> MakeSaveGame() { return MakeRef<SubForm>(kSaveGame); }

Ref<SubForm> MakeAutoSave() { return MakeRef<SubForm>(kAutoSave); }

}  // namespace brothwick
