/*
 * Asks for the mode and the name of a new game, one step after the other. processStep_ says
 * whether the keys go to the mode list or the name panel, and select_ carries the chosen row from
 * the first step to the second. Slot and takeData are set when the form is made; name and mode
 * join them once a name has come back, just before the form closes with kStart.
 */
#include "game/screens/system/StartGame.h"

#include "framework/app/MainPanel.h"
#include "framework/text/Language.h"
#include "game/data/BannedWords.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

constexpr int kModes = 2;  // of GameMode

enum Step : int { START_GAME_PRO_SELECT, START_GAME_PRO_MODE };
// kStart has to stay 1, the result by which the caller knows that the game may begin.
enum Answer : int { kBack, kStart };

// How hard the game is to be is a question for those who have finished one.
void InitStartGame(SubForm& form) {
  const bool isFirstGame = !AppData::GetInstance().HasFinishedGame();
  form.GoTo(isFirstGame ? START_GAME_PRO_MODE : START_GAME_PRO_SELECT);
}

void ChooseMode(SubForm& form) {
  if (SubForm::MoveByKeys(form.select_, kModes, KEY_UP, KEY_DOWN)) return;
  if (IsPushKey(KEY_SELECT)) {
    form.GoTo(START_GAME_PRO_MODE);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop(kBack);
  }
}

void EnterName(SubForm& form) {
  constexpr int kMaxLength = 16;
  const Ref<MainPanel> panel =
      MakeRef<MainPanel>(u"店の名前", Language::TranslateText(Player::defTeamName), kMaxLength);
  panel->SetCheck(BannedWords::FindFault);
  // No name means that the panel was left. Who could choose a mode returns to that choice; in a
  // first game there is no earlier step, so the whole form closes.
  panel->Show([&form](const std::optional<String>& name) {
    if (name) {
      GameStart& start = form.GetWork<StartGameWork>().start;
      start.saveName = *name;
      // The row is taken as the GameMode itself, so the rows in DrawStartGame have to keep the
      // order of that enum.
      start.mode = static_cast<GameMode>(form.select_);
      form.Pop(kStart);
    } else if (AppData::GetInstance().HasFinishedGame()) {
      form.GoTo(START_GAME_PRO_SELECT);
    } else {
      form.Pop(kBack);
    }
  });
}

void ProStartGame(SubForm& form) {
  form.processStep_ == START_GAME_PRO_SELECT ? ChooseMode(form) : EnterName(form);
}

void DrawStartGame(SubForm& form, Graphics& g) {
  if (form.processStep_ != START_GAME_PRO_SELECT) return;
  const Choice modes[kModes] = {{.text = u"ノーマル"}, {.text = u"<co=255,80,0>ハード</co>"}};
  DrawSubCommandBox(form, g, u"モード選択", modes, form.select_, GameView::VALUE_SELECT);
}

const ScreenOps kStartGame{.type = TYPE_START_GAME,
                           .rightKey = SOFT_MODORU,
                           .init = InitStartGame,
                           .pro = ProStartGame,
                           .draw = DrawStartGame};

}  // namespace

Ref<SubForm> MakeStartGame(int slot, bool takeData) {
  Ref<SubForm> form = MakeRef<SubForm>(kStartGame);
  form->GetWork<StartGameWork>().start = {.slot = slot, .takeData = takeData};
  return form;
}

}  // namespace brothwick
