#include "framework/app/FormManagerBase.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/SubForm.h"
#include "game/main/GameForm.h"
#include "game/main/panels/RegionSign.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"

namespace brothwick {

// A finger that holds the map may leave it, and passes over whatever else can be touched. The
// window may end within a unit.
void GameForm::AddMapTouch(Graphics& g) const {
  if (!Active() || !mode_->IsMapInView()) return;
  const GameView& view = GameView::GetInstance();
  const Rect map{0, MapCamera::VIEW_Y, view.GetGameWidth(),
                 view.GetGameHeight() + 1 - MapCamera::VIEW_Y};
  const bool isHeld = IsMapHeld();
  const int flags =
      TouchOption::FLAG_CANCEL_SCREEN_LIMIT | (isHeld ? TouchOption::FLAG_TOP_PRIORITY : 0);
  GameView::AddTouch(g, GameView::ID_CAMERA, isHeld ? Rect{-1000, -1000, 4000, 4000} : map, 0,
                     TouchOption::Drag(1, 1, flags));
}

// Each half of the status bar leads to the other map. It lights up under a finger.
void GameForm::DrawMapButtons(Graphics& g) {
  if (!Active() || mode_->IsBuildState() || mode_->GetWindow()) return;
  if (!Player::GetInstance().CheckEventFlag(FLAG_MAP_CHANGE)) return;
  constexpr GameView::Id kId = GameView::ID_KEYCLICK;
  constexpr KeyId kKeys[] = {KEYID_2, KEYID_1};
  const int half = GameView::GetInstance().GetGameWidth() / 2;
  for (int side = 0; side < 2; side++) {
    const KeyId key = kKeys[side];
    const Sprite face = Lib::GetSprite(RESGAME_SEB_MAP_CHANGE_CURSOR, side);
    const int x = side * half + (half - face.width) / 2 - face.x, y = 2;
    if (GameView::GetInstance().CheckFirstTouch(kId, key)) {
      Lib::DrawSeb(g, x, y, RESGAME_SEB_MAP_CHANGE_CURSOR, side);
    }
    if (IsLetGo(kId, key)) Flash(g, x, y, RESGAME_SEB_MAP_CHANGE_CURSOR, face);
    GameView::AddTouch(g, kId, Rect{side * half, 0, half, MapCamera::VIEW_Y}, key);
  }
}

bool GameForm::IsCovered() const {
  const FormManagerBase& forms = *GetFormManager();
  for (int i = forms.GetFormsNum() - 1; forms.GetForm(i).get() != this; i--) {
    const auto* const above = dynamic_cast<const SubForm*>(forms.GetForm(i).get());
    if (above && above->CoversAll()) return true;
  }
  return false;
}

// What the guests have to tell comes first, but stands still with them while the player builds.
Popups::Place GameForm::GetPopupPlace() const {
  return mode_->IsTimeRunning() ? Popups::Place::Map : Popups::Place::Elsewhere;
}

void GameForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  if (IsCovered()) return;
  const GameView& view = GameView::GetInstance();
  const int width = view.GetGameWidth(), height = view.GetGameHeight();
  StatusBar::UpdateOffscreenTopBar(g);
  AddMapTouch(g);
  picture_.Draw(g);
  DrawMapButtons(g);
  StatusBar::DrawGamePoint(g);
  RegionSign::Draw(g, loopCounter_);
  DrawMapName(g);
  DrawMoon(g);
  mode_->Draw(g);
  if (Active() && mode_->IsMapInView()) {
    AppData::GetInstance().DrawPopup(g, view.GetSideSoftWidth(), height - 28, view.GetBottomWidth(),
                                     GetPopupPlace());
  }
  if (fadeFrame_ < kFadeFrames) {
    const int darkness = Graph::Easing(255, 0, kFadeFrames - 1, fadeFrame_, 0);
    Lib::FillAlpha(g, 0, {0, 0, width, height}, darkness, Lib::Veil::Needed);
  }
}

// Hops in for a moment when there are two maps and another one comes into view.
void GameForm::DrawMapName(Graphics& g) const {
  constexpr int kOpen = 2, kText = 6;
  if (!mode_->IsTimeRunning() || mapNameFrame_ >= kMapNameFrames) return;
  const int x = GameView::GetInstance().GetGameWidth() - 48;
  const int hop = std::min(mapNameFrame_ * 409, 4096);
  const int y = StatusBar::kBelowPoints + 5 - hop * (4096 - hop) / 4096 * 20 / 4096;
  const int width = Graph::Easing(0, 94, kOpen, mapNameFrame_, 10);
  Lib::DrawWide(g, x - width / 2, y, RESGAME_SEB_VALUE_BANNER, width);
  if (mapNameFrame_ < kText) return;
  g.DrawString(Language::LT(GetMap().IsMainShop() ? u"本店" : u"のれん横丁"), x, y + 5,
               Graphics::kTopCenter, COLOR_FONT_BLACK);
}

// The night goes by faster. The mark comes when the map's name has gone.
void GameForm::DrawMoon(Graphics& g) const {
  if (!mode_->IsTimeRunning() || mapNameFrame_ < kMapNameFrames) return;
  const int way = Graph::Easing(44, 0, kMoonFrames, moonFrame_, 100);
  Lib::DrawSeb(g, GameView::GetInstance().GetGameWidth() + way - 44, StatusBar::kBelowPoints,
               RESGAME_SEB_MOON_ICON,
               loopCounter_ % Lib::GetSeb(RESGAME_SEB_MOON_ICON).GetMaxFrame());
}

}  // namespace brothwick
