#include "game/main/panels/RegionSign.h"

#include "framework/render/Graphics.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/StatusBar.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

constexpr int kTop = StatusBar::kHeight;

void DrawGauge(Graphics& g, int x, int percent, int color, int loopCounter) {
  constexpr int kHeight = 14, kLow = 50, kPulse = 30;
  const Rect frame{x, kTop, 4, kHeight + 2};
  Lib::Fill(g, 0, frame);
  const int height = percent * kHeight / 100;
  Lib::Fill(g, color, {x + 1, kTop + 1 + kHeight - height, 2, height});
  if (percent > kLow) return;
  const int alpha = Lib::Easing2(0, 255, kPulse, loopCounter % kPulse, 0);
  Lib::FillAlpha(g, 0xFF0000, frame, alpha, Lib::Veil::Needed);
}

void DrawStreet(Graphics& g, const data::Region& region, int right, int loopCounter) {
  enum Icon { VIBRANCY, APPETITE, PLATE };
  Lib::DrawSeb(g, right - 92, kTop, RESGAME_SEB_REGION_STATE_ICON, PLATE);
  Lib::DrawSeb(g, right - 90, kTop, RESGAME_SEB_REGION_STATE_ICON, VIBRANCY);
  DrawGauge(g, right - 75, region.GetVibrancyRatio(), 0x61D2FF, loopCounter);
  Lib::DrawSeb(g, right - 70, kTop, RESGAME_SEB_REGION_STATE_ICON, APPETITE);
  DrawGauge(g, right - 55, region.GetAppetiteRatio(), 0xFFE111, loopCounter);
  if (region.IsWarning()) Lib::DrawSeb(g, right - 90, kTop, RESGAME_SEB_TRANSFER_BALLOON);
}

}  // namespace

void RegionSign::Draw(Graphics& g, int loopCounter) {
  const Player& player = Player::GetInstance();
  const int right = GameView::GetInstance().GetGameWidth();
  const bool isStreet = player.mapFocus_ == ShopMap::MODE_MAIN;
  const bool isReady = player.CheckEventFlag(FLAG_REVIEW_OPEN) && player.IsCharengeGradeRank();
  if (isReady && loopCounter / 12 % 2 == 0) {
    Lib::DrawSeb(g, right - (isStreet ? 133 : 149), kTop + 3, RESGAME_SEB_GRADE_RANK_OK);
  }
  if (!isStreet) {
    Lib::DrawSeb(g, right - 106, kTop, RESGAME_SEB_ALL_POPULAR_MINI);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI_WHITE, player.GetMuseumAllPoplar(), right - 70,
                      kTop + 6, {.anchor = Graphics::ANCHOR_CENTER});
  } else if (HasGauges()) {
    DrawStreet(g, player.GetRegion(), right, loopCounter);
  }
}

bool RegionSign::HasGauges() {
  return Player::GetInstance().mapFocus_ == ShopMap::MODE_MAIN && Player::CheckDownEnableRegion();
}

void RegionSign::AddTouch(Graphics& g) {
  if (!HasGauges()) return;
  const int right = GameView::GetInstance().GetGameWidth();
  GameView::AddTouch(g, GameView::ID_KEYCLICK, Rect{right - 90, kTop, 40, 38}, kExplain);
}

}  // namespace brothwick
