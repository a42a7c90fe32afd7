#include "game/main/GameForm.h"

#include "framework/app/FormManagerBase.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/screens/SaveGame.h"
#include "game/shell/AppData.h"
#include "game/shell/TitleForm.h"

namespace brothwick {

bool GameForm::Init() {
  AppData& game = AppData::GetInstance();
  game.PlayBgm(RESSND_BGM_MAIN_INTRO);
  game.LoadSeason(GameClock::GetSeason(game.save_.ints[SAVEI_MONTH]));
  SetSoftLabel(SOFT_SAVE, SOFT_MODORU);
  CreateOffscreen();
  return MyFormBase::Init();
}

bool GameForm::Update() {
  AppData& game = AppData::GetInstance();
  if (IsPushSoftLabel(SOFT_SAVE)) {
    Push(MakeSaveGame());
    return true;
  }
  if (IsPushSoftLabel(SOFT_MODORU)) {
    GetFormManager()->ChangeCurrentForm(MakeRef<TitleForm>());
    return true;
  }
  game.UpdataPopup(Popups::Place::Map);
  game.UpdataEffect();
  game.ProlikePopup();
  game.player_->MapFrame();
  return true;
}

bool GameForm::Finish() {
  offGameScreen_ = nullptr;
  return true;
}

}  // namespace brothwick
