/*
 * Fills the bottom bar with the month's figures for the ramen or topping named in the Player's
 * taking info. Draw opens the bar and puts the shop's icon in it, then picks the row for the dish
 * and passes its sales and costs to DrawMoney. Names start from the left while counts and levels
 * are placed with FromRight, so the space between them follows the width of the bar.
 */
#include "game/main/panels/TakingPanel.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/BottomBar.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

using BottomBar::FromRight;

constexpr Lib::DigitOptions kRight{.anchor = Graphics::ANCHOR_RIGHT};

// The name may reach as far as FromRight(170), so one that starts at 55, behind an icon, has 24
// less room than one at 31.
void DrawName(Graphics& g, StringView name, int x) {
  Lib::DrawFitting(g, name, x, 7, FromRight(170) - x, Graphics::kTopLeft, COLOR_FONT_BLACK);
}

void DrawRamen(Graphics& g, const RamenRecipe& ramen) {
  constexpr int kBowls = 2;
  DrawName(g, ramen.GetName(), 31);
  Lib::DrawSeb(g, FromRight(221), 7, RESCOM_SEB_TEN, kBowls);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, ramen.monthly_.buyCount, FromRight(220), 7, kRight);
}

void DrawTopping(Graphics& g, const data::ToppingMaterial& topping) {
  constexpr int kBar = 31;
  const int x = FromRight(197);
  topping.DrawIcon(g, 31, 0);
  DrawName(g, topping.GetName(), 55);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, topping.monthlyBuyCount_, FromRight(177), 7,
                    kRight);
  if (Language::Japanese()) {
    Lib::DrawSeb(g, FromRight(177), 7, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_PIECES);
  }
  Lib::DrawSeb(g, x, 6, RESWINDOW_SEB_LEVEL_PLATE);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI_WHITE, topping.lv_, x + 34, 7, kRight);
  Lib::Fill(g, 0, {x, 17, kBar, 2});
  // Multiplied before dividing, or the whole percents would be cut to 0: a ratio of 50 fills 50 *
  // 31 / 100 = 15 pixels.
  Lib::Fill(g, 0x00E8BE, {x, 17, topping.GetNextExpRatio() * kBar / 100, 2});
}

void DrawMoney(Graphics& g, int64_t sale, int64_t cost) {
  enum Icon { SALE, COST };
  // Centres a block as wide as GameView::kWidth in a bar that may be wider.
  const int middle = (BottomBar::GetWidth() - GameView::kWidth) / 2;
  Lib::DrawSeb(g, middle + 10, 23, RESWINDOW_SEB_TAKING, SALE);
  Lib::DrawCommaNum(g, sale, middle + 105, 24, Graphics::ANCHOR_RIGHT);
  Lib::DrawSeb(g, middle + (Language::Japanese() ? 130 : 118), 23, RESWINDOW_SEB_TAKING, COST);
  Lib::DrawCommaNum(g, -cost, middle + 227, 24, Graphics::ANCHOR_RIGHT);
}

}  // namespace

void TakingPanel::Draw(Graphics& g) {
  const Player::TakingInfo& sale = Player::GetInstance().takingInfo_;
  if (!sale.store) return;
  BottomBar::Draw(g, {RESGAME_SEB_BTMBAR_2, BottomBar::kHigh}, [&] {
    sale.store->DrawStoreIcon(g, 8, 3);
    // A ramen goes before a topping; with neither, the bar holds just the shop's icon.
    if (sale.ramen) {
      DrawRamen(g, *sale.ramen);
      DrawMoney(g, sale.ramen->monthly_.salePrice, sale.ramen->monthly_.costPrice);
    } else if (sale.topping) {
      DrawTopping(g, *sale.topping);
      DrawMoney(g, sale.topping->monthlySalePrice_, sale.topping->monthlyCostPrice_);
    }
  });
}

}  // namespace brothwick
