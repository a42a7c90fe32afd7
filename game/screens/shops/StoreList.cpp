/*
 * Shows the company's shops in a list and opens the chosen one for editing. ProStoreList moves
 * form.select_ and turns form.page_, while DrawStoreList draws the rows with the figures of that
 * page. Both fetch the shops from the player on each pass and use the same index, so there is no
 * copy to keep up to date. What the chosen shop lacks is explained below the list.
 */
#include "game/screens/shops/StoreList.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/map/ShopLack.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/shops/StoreEdit.h"

namespace brothwick {
namespace {

// The pages of figures, turned in this order; kPages is their number and also the size of the
// table of heads.
enum Page : int { kFame, kSales, kRoom, kPages };

constexpr int kRow = 22, kRows = 5;
constexpr int kLeft = 46, kRight = 4;  // from the right end of a row to its two figures

void InitStoreList(SubForm& form) { form.list_.Reset({.visible = kRows, .step = kRow}); }

void ProStoreList(SubForm& form) {
  const Vector<Ref<StoreInfo>> shops = Player::GetInstance().GetShops();
  form.list_.MoveByKeys(form.select_, shops.Size());
  if (IsPushKey(KEY_SELECT)) {
    // The choice must be an index into the list, so the list has to hold at least one shop.
    form.Push(MakeStoreEdit(*shops[form.select_]));
  } else if (IsPushSoftLabel(SOFT_KIRIKAE)) {
    // Goes round from the last page to the first: 0, 1, 2, 0. The chosen row stays.
    form.page_ = (form.page_ + 1) % kPages;
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawHeads(Graphics& g, int page, int right) {
  constexpr int kY = 25;
  // One pair for each Page, in the same order, since the page is the index.
  constexpr StringView kHeads[kPages][2] = {
      {u"人気", u"ｶﾘｽﾏ"}, {u"", u"今月の売上"}, {u"店員", u"ﾒﾆｭｰ"}};
  const auto [left, last] = kHeads[page];
  Lib::DrawFitting(g, left, right - kLeft, kY, 36, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  // A head that stands alone may be 90 wide; beside another it has to make do with 36.
  Lib::DrawFitting(g, last, right - kRight, kY, left.empty() ? 90 : 36, Graphics::ANCHOR_RIGHT,
                   COLOR_FONT_BLACK);
}

// Uses the same distances from the right end as DrawHeads, so figures and heads stay in line when
// kLeft or kRight changes.
void DrawFigures(Graphics& g, const StoreInfo& shop, int page, const Rect& row) {
  const int right = row.Right(), y = row.Y + 5;
  const auto drawFame = [&](StoreParam param, int x) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, shop.GetStoreParam(param), right - x, y + 1,
                      {.anchor = Graphics::ANCHOR_RIGHT});
  };
  const auto drawRoom = [&](int count, int most, int x) {
    g.DrawString(JString::ValueOf(count) + u"/" + JString::ValueOf(most), right - x, y,
                 Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  };
  if (page == kFame) {
    drawFame(STORE_PARAM_POPULAR, kLeft);
    drawFame(STORE_PARAM_CHARISMA, kRight);
  } else if (page == kRoom) {
    const data::StoreData& kind = shop.GetBaseModelData();
    drawRoom(shop.clerk_.Size(), kind.clerkNum_, kLeft);
    drawRoom(shop.menu_.Size(), kind.menuNum_, kRight);
  } else {
    // Sales are a single long figure, so this page leaves the left column free.
    g.DrawString(Lib::YEN(shop.monthly_.income), right - kRight, y, Graphics::ANCHOR_RIGHT,
                 COLOR_FONT_BLACK);
  }
}

// With a warning when it lacks something.
void DrawShop(SubForm& form, Graphics& g, const StoreInfo& shop, const Rect& row, bool isChosen) {
  constexpr int kName = 27, kMark = 16;
  if (isChosen) FillChosenRow(g, row);
  shop.DrawStoreIcon(g, row.X + 2, row.Y + 1);
  // Leaves 30 pixels for the left figure. In a row of 196 the name gets 196 - 27 - 46 - 30 = 93,
  // and 77 beside a caution sign.
  int width = row.Width - kName - kLeft - 30;
  if (FindLack(shop)) {
    width -= kMark;
    // Stands 2 pixels after the shortened name, so it has to be placed after the width has been
    // reduced.
    Lib::DrawSeb(g, row.X + kName + width + 2, row.Y + 3, RESWINDOW_SEB_CAUTION);
  }
  Lib::SetGraphicsColor(g, COLOR_FONT_BLACK);
  // The main shop goes by a fixed word here and not by its own name.
  form.DrawScrollString(g, shop.IsMainShop() ? Language::LT(u"本店") : shop.GetName(),
                        row.X + kName, row.Y + 5, width, isChosen);
  DrawFigures(g, shop, form.page_, row);
}

void DrawStoreList(SubForm& form, Graphics& g) {
  constexpr Size kWindow{222, 183};
  // The list is set in by 4 pixels on each side. Five rows of 22 make 110, and with both margins
  // that is the 118 of the box; another number of rows needs another height.
  constexpr Rect kBox{9, 40, 204, 118}, kList{kBox.X + 4, kBox.Y + 4, kBox.Width - 8, kRows * kRow};
  const Vector<Ref<StoreInfo>> shops = Player::GetInstance().GetShops();
  form.DrawWindow(g, kWindow, {}, u"店舗一覧");
  g.DrawString(u"名前", 66, 25, Graphics::kTopCenter, COLOR_FONT_BLACK);
  DrawHeads(g, form.page_, kList.Right());
  Lib::DrawBox(g, kBox);
  const auto chosen = form.DrawList(g, kList, shops.Size(), TouchCommand::Hint::Hidden,
                                    [&](int entry, const Rect& row) {
                                      DrawShop(form, g, *shops[entry], row, entry == form.select_);
                                    });
  DrawFinger(form, g, chosen);
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, shops.Size());
  const std::optional<ShopLack> lack = FindLack(*shops[form.select_]);
  // Fills the strip between the box, which ends at 158, and the end of the window at 183. A lack
  // takes the place of the usual hint.
  TextLayout::Draw(g, lack ? Explain(*lack) : Language::LT(u"タッチで詳細"), kBox.X, kBox.Bottom(),
                   kBox.Width, kWindow.Height - kBox.Bottom(), COLOR_FONT_BLACK, 0,
                   Graphics::kCenter);
}

const ScreenOps kStoreList{.type = TYPE_STORE_ALL_LIST,
                           .leftKey = SOFT_KIRIKAE,
                           .rightKey = SOFT_MODORU,
                           .isHarmless = true,
                           .init = InitStoreList,
                           .pro = ProStoreList,
                           .draw = DrawStoreList};

}  // namespace

Ref<SubForm> MakeStoreList() { return MakeRef<SubForm>(kStoreList); }

}  // namespace brothwick
