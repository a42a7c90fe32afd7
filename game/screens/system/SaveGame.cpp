/*
 * Holds the two screens that save the game, one asked for by the player and one that runs by
 * itself. Both go through Save, which turns an exception into a text for the player, so a failed
 * save never ends the game loop. The manual screen reports either result and waits for a key,
 * while the automatic one closes by itself and pushes a message only on failure.
 */
#include "game/screens/system/SaveGame.h"

#include <system_error>

#include "framework/app/Keys.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MessageBox.h"
#include "game/records/AppData.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// Gives what went wrong, if anything did.
std::optional<String> Save(SaveKind kind) {
  // The error goes to the log in full; the player gets just the text from ExplainLostSave.
  try {
    AppData::GetInstance().SaveGame(kind);
    return {};
  } catch (const std::exception& error) {
    Log::Error(u"The game was not saved", error);
    return ExplainLostSave(error);
  }
}

void InitSave(SubForm& form) { form.GetWork<MessageWork>().text = u"ゲームセーブ中"; }

void ProSave(SubForm& form) {
  MessageWork& message = form.GetWork<MessageWork>();
  // Save runs within a single frame, so without this the result would replace the first message
  // before it could be seen.
  if (form.loopCounter_ == 1) return;  // first the player reads what is going on
  // The missing button also tells that nothing has been saved yet. Setting it below keeps the save
  // from running again in the next frame.
  if (message.buttons.IsEmpty()) {
    message.text = Save(SaveKind::Manual).value_or(u"ゲームセーブ完了");
    message.buttons = {u"了解"};
  } else if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) {
    form.Pop();
  }
}

const ScreenOps kSaveGame{.type = TYPE_SAVE, .init = InitSave, .pro = ProSave, .draw = DrawDialog};

void ProAutoSave(SubForm& form) {
  constexpr int kShown = 10;  // frames
  // Gives the sign time to be seen before the save starts.
  if (form.loopCounter_ < kShown) return;
  if (const auto failure = Save(SaveKind::Auto)) form.Push(*failure);
  form.Pop();
}

void DrawAutoSave(SubForm&, Graphics& g) {
  const GameView& view = GameView::GetInstance();
  // The right edge of an area of kWidth in the middle of the view: a view 80 wider than that
  // leaves 40 on the right.
  const int right = (view.GetGameWidth() + GameView::kWidth) / 2;
  Lib::DrawAnchorSeb(g, right - 2, view.GetGameHeight() - 4, RESCOM_SEB_SAVING, 0,
                     Graphics::ANCHOR_RIGHT | Graphics::ANCHOR_BOTTOM);
}

const ScreenOps kAutoSave{.type = TYPE_AUTO_SAVE, .pro = ProAutoSave, .draw = DrawAutoSave};

bool IsDiskFull(const std::exception& error) {
  // The reason lies in the exception inside, which can be looked at only by throwing it again.
  // Without one, or with one of another type, the disk doesn't count as full.
  const auto* const failure = dynamic_cast<const Exception*>(&error);
  if (!failure || !failure->Inner()) return false;
  try {
    std::rethrow_exception(failure->Inner());
  } catch (const std::system_error& reason) {
    return reason.code() == std::errc::no_space_on_device;
  } catch (...) {
    return false;
  }
}

}  // namespace

Ref<SubForm> MakeSaveGame() { return MakeRef<SubForm>(kSaveGame); }

Ref<SubForm> MakeAutoSave() { return MakeRef<SubForm>(kAutoSave); }

String ExplainLostSave(const std::exception& error) {
  String text = Language::LT(u"セーブに失敗しました");
  // Other errors get no second line, since the first sentence has to do.
  if (IsDiskFull(error)) {
    text += u"<br>" + Language::LT(u"保存先に空きがありません");
  } else if (dynamic_cast<const NotPermitException*>(&error)) {
    text += u"<br>" + Language::LT(u"保存先に書き込めません");
  }
  return text;
}

}  // namespace brothwick
