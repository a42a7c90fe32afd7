#include "game/screens/market/ItemList.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/screens/Buttons.h"
#include "game/screens/MessageBox.h"
#include "game/screens/market/QuickShop.h"

namespace brothwick {
namespace {

using data::ItemData;

constexpr int kAcross = 5, kRow = 50;
constexpr Rect kBox{7, 20, 208, 108}, kExplain{7, 131, 208, 44};

struct ItemsWork : ScreenWork {
  bool (ItemData::*isMeant)() const = nullptr;        // whether an item is for this list
  std::function<Ref<SubForm>(ItemData& item)> use{};  // opens the window for that
  Vector<Ptr<ItemData>> items;
  QuickShop shop;
};

void InitItems(SubForm& form) {
  ItemsWork& work = form.GetWork<ItemsWork>();
  for (const auto& item : DataTables::GetInstance().itemList_) {
    if ((*item.*work.isMeant)() && item->IsAvailable()) work.items.AddElement(item);
  }
  form.list_.Reset({.visible = 2 * kAcross, .step = kRow, .div = kAcross});
}

// What has run out is bought first.
void Select(SubForm& form) {
  ItemsWork& work = form.GetWork<ItemsWork>();
  if (work.items.IsEmpty()) return;
  ItemData& item = *work.items[form.select_];
  if (item.GetNum() > 0) {
    form.Push(work.use(item));
  } else if (item.IsOnSale()) {
    work.shop.Open(item, QuickShop::Keeper::Items);
  }
}

void ProItems(SubForm& form) {
  ItemsWork& work = form.GetWork<ItemsWork>();
  if (work.shop.IsOpen()) return work.shop.Step(form);
  form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  form.list_.MoveByKeys(form.select_, work.items.Size());
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    Select(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawItem(Graphics& g, const ItemData& item, const Rect& cell, bool isChosen) {
  const Rect box{cell.X + 2, cell.Y + 1, 36, 48};
  Lib::Fill(g, isChosen ? kChosenBack : 0xE2E9FF, box);
  const bool canBuy = item.GetNum() == 0 && item.IsOnSale();
  if (canBuy) Lib::SetHalfDarkAlpha(g);
  item.DrawIcon(g, box.X + 6, box.Y + 5);
  if (canBuy) {
    Lib::ClearAlpha(g);
    return Lib::DrawCenterSeb(g, Lib::GetWindowPack(), {cell.X, box.Y + 32, cell.Width, 14},
                              RESWINDOW_SEB_BUY_BUTTON, 0);
  }
  Lib::GetCommonPack().DrawSeb(g, box.X + 6, box.Y + 36, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_TIMES);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, item.GetNum(), box.Right() - 3, box.Y + 36,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void Explain(Graphics& g, const ItemData& item) {
  constexpr int kMiddle = kExplain.X + kExplain.Width / 2, kWidth = kExplain.Width - 10;
  Lib::DrawFitting(g, item.name_, kMiddle, kExplain.Y + 6, kWidth, Graphics::kTopCenter,
                   COLOR_FONT_BLUE);
  Lib::DrawFitting(g, item.explain_, kMiddle, kExplain.Y + 24, kWidth, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
}

void DrawItems(SubForm& form, Graphics& g) {
  ItemsWork& work = form.GetWork<ItemsWork>();
  form.DrawWindow(g, {222, 183}, {}, u"所持アイテム");
  Lib::DrawBox(g, kBox);
  Lib::DrawBox(g, kExplain);
  if (work.items.IsEmpty()) {
    return Lib::DrawFitting(g, u"所持していません", kBox.X + kBox.Width / 2, kBox.Y + 48,
                            kBox.Width - 10, Graphics::kTopCenter, COLOR_FONT_BLACK);
  }
  const auto chosen =
      form.DrawList(g, {kBox.X + 4, kBox.Y + 4, kAcross * 40, 2 * kRow}, work.items.Size(),
                    TouchCommand::Hint::Shown, [&](int entry, const Rect& cell) {
                      DrawItem(g, *work.items[entry], cell, entry == form.select_);
                    });
  DrawFinger(form, g, chosen, 14);
  form.DrawListBar(g, kBox.Right() + 1, kBox.Y, kBox.Height, work.items.Size());
  Explain(g, *work.items[form.select_]);
  if (work.shop.IsOpen()) work.shop.Draw(form, g);
}

Ptr<int> GetField(SubForm& form, GameView::Value value) {
  return form.GetWork<ItemsWork>().shop.GetField(value);
}

const ScreenOps kItemList{.type = TYPE_ITEM_LIST,
                          .rightKey = SOFT_MODORU,
                          .init = InitItems,
                          .pro = ProItems,
                          .draw = DrawItems,
                          .getField = GetField};

}  // namespace

Ref<SubForm> MakeItemList(bool (ItemData::*isMeant)() const,
                          std::function<Ref<SubForm>(ItemData& item)> use) {
  Ref<SubForm> form = MakeRef<SubForm>(kItemList);
  ItemsWork& work = form->GetWork<ItemsWork>();
  work.isMeant = isMeant;
  work.use = std::move(use);
  return form;
}

Ref<SubForm> MakeItemBag() { return MakeDialog(u"-"); }
bool HasNewItems() { return false; }

}  // namespace brothwick
