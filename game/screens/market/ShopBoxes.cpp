#include "game/screens/market/ShopBoxes.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/SoupMaterial.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/NoodlesWindows.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/screens/market/ShopKeeper.h"

namespace brothwick {
namespace {

constexpr Lib::DigitOptions kAtRight{.anchor = Graphics::ANCHOR_RIGHT};

// As it lies on the shelves of the kitchens.
void DrawPicture(Graphics& g, Point corner, const data::GrowingMaterial& material) {
  constexpr int kSize = 46, kFrame = 3;
  const int x = corner.X, y = corner.Y;
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_TOPPING_FRAME);
  g.PushClipRect(x + kFrame, y + kFrame, kSize - 2 * kFrame, kSize - 2 * kFrame);
  material.DrawCenter(g, x, y, kSize, kSize);
  g.PopClip();
  if (!material.IsLvMax()) return DrawMaterialLevel(g, {x + 3, y + 32}, 40, material);
  Lib::DrawSeb(g, x + 1, y + 31, RESWINDOW_SEB_LV2);
  Lib::DrawSeb(g, x + 13, y + 31, RESCOM_SEB_MAX);
}

void DrawNoodlesValues(Graphics& g, Point corner, const data::NoodlesMaterial& material) {
  for (int param = 0; param < data::NoodlesMaterial::PARAM_END; param++) {
    const Rect cell{corner.X + 77 * (param % 2), corner.Y + 6 + 19 * (param / 2), 75, 15};
    DrawMaterialParam(g, cell, param, &material);
  }
}

// Most materials give a few of the eight.
void DrawSoupValues(Graphics& g, Point corner, const data::SoupMaterial& material) {
  constexpr Size kCell{75, 11};
  for (int param = 0; param < SOUP_PARAM_END; param++) {
    const int x = corner.X + 77 * (param / 4), y = corner.Y + 12 * (param % 4);
    const int value = material.GetParam(param);
    Lib::Fill(g, value > 0 ? 0xFFFFFF : 0xDFF3E7, {x, y, kCell.Width, kCell.Height});
    Lib::DrawSeb(g, x + 2, y + 1, RESWINDOW_SEB_SOUP_STATE_ICON, param);
    Lib::DrawSeb(g, x + 13, y, RESWINDOW_SEB_SOUP_STATE_FONT, param);
    if (value == 0) continue;
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, x + kCell.Width - 3, y + 1, kAtRight);
  }
}

// A label and room for what stands behind it.
void DrawLabel(Graphics& g, const Rect& cell, StringView label, int color) {
  constexpr int kWidth = 30;
  Lib::DrawBox(g, cell, std::array{0xCEDBE6, 0xFFFFFF});
  Lib::Fill(g, color, {cell.X + 1, cell.Y + 1, kWidth, cell.Height - 2});
  Lib::DrawFitting(g, Language::LT(label), cell.X + 1 + kWidth / 2, cell.Y + 2, kWidth - 4,
                   Graphics::kTopCenter, COLOR_FONT_BLACK);
}

// Those that it gives to a ramen.
void DrawSkills(Graphics& g, Point corner, const data::ToppingMaterial& topping) {
  constexpr int kStep = 40;
  data::RamenSkill::Points points{};
  topping.AddSkillPoints(points);
  int x = corner.X;
  for (int type = 0; type < data::RamenSkill::TYPE_END; type++) {
    if (points[type] == 0) continue;
    Lib::DrawSeb(g, x, corner.Y + 1, RESWINDOW_SEB_RAMEN_SKILL, type);
    Lib::DrawNumImage(g, points[type] < 0 ? RESCOM_SEB_NUM_RED : RESCOM_SEB_NUM_GREEN, points[type],
                      x + 16, corner.Y + 3, {.isSigned = true});
    x += kStep;
  }
}

void DrawToppingValues(Graphics& g, Point corner, const data::ToppingMaterial& topping) {
  constexpr int kBlue = 0xA8EFF3, kPink = 0xFFDDE5;
  constexpr int kHeight = 15, kStep = 16;
  const auto getCell = [&](int column, int row) {
    return Rect{corner.X + 77 * column, corner.Y + kStep * row, 75, kHeight};
  };
  const Rect price = getCell(0, 0), cost = getCell(1, 0), taste = getCell(0, 1),
             charm = getCell(1, 1), skills = {corner.X, corner.Y + 2 * kStep, 152, kHeight};
  DrawLabel(g, price, u"価格", kBlue);
  DrawLabel(g, cost, u"材料費", kPink);
  DrawLabel(g, taste, u"味", kBlue);
  DrawLabel(g, charm, u"魅力", kBlue);
  DrawLabel(g, skills, u"ｽｷﾙ", kBlue);
  const auto drawMoney = [&](const Rect& cell, int amount) {
    Lib::DrawCommaNum(g, amount, cell.Right() - 3, cell.Y + 3, Graphics::ANCHOR_RIGHT,
                      {.unit = true});
  };
  drawMoney(price, topping.GetSalePrice());
  drawMoney(cost, -topping.GetCostPrice());
  const auto drawValue = [&](const Rect& cell, int value) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, value, cell.Right() - 3, cell.Y + 3, kAtRight);
  };
  drawValue(taste, topping.GetFlavor());
  drawValue(charm, topping.GetCharm());
  DrawSkills(g, {skills.X + 34, skills.Y}, topping);
}

}  // namespace

void DrawCounter(SubForm& form, Graphics& g, StringView shop, const ShopKeeper& keeper) {
  const Choice choices[] = {{Language::LT(u"買う")}, {Language::LT(u"売る")}};
  const Rect box =
      DrawSubCommandBox(form, g, Language::LT(shop), choices, form.select_, GameView::VALUE_SELECT);
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  keeper.Draw(g, box.X - 40, box.Bottom() + 8, 197);
}

void DrawPrice(Graphics& g, Currency currency, int64_t price, int x, int y, int anchor) {
  const Player& player = Player::GetInstance();
  if (currency == Currency::Money) {
    return Lib::DrawCommaNum(g, price, x, y, anchor,
                             {.unit = true, .isTooMuch = player.GetMoney() < price});
  }
  const bool isMedals = currency == Currency::Medals;
  const bool isTooMuch = (isMedals ? player.GetMedalNum() : player.GetResearchPoint()) < price;
  const int width = 16 + 9 * Lib::GetNumWidth(price);
  const int right = anchor == Graphics::ANCHOR_CENTER ? x + width / 2 : x;
  Lib::DrawNumImage(g, isTooMuch ? RESCOM_SEB_NUM_RED : RESCOM_SEB_NUM_YELLOW_2, price, right, y,
                    kAtRight);
  Lib::DrawSeb(g, right - width, y - 4, RESCOM_SEB_RESEARCH_POINT_ICON,
               isMedals ? Lib::TOKEN_MEDAL : Lib::TOKEN_SOUL_POINT);
}

void DrawPrice(Graphics& g, const data::BaseDataExt& goods, int pieces, ShopCart::Trade trade,
               int x, int y, int anchor) {
  if (trade == ShopCart::Trade::Sell) {
    return Lib::DrawCommaNum(g, int64_t{goods.GetShopSalePrice()} * pieces, x, y, anchor,
                             {.unit = true});
  }
  DrawPrice(g, goods.IsShopPriceTypeMedal() ? Currency::SoulPoints : Currency::Money,
            int64_t{goods.GetShopBuyPrice()} * pieces, x, y, anchor);
}

void DrawGoodsBox(Graphics& g, Point corner, const data::BaseDataExt& goods) {
  DrawCornerBox(g, {corner.X, corner.Y, 212, 55}, RESWINDOW_SEB_SHOP_CORNER,
                {0x1F8447, 0x61E7A4, 0xF4FFF9});
  const auto* const material = dynamic_cast<const data::GrowingMaterial*>(&goods);
  if (!material) return;
  DrawPicture(g, corner + Point{5, 4}, *material);
  const Point values = corner + Point{55, 4};
  if (const auto* const noodles = dynamic_cast<const data::NoodlesMaterial*>(material)) {
    DrawNoodlesValues(g, values, *noodles);
  } else if (const auto* const soup = dynamic_cast<const data::SoupMaterial*>(material)) {
    DrawSoupValues(g, values, *soup);
  } else if (const auto* const topping = dynamic_cast<const data::ToppingMaterial*>(material)) {
    DrawToppingValues(g, values, *topping);
  }
}

}  // namespace brothwick
