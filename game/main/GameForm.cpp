#include "game/main/GameForm.h"

#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/main/GameView.h"
#include "game/player/Player.h"
#include "game/screens/SaveGame.h"
#include "game/shell/AppData.h"
#include "game/shell/LibDrawing.h"
#include "game/shell/LibTexts.h"
#include "game/shell/TitleForm.h"
#include "runtime/compat/JString.h"

namespace brothwick {

bool GameForm::Init() {
  AppData::GetInstance().PlayBgm(RESSND_BGM_MAIN_INTRO);
  SetSoftLabel(SOFT_SAVE, SOFT_MODORU);
  return MyFormBase::Init();
}

bool GameForm::Update() {
  if (IsPushSoftLabel(SOFT_SAVE)) {
    Push(MakeSaveGame());
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    GetFormManager()->ChangeCurrentForm(MakeRef<TitleForm>());
  }
  return true;
}

void GameForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  constexpr Size kWindow{198, 76};
  const AppData& game = AppData::GetInstance();
  const GameView& view = GameView::GetInstance();
  Lib::FillCheck(g, {0, 0, view.GetGameWidth(), view.GetGameHeight()}, 0x8CC152, 0x9BD05F, {}, 16);
  DrawWindow(g, kWindow, {}, game.player_->saveName_);
  const String date = JString::ValueOf(game.save_.ints[SAVEI_YEAR]) + u"\t" +
                      JString::ValueOf(game.save_.ints[SAVEI_MONTH]);
  g.DrawString(Language::LT(u"<0>年<1>月", date), kWindow.Width / 2, 30, Graphics::ANCHOR_CENTER,
               0xFF1E1E1E);
  g.DrawString(Lib::YEN(game.player_->GetMoney()), kWindow.Width / 2, 50, Graphics::ANCHOR_CENTER,
               0xFF1E1E1E);
}

}  // namespace brothwick
