#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/shell/AppData.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

const ShopMap& GetMap() { return *AppData::GetInstance().player_->mainShopMap_; }

// The part of the map that is seen.
Rect GetCamera() {
  const GameView& view = GameView::GetInstance();
  return GetMap().GetMainShopView({view.GetGameWidth(), view.GetGameHeight() - GameForm::VIEW_Y});
}

MapLight GetLight() {
  const AppData& game = AppData::GetInstance();
  if (game.IsQualityLow()) return {.isQualityLow = true};
  return {.color = game.date_.GetTimeZoneColor(),
          .areShopsClosed = game.date_.IsNightTime() && game.people_.IsHumanCustomerHomeState()};
}

void DrawCompanyName(Graphics& g) {
  constexpr int kHeight = 22;
  const AppData& game = AppData::GetInstance();
  const GameView& view = GameView::GetInstance();
  const String& name = game.player_->saveName_;
  const int x = view.GetSideSoftWidth(), y = view.GetGameHeight() - kHeight;
  const int width = view.GetBottomWidth();
  Lib::DrawWide(g, *game.resGame_, RESGAME_SEB_BTMBAR, x, y, width);
  g.DrawString(Lib::LF(g, name, width - 14), name, x + 8, y + 5, Graphics::kTopLeft,
               COLOR_FONT_BLACK);
}

}  // namespace

void GameForm::CreateOffscreen() {
  offGameScreen_ = Offscreen::CreateOffscreen(
      [this](Graphics& g, Offscreen& surface) {
        RenderGameScreen(g, surface);
        return true;
      },
      [this](Graphics& g, Offscreen&) {
        GetMap().DrawOffScreen(g, GetCamera(), groundLight_);
        return true;
      },
      [] {
        const Rect camera = GetCamera();
        return Offscreen::Layout{camera.Width + 1, camera.Height};
      });
}

void GameForm::RenderGameScreen(Graphics& g, Offscreen& surface) {
  AppData& game = AppData::GetInstance();
  const MapLight light = GetLight();
  if (light != groundLight_) {
    groundLight_ = light;
    surface.RenderStatics();
  }
  const Rect camera = GetCamera();
  surface.SetStaticsTransform(-camera.X, -camera.Y);

  game.ClearZSortObjects();  // a frame that failed has left its own
  game.RegistZSortEffect(game, GetMap().mode_, {});
  GetMap().RegistZSort(game, camera);
  game.people_.RegistZSort(game, GetMap());
  game.Zsort();
  g.PushOrigin(-camera.X, -camera.Y);
  game.DrawZSortObjects(g, light);
  game.people_.DrawOpt(g, GetMap());
  g.PopOrigin();
}

void GameForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  const GameView& view = GameView::GetInstance();
  const Size map{view.GetGameWidth() + 1, view.GetGameHeight() - VIEW_Y};  // to the last pixel
  g.DrawImage(offGameScreen_->GetImage(), 0, VIEW_Y, 0, 0, map.Width, map.Height);
  UpdateOffscreenTopBar(g);
  DrawGamePoint(g);
  DrawCompanyName(g);
  AppData::GetInstance().DrawPopup(g, view.GetSideSoftWidth(), view.GetGameHeight() - 28,
                                   view.GetBottomWidth(), Popups::Place::Map);
  if (fadeFrame_ < kFadeFrames) {
    const int darkness = Graph::Easing(255, 0, kFadeFrames - 1, fadeFrame_, 0);
    Lib::FillAlpha(g, 0, {0, 0, map.Width, view.GetGameHeight()}, darkness, Lib::Veil::Needed);
  }
}

}  // namespace brothwick
