#include "game/screens/market/ItemList.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MessageBox.h"
#include "game/forms/Shelves.h"
#include "game/forms/StatusBar.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/ClerkItems.h"
#include "game/player/ItemUse.h"
#include "game/player/Player.h"
#include "game/screens/market/ItemShow.h"
#include "game/screens/market/QuickShop.h"
#include "game/screens/market/ShopBoxes.h"
#include "game/screens/ramen/RamenList.h"
#include "game/screens/staff/AllClerks.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::ItemData;
using Trade = ShopCart::Trade;

struct ItemsWork : ScreenWork {
  bool (ItemData::*isMeant)() const = nullptr;        // whether an item is for this list
  std::function<Ref<SubForm>(ItemData& item)> use{};  // opens the window for that; none in the shop
  Trade trade = Trade::Buy;                           // there
  Vector<ItemData::MainType> kinds;                   // a shelf for each
  QuickShop box;
  ShopKeeper keeper{RESWINDOW_SEB_ITEM_KEEPER_IN_SHOP};

  bool IsShop() const { return !use; }
  bool IsBag() const { return use && !isMeant; }
  bool IsMeant(const ItemData& item) const { return !isMeant || (item.*isMeant)(); }
  bool IsThere(const ItemData& item) const {
    if (!IsShop()) return item.IsAvailable();
    return trade == Trade::Buy ? item.IsOnSale() : item.GetNum() > 0;
  }
};

Vector<Ptr<ItemData>> GetItems(const ItemsWork& work, int tab) {
  Vector<Ptr<ItemData>> items;
  for (const auto& item : DataTables::GetInstance().itemList_) {
    const bool isOfKind = item->mainType_ == work.kinds[tab];
    if (isOfKind && work.IsMeant(*item) && work.IsThere(*item)) items.AddElement(item);
  }
  return items;
}

// The bag has new things in it, the shop others.
Ptr<Lib::Flag> GetNewMark(const ItemsWork& work, ItemData& item) {
  if (work.IsShop()) return work.trade == Trade::Buy ? &item.stockNew_ : nullptr;
  return item.GetNum() > 0 ? &item.new_ : nullptr;
}

std::vector<Shelf> GetShelves(const ItemsWork& work) {
  std::vector<Shelf> shelves;
  for (int tab = 0; tab < work.kinds.Size(); tab++) {
    const Vector<Ptr<ItemData>> items = GetItems(work, tab);
    const bool hasNew = std::ranges::any_of(items, [&](const Ptr<ItemData>& item) {
      const Ptr<const Lib::Flag> mark = GetNewMark(work, *item);
      return mark && *mark == Lib::YES;
    });
    shelves.push_back({ItemData::MAIN_TYPE_LIST[work.kinds[tab]], items.Size(), hasNew});
  }
  return shelves;
}

// None on an empty cell.
Ptr<ItemData> GetChosen(SubForm& form) {
  const Vector<Ptr<ItemData>> items = GetItems(form.GetWork<ItemsWork>(), form.tab_);
  return items.HasIndex(form.select_) ? items[form.select_] : nullptr;
}

void InitItems(SubForm& form) {
  ItemsWork& work = form.GetWork<ItemsWork>();
  for (const auto& item : DataTables::GetInstance().itemList_) {
    const bool isKnown = work.kinds.IndexOf(item->mainType_) >= 0;
    if (!isKnown && work.IsMeant(*item)) work.kinds.AddElement(item->mainType_);
  }
  std::ranges::sort(work.kinds);
  const std::vector<Shelf> shelves = GetShelves(work);
  const auto isNew = std::ranges::find(shelves, true, &Shelf::hasNew);
  OpenShelf(form, shelves, isNew == shelves.end() ? 0 : static_cast<int>(isNew - shelves.begin()));
}

// What has run out is bought first. What would act at once, and be gone, needs a yes.
void Select(SubForm& form, ItemData& item) {
  ItemsWork& work = form.GetWork<ItemsWork>();
  work.keeper.Say({});
  if (!work.IsShop() && item.GetNum() > 0) {
    const bool asksFirst = work.IsBag() && ItemUse::Check(item) == ItemUse::Result::Done;
    if (!asksFirst) return form.Push(work.use(item));
    return form.Push(Language::LT(u"<0>を<br>使用しますか", Language::LT(item.name_)),
                     BUTTONSTR_HAI_IIE, kNo);
  }
  ShopCart tried(work.trade);
  if (!work.keeper.Add(tried, item)) return;
  work.box.Open(form, item, QuickShop::Keeper::Items, work.trade);
}

void ProBox(SubForm& form) {
  ItemsWork& work = form.GetWork<ItemsWork>();
  const Ptr<const ItemData> item = GetChosen(form);
  const int before = item->GetNum();
  work.box.Step(form);
  if (item->GetNum() != before) work.keeper.Say(Language::LT(u"ありがとうございます"));
}

void ProItems(SubForm& form) {
  ItemsWork& work = form.GetWork<ItemsWork>();
  if (work.box.IsOpen()) return ProBox(form);
  work.keeper.Step();
  form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  MoveOnShelf(form, GetShelves(work));
  const Ptr<ItemData> chosen = GetChosen(form);
  if (form.TakeAnswer() == kYes) return form.Push(work.use(*chosen));
  if (chosen && IsPushKey(KEY_SELECT)) {
    Select(form, *chosen);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawItem(SubForm& form, Graphics& g, ItemData& item, const Rect& frame) {
  const ItemsWork& work = form.GetWork<ItemsWork>();
  const bool canBuy = !work.IsShop() && item.GetNum() == 0;
  if (canBuy) Lib::SetHalfDarkAlpha(g);
  item.DrawIcon(g, frame.X + 15, frame.Y + (canBuy ? 1 : work.IsShop() ? 5 : 10));
  Lib::ClearAlpha(g);
  if (canBuy) {
    Lib::DrawCenterSeb(g, {frame.X, frame.Bottom() - 19, frame.Width, 18}, RESWINDOW_SEB_BUY_BUTTON,
                       0);
  } else {
    DrawStock(g, item.GetNum(), frame);
  }
  if (work.IsShop()) {
    DrawPrice(g, item, 1, work.trade, frame.X + frame.Width / 2, frame.Bottom() - 12,
              Graphics::ANCHOR_CENTER);
  }
  if (const Ptr<Lib::Flag> mark = GetNewMark(work, item)) {
    form.DrawNew(g, *mark, frame.X, frame.Y);
  }
}

// Towels and scrolls teach only so much.
bool HelpsNobody(const ItemData& item) { return item.clerkParam_.Length() > 0 && !FindPupil(item); }

// With what a piece does to a ramen.
String GetExplanation(const ItemData& item) {
  String text = Language::LT(item.explain_);
  if (!item.IsRamenItem()) return text;
  const String range =
      JString::ValueOf(item.ramenEffect_[0]) + u'\t' + JString::ValueOf(item.ramenEffect_[1]);
  return text + (item.LowersRamen() ? u" (-" : u" (+") + Language::LT(u"<0>～<1>", range) + u")";
}

void Explain(Graphics& g, const ItemData& item) {
  constexpr int kLeft = 12, kRight = 210, kY = 161;
  int right = kRight;
  if (item.IsTimeType()) {
    const String time = Language::LT(u"<0>時間", item.effectTime_);
    g.DrawString(time, kRight, kY, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
    right -= g.StringWidth(time) + 14;
    Lib::DrawSeb(g, right, kY, RESWINDOW_SEB_ITEM_CLOCK);
  }
  Lib::DrawFitting(g, item.name_, kLeft, kY, right - kLeft - 4, Graphics::kTopLeft,
                   COLOR_FONT_BLUE);
  const bool isUseless = HelpsNobody(item);
  Lib::DrawFitting(g, isUseless ? String(u"もうだれも上達しません") : GetExplanation(item), kLeft,
                   kY + 17, kRight - kLeft, Graphics::kTopLeft,
                   isUseless ? COLOR_FONT_RED : COLOR_FONT_BLACK);
}

void ExplainNothing(Graphics& g, const ItemsWork& work) {
  StringView text = u"所持していません";
  if (work.IsShop()) {
    text = work.trade == Trade::Buy ? u"いま買えるｱｲﾃﾑはありません" : u"売れるｱｲﾃﾑはありません";
  }
  Lib::DrawFitting(g, text, 111, 169, 198, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

void DrawItems(SubForm& form, Graphics& g) {
  ItemsWork& work = form.GetWork<ItemsWork>();
  const Vector<Ptr<ItemData>> items = GetItems(work, form.tab_);
  StatusBar::UpdateOffscreenTopBar(g);
  const bool isSale = work.IsShop() && work.trade == Trade::Buy;
  form.DrawWindow(g, {222, 199}, {}, isSale ? u"アイテムショップ" : u"所持アイテム");
  // What there is opens at once when it is chosen already, as after it has been bought.
  const bool isOwned =
      !work.IsShop() && items.HasIndex(form.select_) && items[form.select_]->GetNum() > 0;
  DrawShelves(form, g, GetShelves(work),
              isOwned ? TouchCommand::Hint::Shown : TouchCommand::Hint::Twice,
              [&](int index, const Rect& frame) { DrawItem(form, g, *items[index], frame); });
  if (items.HasIndex(form.select_)) {
    Explain(g, *items[form.select_]);
  } else if (items.IsEmpty()) {
    ExplainNothing(g, work);
  }
  work.keeper.Draw(g, 7, 23, 187);
  if (work.box.IsOpen()) work.box.Draw(form, g);
}

Ptr<int> GetField(SubForm& form, GameView::Value value) {
  return form.GetWork<ItemsWork>().box.GetField(value);
}

void ChangeTab(SubForm& form, GameView::Value value) {
  if (value != GameView::VALUE_TAB) return;
  OpenShelf(form, GetShelves(form.GetWork<ItemsWork>()), form.tab_);
}

const ScreenOps kItemList{.type = TYPE_ITEM_LIST,
                          .rightKey = SOFT_MODORU,
                          .init = InitItems,
                          .pro = ProItems,
                          .draw = DrawItems,
                          .getField = GetField,
                          .changed = ChangeTab};

Ref<SubForm> Use(ItemData& item) {
  using enum ItemUse::Result;
  switch (ItemUse::Use(item)) {
    case Done: return MakeItemShow(item);
    case ForClerk: return MakeClerkChoice(item);
    case ForRamen: return MakeItemRamenList(item);
    case ForBuilding: return MakeDialog(u"施設の詳細から使用できます");
    case SameEffect: return MakeDialog(u"同じ効果が発動中です");
    case TooMany: return MakeDialog(u"これ以上発動できません");
    case Rested: return MakeDialog(u"つかれている店員は<br>いません");
    case FullPots: return MakeDialog(u"スープの鍋は<br>どれもいっぱいです");
    case HappyTown: return MakeDialog(u"町はもう<br>元気いっぱいです");
  }
  return nullptr;
}

}  // namespace

Ref<SubForm> MakeItemList(bool (ItemData::*isMeant)() const,
                          std::function<Ref<SubForm>(ItemData& item)> use) {
  Ref<SubForm> form = MakeRef<SubForm>(kItemList);
  ItemsWork& work = form->GetWork<ItemsWork>();
  work.isMeant = isMeant;
  work.use = std::move(use);
  return form;
}

Ref<SubForm> MakeItemBag() { return MakeItemList(nullptr, Use); }

bool HasNewItems() {
  return std::ranges::any_of(DataTables::GetInstance().itemList_, [](const auto& item) {
    return item->GetNum() > 0 && item->new_ == Lib::YES;
  });
}

Ref<SubForm> MakeItemCounter(Trade trade) {
  Ref<SubForm> form = MakeRef<SubForm>(kItemList);
  form->GetWork<ItemsWork>().trade = trade;
  return form;
}

}  // namespace brothwick
