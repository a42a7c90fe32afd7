#include "game/main/GameForm.h"

#include "game/screens/system/MainSubMenu.h"
#include "game/screens/system/SaveGame.h"
#include "game/shell/AppData.h"
#include "host/Clock.h"
#include "host/Host.h"

namespace brothwick {

bool GameForm::Init() {
  AppData& game = AppData::GetInstance();
  game.PlayBgm(RESSND_BGM_MAIN_INTRO);
  game.LoadSeason(game.date_.GetSeason());
  SetSoftLabel(SOFT_SAVE, SOFT_MENU);
  secondStart_ = host::Host::Get().GetClock().Elapsed();
  CreateOffscreen();
  return MyFormBase::Init();
}

bool GameForm::Update() {
  if (fadeFrame_ < kFadeFrames) return ++fadeFrame_ < kFadeFrames;
  AppData& game = AppData::GetInstance();
  if (IsPushSoftLabel(SOFT_SAVE)) {
    Push(MakeSaveGame());
    return true;
  }
  if (IsPushSoftLabel(SOFT_MENU)) {
    Push(MakeSystemMenu());
    return true;
  }
  game.UpdataPopup(Popups::Place::Map);
  PassSecond();
  RunTicks();
  return true;
}

bool GameForm::Finish() {
  offGameScreen_ = nullptr;
  return true;
}

}  // namespace brothwick
