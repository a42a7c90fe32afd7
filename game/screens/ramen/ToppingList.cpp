/*
 * Lists the toppings in stock and lets the player pick one, with two pages that show either
 * quality or money in the last two columns. The stock is gathered once when the form starts, and
 * the keys then move the selection, turn the page, choose or go back. The choice stays in the
 * form's ListWork, so the caller has to hold on to the form after it has closed and read it with
 * GetChosenTopping.
 */
#include "game/screens/ramen/ToppingList.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/screens/ramen/RamenBoxes.h"

namespace brothwick {
namespace {

// kPageEnd is the number of pages, used to wrap around.
enum Page : int { kQuality, kMoney, kPageEnd };

constexpr int kRow = 22, kRowsInView = 5;
constexpr Rect kBox{9, 38, 204, 121}, kRows{10, 43, 202, kRow*kRowsInView};

struct ListWork : ScreenWork {
  Vector<Ptr<data::ToppingMaterial>> toppings;
  // Stays null unless a topping is picked with the select key.
  Ptr<data::ToppingMaterial> chosen;
};

void InitToppingList(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  for (const auto& topping : DataTables::GetInstance().toppingList_) {
    if (topping->IsFound() && topping->GetNum() > 0) work.toppings.AddElement(topping);
  }
  // The step equals the row height, and five rows of 22 fill the 110 pixels of kRows.
  form.list_.Reset({.visible = kRowsInView, .step = kRow});
}

void ProToppingList(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  // With nothing in stock a message is shown and the list closes without a choice. The return
  // keeps the code below from indexing an empty list.
  if (work.toppings.IsEmpty()) {
    form.Push(u"トッピングを所持していません");
    form.Pop();
    return;
  }
  form.list_.MoveByKeys(form.select_, work.toppings.Size());
  if (IsPushKey(KEY_SELECT)) {
    work.chosen = work.toppings[form.select_];
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_KIRIKAE)) {
    // Turning on from kMoney gives 2 % 2, which is kQuality again.
    form.page_ = (form.page_ + 1) % kPageEnd;
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawHead(Graphics& g, StringView text, int x, int color = COLOR_FONT_BLACK) {
  Lib::DrawFitting(g, Language::LT(text), x, 23, 46, Graphics::kTopCenter, color);
}

// The heads stand over the columns of DrawRow, whose cells begin at kRows.X: 10 + 103, 10 + 136
// and 10 + 179 give 113, 146 and 189. Heads and columns have to be moved together, and both must
// follow the page.
void DrawHeads(Graphics& g, int page) {
  DrawHead(g, u"名前", 58);
  DrawHead(g, u"残", 113);
  DrawHead(g, page == kMoney ? u"価格" : u"味", 146, COLOR_FONT_BLUE);
  if (page == kMoney) {
    DrawHead(g, u"材料費", 189, COLOR_FONT_DARK_RED);
  } else {
    DrawHead(g, u"魅力", 189, COLOR_FONT_BLUE);
  }
}

void DrawRow(SubForm& form, Graphics& g, const data::ToppingMaterial& topping, const Rect& cell,
             bool isChosen) {
  constexpr Lib::DigitOptions kCentered{.anchor = Graphics::ANCHOR_CENTER};
  const int x = cell.X, y = cell.Y + 6;
  // Filled first, so that icon, name and numbers lie on top of it.
  if (isChosen) Lib::Fill(g, kChosenBack, {x + 2, cell.Y + 1, cell.Width - 6, kRow - 2});
  topping.DrawShopIcon(g, x + 3, cell.Y);
  DrawRamenName(form, g, Language::LT(topping.name_), {x + 27, y - 1}, 66, isChosen);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, topping.GetNum(), x + 103, y, kCentered);
  if (form.page_ == kMoney) {
    Lib::DrawCommaNum(g, topping.GetSalePrice(), x + 136, y, Graphics::ANCHOR_CENTER);
    // Shown as an expense: a cost of 50 appears as -50.
    Lib::DrawCommaNum(g, -topping.GetCostPrice(), x + 179, y, Graphics::ANCHOR_CENTER);
  } else {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, topping.GetFlavor(), x + 136, y, kCentered);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, topping.GetCharm(), x + 179, y, kCentered);
  }
}

void DrawToppingList(SubForm& form, Graphics& g) {
  const auto& toppings = form.GetWork<ListWork>().toppings;
  form.DrawWindow(g, {222, 183}, {}, u"所持トッピング一覧");
  DrawHeads(g, form.page_);
  Lib::DrawBox(g, kBox);
  // The entry is the index into the toppings and is compared with select_, the same number that
  // ProToppingList picks by. What DrawList returns tells DrawFinger where to point.
  const auto chosen = form.DrawList(
      g, kRows, toppings.Size(), TouchCommand::Hint::Shown, [&](int entry, const Rect& cell) {
        DrawRow(form, g, *toppings[entry], cell, entry == form.select_);
      });
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, toppings.Size());
  DrawFinger(form, g, chosen, 4);
  g.DrawString(Language::LT(u"タッチで選択"), 111, 164, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

const ScreenOps kToppingList{.type = TYPE_TOPPING_LIST,
                             .leftKey = SOFT_KIRIKAE,
                             .rightKey = SOFT_MODORU,
                             .isHarmless = true,
                             .init = InitToppingList,
                             .pro = ProToppingList,
                             .draw = DrawToppingList};

}  // namespace

Ref<SubForm> MakeToppingList() { return MakeRef<SubForm>(kToppingList); }

// The list has to be a form from MakeToppingList, as its work is read as a ListWork.
Ptr<data::ToppingMaterial> GetChosenTopping(SubForm& list) {
  return list.GetWork<ListWork>().chosen;
}

}  // namespace brothwick
