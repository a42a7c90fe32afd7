#include "game/main/panels/ChipBar.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/ChipModel.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/BottomBar.h"
#include "game/map/ShopBuild.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using BottomBar::FromRight;

void DrawBuilding(Graphics& g, const ShopBuild& building) {
  const data::ChipModel& model = building.GetModel();
  Lib::DrawFitting(g, model.name_, 8, 5, 78, Graphics::kTopLeft, COLOR_FONT_BLACK);
  Lib::DrawSeb(g, FromRight(89), 0, RESWINDOW_SEB_RIVAL_INFO_SET);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, building.popular_, FromRight(107), 7);
  Lib::DrawSeb(g, FromRight(131), 6, RESCOM_SEB_COMBINATION);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, building.combo_.Size(), FromRight(157), 7);
  if (!model.IsPointGetChip()) return;
  Lib::DrawSeb(g, FromRight(171), 4, RESCOM_SEB_RESEARCH_POINT_ICON);
  Lib::DrawMater(g, FromRight(187), 7, RESCOM_SEB_POINT_METER, building.GetPointGetRatio());
}

// What he takes from the company: guests of this month, and strength of its ramen.
void DrawRival(Graphics& g, const StoreInfo& shop) {
  constexpr int kBowls = 2;
  constexpr Lib::DigitOptions kRight{.anchor = Graphics::ANCHOR_RIGHT, .isSigned = true};
  const int guests = FromRight(160), ramen = FromRight(222);
  shop.DrawRivalStoreIcon(g, 6, 1);
  Lib::DrawName(g, shop.enemyInfo_->GetModel().name_, 32, 6, 90);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, shop.monthly_.guestNum, guests, 7,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::DrawSeb(g, guests + 1, 7, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_GUESTS);
  Lib::DrawSeb(g, ramen - 42, 7, RESCOM_SEB_TEN, kBowls);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_RED, -shop.enemyInfo_->menu_[0].impact_, ramen, 7, kRight);
  Lib::DrawSeb(g, ramen + 1, 7, RESCOM_SEB_NUM_RED, Lib::MARK_PERCENT);
}

void DrawShop(Graphics& g, const StoreInfo& shop) {
  for (const StoreParam type : {STORE_PARAM_POPULAR, STORE_PARAM_CHARISMA}) {
    Lib::DrawSeb(g, 6 + 41 * type, 0, RESWINDOW_SEB_RIVAL_INFO_SET, type);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, shop.GetStoreParam(type), 21 + 41 * type, 7);
  }
  struct Entry {
    StringView name;
    int count, most;
  };
  const data::StoreData& kind = shop.GetBaseModelData();
  const Entry entries[] = {{u"ﾒﾆｭｰ", shop.menu_.Size(), kind.menuNum_},
                           {u"ｻｲﾄﾞ", shop.sideMenu_.Size(), kind.sideMenuNum_},
                           {u"店員", shop.clerk_.Size(), kind.clerkNum_}};
  constexpr int kBehindNumbers = 90;  // where they have to stand closer together
  const int last = FromRight(180);
  int x = std::max(FromRight(82), kBehindNumbers);
  const int step = (last - x) / 2;
  for (const Entry& entry : entries) {
    const String text = Language::LT(entry.name) + (Language::Japanese() ? u"" : u" ") +
                        u"<co=25,25,25>" + JString::ValueOf(entry.count) + u"/" +
                        JString::ValueOf(entry.most) + u"</co>";
    TextLayout::Draw(TextFormat::Create(u"10,,+1"), g, text, x, 6, COLOR_FONT_BLUE,
                     Graphics::kTopLeft);
    x += step;
  }
}

}  // namespace

// What stands there may go while the bar slides out, and the street with it.
bool ChipBar::Draw(Graphics& g, const ShopMap& map, std::optional<Point> cell) {
  Ptr<const ShopChip> chip = cell ? map.GetMapChip(*cell) : nullptr;
  const bool isWanted = chip && (chip->building_ || chip->store_);
  if (isWanted) shown_ = *cell;
  open_ = std::clamp(open_ + (isWanted ? 1 : -1), 0, kFrames);
  if (open_ == 0) return false;
  chip = map.GetMapChip(shown_);
  const int slide = Graph::Easing(BottomBar::kLow, 0, kFrames, open_, 80);
  BottomBar::Draw(g, {RESGAME_SEB_BTMBAR, BottomBar::kLow, slide}, [&] {
    if (!chip) return;
    if (chip->building_) return DrawBuilding(g, *chip->building_);
    if (!chip->store_) return;
    const StoreInfo& shop = *chip->store_->info_;
    shop.IsEnemyStore() ? DrawRival(g, shop) : DrawShop(g, shop);
  });
  return true;
}

}  // namespace brothwick
