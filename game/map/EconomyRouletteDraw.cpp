/*
 * Draws the panel of the wheel from the state that ProEconomy moves on, without changing it. While
 * the step is OPEN the panel slides in from the right; during TURN it stands still and the entries
 * run down through the window, until the last one, the winner, fills it.
 */
#include <algorithm>

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/data/DataTables.h"
#include "game/data/Economy.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/map/EconomyRoulette.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

constexpr Size kPanel{223, 44};
constexpr Rect kWindow{0, 9, kPanel.Width, 26};  // shows one entry of the wheel
constexpr int kMiddle = 111;

void DrawEntry(Graphics& g, const data::Economy& trend, int y) {
  for (int star = 0; star < trend.rare_; star++) {
    Lib::DrawSeb(g, 15 + 6 * star, y + 11, RESWINDOW_SEB_SMALL_STAR);
  }
  g.DrawString(trend.name_, kMiddle, y + 8, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

void DrawTitle(Graphics& g) {
  constexpr Rect kPlate{56, -12, 111, 22};
  Lib::Outline(g, 0xFFFFFF, kPlate);
  Lib::FillAlpha(g, 0x00C400, Lib::Inset(kPlate, 1), 216, Lib::Veil::Needed);
  g.DrawString(u"ﾗｰﾒﾝﾙｰﾚｯﾄ", kMiddle, -1, Graphics::kCenter, Graphics::WHITE);
}

}  // namespace

void EconomyRoulette::DrawEconomy(Graphics& g) const {
  // Relies on the order of Step: IDLE and WAIT come before OPEN and show nothing.
  if (economyStep_ < OPEN) return;
  constexpr int kHighest = 137;  // below the panels of trophies and gifts, which may come meanwhile
  const bool isTurning = economyStep_ == TURN;
  const Point middle = Lib::GetWindowOrigin(kPanel), place{middle.X, std::max(middle.Y, kHighest)};
  const int x = isTurning ? place.X
                          : Graph::Easing(GameView::GetInstance().GetGameWidth(), place.X, 10,
                                          economyFrame_, 100);
  const Graphics::SavedState state(g);
  g.PushOriginBy(x, place.Y);
  Lib::DrawSeb(g, 0, 0, RESGAME_SEB_ROULETTE);

  // The way brings the last entry into the window: with 30 entries it is 26 * 29 = 754, and the
  // last, placed 754 higher than the first, ends at y = 9.
  const int way = kWindow.Height * (economyRoulette_.Size() - 1);
  int y = kWindow.Y + (isTurning ? Graph::Easing(0, way, 60, economyFrame_, 100) : 0);
  g.PushClipRect(kWindow.X, kWindow.Y, kWindow.Width, kWindow.Height);
  for (const int row : economyRoulette_) {
    DrawEntry(g, *DataTables::GetInstance().economyList_[row], y);
    y -= kWindow.Height;
  }
  g.PopClip();
  // After the clip is gone, as the plate reaches above the window.
  DrawTitle(g);
}

}  // namespace brothwick
