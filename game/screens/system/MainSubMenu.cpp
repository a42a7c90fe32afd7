#include "game/screens/system/MainSubMenu.h"

#include <array>
#include <span>

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "game/player/Player.h"
#include "game/screens/Buttons.h"
#include "game/screens/MessageBox.h"
#include "game/screens/shops/BuildMenu.h"
#include "game/screens/system/HighScore.h"
#include "game/screens/system/Manual.h"
#include "game/screens/system/SaveGame.h"
#include "game/screens/system/Settings.h"
#include "game/shell/TitleForm.h"

namespace brothwick {
namespace {

// A row opens a screen, or asks whether the player really wants to leave.
struct Entry {
  StringView caption;
  Ref<SubForm> (*open)();
  bool isForMap = false;  // the screen leads back there, not to this menu
  StringView question;
  void (*leave)(FormManagerBase& forms);
};

void EndGame(FormManagerBase& forms) { forms.RemoveAllForms(); }
void GoToTitle(FormManagerBase& forms) { forms.ChangeCurrentForm(MakeRef<TitleForm>()); }

constexpr std::array<Entry, 7> kSystemMenu = {{
    {.caption = u"建築", .open = MakeBuildMenu, .isForMap = true},
    {.caption = u"セーブ", .open = MakeSaveGame},
    {.caption = u"遊び方", .open = MakeManual},
    {.caption = u"設定を変更", .open = MakeSettings},
    {.caption = u"ハイスコア", .open = MakeHighScore},
    {.caption = u"ゲーム終了", .question = kEndUnsaved, .leave = EndGame},
    {.caption = u"タイトルへ",
     .question = u"ゲームを保存せず<br>タイトルに戻ります",
     .leave = GoToTitle},
}};

// Before the second map opens there is nothing to build.
std::span<const Entry> GetEntries() {
  const bool canBuild = Player::GetInstance().CheckEventFlag(FLAG_MAP_CHANGE);
  return std::span(kSystemMenu).subspan(canBuild ? 0 : 1);
}

void Choose(SubForm& form, const Entry& entry) {
  if (entry.open) {
    form.Push(entry.open());
    if (entry.isForMap) form.Pop(0);
  } else {
    form.Push(entry.question, BUTTONSTR_HAI_IIE, kNo);
  }
}

void ProMainSubMenu(SubForm& form) {
  const auto entries = GetEntries();
  if (form.TakeAnswer() == kYes) return entries[form.select_].leave(*form.GetFormManager());
  if (SubForm::MoveByKeys(form.select_, entries.size(), KEY_UP, KEY_DOWN)) return;
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    Choose(form, entries[form.select_]);
  } else if (IsPushSoftLabel(SOFT_SAVE)) {
    form.Push(MakeSaveGame());
    form.Pop(0);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop(0);
  }
}

void DrawMainSubMenu(SubForm& form, Graphics& g) {
  const auto entries = GetEntries();
  const int rows = static_cast<int>(entries.size()), step = 162 / rows;
  form.DrawWindow(g, {229, 193}, {}, u"メニュー");
  for (int row = 0; row < rows; row++) {
    DrawSubMenuBox(form, g, entries[row].caption, {26, 24 + row * step, 178, step - 3},
                   row == form.select_,
                   TouchCommand::Drug(GameView::VALUE_SELECT | row, TouchCommand::Hint::Hidden,
                                      TouchCommand::Reach::Exact));
  }
}

const ScreenOps kSystem{.type = TYPE_MAIN_SUB_MENU,
                        .leftKey = SOFT_SAVE,
                        .rightKey = SOFT_MODORU,
                        .isMenu = true,
                        .pro = ProMainSubMenu,
                        .draw = DrawMainSubMenu};

}  // namespace

Ref<SubForm> MakeSystemMenu() { return MakeRef<SubForm>(kSystem); }

}  // namespace brothwick
