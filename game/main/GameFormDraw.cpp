#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/main/GameForm.h"
#include "game/main/panels/RegionSign.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/shell/AppData.h"

namespace brothwick {

// While a finger is on the map, it may leave it without letting go.
void GameForm::AddMapTouch(Graphics& g) const {
  if (!Active() || !mode_->IsMapTouchable()) return;
  const GameView& view = GameView::GetInstance();
  const bool isHeld = view.CheckFirstTouch(GameView::ID_CAMERA);
  const Rect map{0, VIEW_Y, view.GetGameWidth(), view.GetGameHeight() - VIEW_Y};
  GameView::AddTouch(g, GameView::ID_CAMERA, isHeld ? Rect{-1000, -1000, 4000, 4000} : map, 0,
                     TouchOption::Drag(1, 1, TouchOption::FLAG_CANCEL_SCREEN_LIMIT));
}

void GameForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  const GameView& view = GameView::GetInstance();
  const int width = view.GetGameWidth(), height = view.GetGameHeight();
  UpdateOffscreenTopBar(g);
  AddMapTouch(g);
  picture_.Draw(g);
  DrawGamePoint(g);
  RegionSign::Draw(g, loopCounter_);
  DrawMapName(g);
  DrawMoon(g);
  mode_->Draw(g);
  AppData::GetInstance().DrawPopup(g, view.GetSideSoftWidth(), height - 28, view.GetBottomWidth(),
                                   Popups::Place::Map);
  if (fadeFrame_ < kFadeFrames) {
    const int darkness = Graph::Easing(255, 0, kFadeFrames - 1, fadeFrame_, 0);
    Lib::FillAlpha(g, 0, {0, 0, width, height}, darkness, Lib::Veil::Needed);
  }
}

// Hops in for a moment when there are two maps and another one comes into view.
void GameForm::DrawMapName(Graphics& g) const {
  constexpr int kOpen = 2, kText = 6;
  if (!Active() || mapNameFrame_ >= kMapNameFrames) return;
  const int x = GameView::GetInstance().GetGameWidth() - 48;
  const int hop = std::min(mapNameFrame_ * 409, 4096);
  const int y = 43 - hop * (4096 - hop) / 4096 * 20 / 4096;
  const int width = Graph::Easing(0, 94, kOpen, mapNameFrame_, 10);
  Lib::DrawWide(g, *AppData::GetInstance().resGame_, RESGAME_SEB_VALUE_BANNER, x - width / 2, y,
                width);
  if (mapNameFrame_ < kText) return;
  g.SetColor(Graphics::WHITE);
  g.DrawStringBold(Language::LT(GetMap().IsMainShop() ? u"本店" : u"のれん横丁"), x, y + 5,
                   0xFF808080, Graphics::kTopCenter);
}

// The night goes by faster. The mark comes when the map's name has gone.
void GameForm::DrawMoon(Graphics& g) const {
  if (!mode_->IsTimeRunning() || mapNameFrame_ < kMapNameFrames) return;
  const ResourceManager& pack = *AppData::GetInstance().resGame_;
  const int way = Graph::Easing(44, 0, kMoonFrames, moonFrame_, 100);
  pack.DrawSeb(g, GameView::GetInstance().GetGameWidth() + way - 44, 48, RESGAME_SEB_MOON_ICON,
               loopCounter_ % pack.GetSeb(RESGAME_SEB_MOON_ICON).GetMaxFrame());
}

}  // namespace brothwick
