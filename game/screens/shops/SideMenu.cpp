/*
 * Draws the page of a shop's menu on which its toppings stand, and tells whether one more would
 * fit. DrawSideMenu hands the shelf a callback that fills one row for a topping of the shop. Then
 * DrawDemand adds a box with the cost of the chosen topping and the appetite of the player's
 * region. Both take the choice from form.select_, and nothing here changes the shop.
 */
#include "game/screens/shops/SideMenu.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Region.h"
#include "game/data/StoreData.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/ramen/RamenBoxes.h"

namespace brothwick {
namespace {

void DrawTopping(SubForm& form, Graphics& g, Point corner, const data::ToppingMaterial& topping,
                 bool isFocused) {
  DrawFoodRow(form, g, corner, Language::LT(topping.name_), 64, isFocused);
  topping.DrawBox2(g, corner.X + 3, corner.Y + 2, 54, 43);
  DrawFoodValue(g, corner, 0, u"価格", topping.GetSalePrice());
  DrawFoodValue(g, corner, 1, u"販売", topping.monthlyBuyCount_);
  DrawFoodValue(g, corner, 2, u"味", topping.GetFlavor());
  DrawFoodValue(g, corner, 3, u"魅力", topping.GetCharm());
}

void DrawLabel(Graphics& g, StringView label, int right, int y, int color) {
  Lib::DrawFitting(g, label, right, y, 42, Graphics::ANCHOR_RIGHT, color);
}

// What they bring and cost, and how many will be bought.
void DrawDemand(SubForm& form, Graphics& g, const Vector<Ptr<data::ToppingMaterial>>& toppings) {
  constexpr int kMiddle = kRamenValues.X + kRamenValues.Width / 2, kY = kRamenValues.Y + 22;
  constexpr int kSmall = 11;
  Lib::DrawBox(g, kRamenValues);
  g.PushFont(g.GetFont().Resize(kSmall));
  g.DrawString2(u"販売地域の<co=25,25,255>食欲</co>が高いほど購入されます", kMiddle,
                kRamenValues.Y + 6, Graphics::kTopCenter, COLOR_FONT_BLACK);
  g.PopFont();
  // The choice can lie past the last topping, as it does when the menu is empty. Then the box
  // shows the appetite alone.
  if (toppings.HasIndex(form.select_)) {
    DrawLabel(g, u"材料費", 54, kY, COLOR_FONT_DARK_RED);
    // Negated, so that it reads as money going out: a cost of 120 is drawn from -120.
    Lib::DrawCommaNum(g, -toppings[form.select_]->GetCostPrice(), 58, kY + 3,
                      Graphics::ANCHOR_LEFT);
  }
  DrawLabel(g, u"食欲", 132, kY, COLOR_FONT_BLUE);
  Lib::DrawMater(g, 136, kY + 3, RESWINDOW_SEB_APPETITE,
                 Player::GetInstance().GetRegion().GetAppetiteRatio());
}

}  // namespace

// The kind of shop sets the limit: with three places, two toppings leave room and three do not.
bool HasSideRoom(const StoreInfo& shop) {
  return shop.sideMenu_.Size() < shop.GetBaseModelData().sideMenuNum_;
}

void DrawSideMenu(SubForm& form, Graphics& g, const StoreInfo& shop) {
  const auto& toppings = shop.sideMenu_;
  // Decides how the shelf ends, so a full menu offers no further place.
  const LastRow last = HasSideRoom(shop) ? LastRow::Room : LastRow::Food;
  DrawFoodShelf(form, g, toppings.Size(), last, [&](int place, Point corner) {
    DrawTopping(form, g, corner, *toppings[place], place == form.select_);
  });
  DrawDemand(form, g, toppings);
}

}  // namespace brothwick
