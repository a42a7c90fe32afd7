/*
 * Runs a shop for ingredients as a SubForm, through the callbacks in kFoodShop. The form holds the
 * position (step, tab and row), and FoodWork holds the shelf, the cart and what the hand points
 * at. At the counter the player picks buying or selling; Enter then starts a cart for that trade
 * and OpenTab fills the shelf. On the shelves keys and touches move the hand and change the cart,
 * until Pay has the keeper settle it. A kitchen skips the counter by asking for a tab when it
 * makes the form.
 */
#include "game/screens/market/FoodShop.h"

#include <algorithm>

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/SoupMaterial.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/FittingFont.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/Shelves.h"
#include "game/forms/StatusBar.h"
#include "game/player/Player.h"
#include "game/player/ShopCart.h"
#include "game/screens/market/ShopBoxes.h"
#include "game/screens/market/ShopKeeper.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

using Goods = Ptr<data::BaseDataExt>;
using Trade = ShopCart::Trade;

enum Step : int { kCounter, kShelves };
enum class Hand { Tabs, Goods, Pay };  // where it points, from the top down

constexpr int kRow = 22, kRowsInView = 4;

// goods is filtered for the open tab and the current trade, and form.select_ is an index into it,
// so both are renewed together in OpenTab. The cart is untouched by a change of tab and can hold
// goods of several.
struct FoodWork : ScreenWork {
  ShopKeeper keeper{RESWINDOW_SEB_FOOD_KEEPER_IN_SHOP};
  Vector<FoodTab> tabs;
  Vector<Goods> goods;  // of the open one
  ShopCart cart{Trade::Buy};
  Hand hand = Hand::Goods;
};

// form.tab_ is an index into this list, which need not match the value of the FoodTab: while the
// flag is off, Toppings is at 0.
Vector<FoodTab> GetTabs() {
  if (!Player::GetInstance().CheckEventFlag(FLAG_OPEN_S_N_CREATE)) return {FoodTab::Toppings};
  return {FoodTab::Noodles, FoodTab::Soup, FoodTab::Toppings};
}

// All that the shop may ever have there. Flour lies before brine.
Vector<Goods> GetGoods(FoodTab tab) {
  const DataTables& tables = DataTables::GetInstance();
  Vector<Goods> goods;
  switch (tab) {
    case FoodTab::Noodles:
      // One pass for each type puts all flour first and keeps the order of the table within a
      // type. Materials of other types are left out.
      for (const auto type :
           {data::NoodlesMaterial::TYPE_WHEAT, data::NoodlesMaterial::TYPE_BRINE}) {
        for (const auto& row : tables.noodlesMaterialList_) {
          if (row->type_ == type) goods.AddElement(row);
        }
      }
      break;
    case FoodTab::Soup:
      for (const auto& row : tables.soupMaterialList_) goods.AddElement(row);
      break;
    case FoodTab::Toppings:
      for (const auto& row : tables.toppingList_) goods.AddElement(row);
      break;
  }
  return goods;
}

// Goods that are not on sale don't count, even if they are marked as new. The whole tab is
// searched, as it may not be the one whose shelf is filled.
bool HasNew(FoodTab tab) {
  return std::ranges::any_of(GetGoods(tab), [](const Goods& goods) {
    return goods->IsOnSale() && goods->stockNew_ == Lib::YES;
  });
}

void OpenTab(SubForm& form) {
  FoodWork& work = form.GetWork<FoodWork>();
  const bool isPurchase = work.cart.GetTrade() == Trade::Buy;
  work.goods = {};
  for (const Goods& goods : GetGoods(work.tabs[form.tab_])) {
    // Buying lists what is on sale, whether owned or not; selling lists what the player has at
    // least one of, whether on sale or not.
    if (isPurchase ? goods->IsOnSale() : goods->GetNum() > 0) work.goods.AddElement(goods);
  }
  // The old row could lie beyond the end of the new shelf, so selection and scrolling start
  // afresh.
  form.select_ = 0;
  form.list_.Reset({.visible = kRowsInView, .step = kRow});
}

void Enter(SubForm& form, Trade trade) {
  FoodWork& work = form.GetWork<FoodWork>();
  // A fresh cart for each entry: what was taken before going back to the counter is dropped.
  work.cart = ShopCart(trade);
  work.hand = Hand::Goods;
  OpenTab(form);
  form.GoTo(kShelves);
}

// Whoever comes from a kitchen goes straight to what he needs.
void Init(SubForm& form) {
  FoodWork& work = form.GetWork<FoodWork>();
  // From now on HasNewFood goes by the goods alone and no longer reports the shop itself as new.
  Player::GetInstance().EventFlagOn(FLAG_FIND_VORAZUR);
  work.tabs = GetTabs();
  // Here tab_ changes its meaning. It arrives as a FoodTab and becomes an index into tabs:
  // Toppings turns into 2 when there are three tabs and into 0 when it is the only one. A tab that
  // is not open yet falls back to the first.
  form.tab_ = std::max(work.tabs.IndexOf(static_cast<FoodTab>(form.tab_)), 0);
  // The step was set before the form had any work, so the cart and the shelf still have to be
  // prepared.
  if (form.processStep_ == kShelves) Enter(form, Trade::Buy);
  work.keeper.Say(Language::LT(u"いらっしゃい"));
}

void ProCounter(SubForm& form) {
  form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  SubForm::MoveByKeys(form.select_, 2, KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    form.tab_ = 0;
    // The row at the counter is taken as a Trade, so the order of its two entries has to match the
    // enum. ProShelves converts the other way when it returns.
    Enter(form, static_cast<Trade>(form.select_));
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    EventDriver::ExeTutorial(data::EV_VORAZUR_EXIT);
    form.Pop();
  }
}

void Pay(SubForm& form) {
  FoodWork& work = form.GetWork<FoodWork>();
  if (work.cart.GetCount() == 0) return;
  const auto settle = [&work] {
    // The hand leaves the button only when the keeper has settled; otherwise it stays there for
    // another try.
    if (work.keeper.Settle(work.cart)) work.hand = Hand::Goods;
  };
  // A sale is settled at once, while a purchase goes through BuyGoods, which gets the total and
  // settle as what to do next.
  if (work.cart.GetTrade() == Trade::Sell) return settle();
  form.BuyGoods(u"合計", work.cart.GetTotal(), settle);
}

// Tabs, goods and button lie below each other, as far as they are there.
void MoveHand(SubForm& form) {
  FoodWork& work = form.GetWork<FoodWork>();
  // Everything is numbered from the top down. With three tabs, five goods and a filled cart, the
  // row of tabs is 0, the goods are 1 to 5, the button is 6, and all is 7. Thus goods is both the
  // end of the goods and the place of the button. A single tab takes no place, so the goods then
  // start at 0.
  const int tabs = work.tabs.Size() > 1 ? 1 : 0, goods = tabs + work.goods.Size();
  const int all = goods + (work.cart.GetCount() > 0 ? 1 : 0);
  int place = work.hand == Hand::Tabs ? 0 : work.hand == Hand::Pay ? goods : tabs + form.select_;
  if (!SubForm::MoveByKeys(place, all, KEY_UP, KEY_DOWN)) return;
  work.hand = place < tabs ? Hand::Tabs : place < goods ? Hand::Goods : Hand::Pay;
  // select_ is left alone while the hand is on the tabs or the button, so a row stays marked and
  // its description stays in view. Place 4 below a row of tabs is row 3.
  if (work.hand == Hand::Goods) form.select_ = place - tabs;
}

// A first press takes one, a second one goes on to the button.
void Choose(FoodWork& work, const Goods& goods) {
  if (work.cart.GetCount(*goods) > 0) {
    work.hand = Hand::Pay;
  } else {
    work.keeper.Add(work.cart, *goods);
  }
}

void ProGoods(SubForm& form) {
  FoodWork& work = form.GetWork<FoodWork>();
  const Canvas& keys = Canvas::GetInstance();
  // The hand can point at the goods of an empty shelf, for example when there is nothing to sell
  // in this tab.
  if (!work.goods.HasIndex(form.select_)) return;
  const Goods& goods = work.goods[form.select_];
  if (keys.CheckKeyRepeat(KEY_LEFT)) {
    work.cart.Remove(*goods);
  } else if (keys.CheckKeyRepeat(KEY_RIGHT)) {
    work.keeper.Add(work.cart, *goods);
  } else if (IsPushKey(KEY_SELECT)) {
    Choose(work, goods);
  }
}

void ProShelves(SubForm& form) {
  FoodWork& work = form.GetWork<FoodWork>();
  form.SetSoftLabel(SOFT_SUBETE, SOFT_MODORU);
  // The hand moves first, so that the list scrolls to the new row and the other keys reach the new
  // target within the same frame.
  MoveHand(form);
  form.list_.Follow(form.select_, work.goods.Size());
  if (work.hand == Hand::Goods) {
    ProGoods(form);
  } else if (work.hand == Hand::Tabs) {
    // By keys the hand stays on the tabs, so one can go on leafing; a touch goes through ChangeTab
    // and moves it to the goods.
    if (SubForm::MoveByKeys(form.tab_, work.tabs.Size(), KEY_LEFT, KEY_RIGHT)) OpenTab(form);
  } else if (IsPushKey(KEY_SELECT)) {
    Pay(form);
  }
  // Pays from wherever the hand is. The button in DrawTotal sends this same key when it is
  // touched.
  if (IsPushKey(KEY_1)) {
    Pay(form);
  } else if (IsPushSoftLabel(SOFT_SUBETE)) {
    // Tries to add one more of every entry on the open shelf; goods in other tabs are not
    // affected.
    for (const Goods& goods : work.goods) work.keeper.Add(work.cart, *goods);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    // select_ stops being a row of the shelf and becomes the row at the counter, so the player
    // returns to the trade he came from.
    form.select_ = static_cast<int>(work.cart.GetTrade());
    form.GoTo(kCounter);
  }
}

void Pro(SubForm& form) {
  form.GetWork<FoodWork>().keeper.Step();
  form.processStep_ == kCounter ? ProCounter(form) : ProShelves(form);
}

// A number between two buttons, which change it while they are held.
constexpr Size kStepper{51, 14};

void DrawStepper(Graphics& g, const Rect& area, int number) {
  constexpr int kButton = 12;
  Lib::Fill(g, 0xFFFFFF, area);
  for (const int way : {0, 1}) {
    // In a width of 51 the two buttons take 12 each and leave 27 in between for the number.
    const Rect button{way == 0 ? area.X : area.Right() - kButton, area.Y, kButton, area.Height};
    Lib::Outline(g, 0x75CCFF, button);
    Lib::FillGradationRectV(g, Lib::Inset(button, 1), 0x1084E7, 0x3096FD, 2);
    Lib::DrawCenterSeb(g, button, RESWINDOW_SEB_PLUS_MINUS, way);
  }
  // With none in the cart the field stays blank instead of showing a 0.
  if (number == 0) return;
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, number, area.X + area.Width / 2 + 2, area.Y + 3,
                    {.anchor = Graphics::ANCHOR_CENTER});
}

void AddStepperTouch(Graphics& g, const Rect& area, int entry) {
  const int choose = GameView::Join(GameView::VALUE_SELECT, entry), half = area.Width / 2;
  // The touch carries the selection of its row along, so that the key acts on the touched goods
  // and not on those chosen before. Each half is 25 wide, twice the drawn button, which makes it
  // easier to hit.
  const auto option = TouchOption().Margin(0, 0, 0, 0).ExtendValues({choose});
  GameView::AddTouch(g, GameView::ID_KEYPRESS, {area.X, area.Y, half, area.Height}, KEYID_LEFT,
                     option);
  GameView::AddTouch(g, GameView::ID_KEYPRESS, {area.X + half, area.Y, half, area.Height},
                     KEYID_RIGHT, option);
}

Rect GetStepper(const Rect& row) {
  return {row.X + 87, row.Y + 4, kStepper.Width, kStepper.Height};
}

constexpr int kNameWidth = 58;

// The whole shelf is measured, not a single name, so that all rows share one font.
Font GetNameFont(const Graphics& g, const Vector<Goods>& shelf) {
  Vector<String> names;
  for (const Goods& goods : shelf) names.AddElement(String(goods->GetName()));
  return Lib::GetListFont(g, names, kNameWidth);
}

// In digits alone, or what is dear would lie on the stepper.
void DrawPiecePrice(Graphics& g, const data::BaseDataExt& goods, Trade trade, int right, int y) {
  const bool isPurchase = trade == Trade::Buy;
  // Medals matter only for buying; a sale shows the sale price whatever the goods cost in the
  // shop.
  if (isPurchase && goods.IsShopPriceTypeMedal()) return DrawPrice(g, goods, 1, trade, right, y);
  const int price = isPurchase ? goods.GetShopBuyPrice() : goods.GetShopSalePrice();
  // Compares the purse with one piece, not with the cart: at a price of 300 the number is red with
  // 299 in hand and yellow with 300.
  const bool isTooMuch = isPurchase && Player::GetInstance().GetMoney() < price;
  Lib::DrawNumImage(g, isTooMuch ? RESCOM_SEB_NUM_RED : RESCOM_SEB_NUM_YELLOW_2, price, right, y,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void DrawRow(SubForm& form, Graphics& g, data::BaseDataExt& goods, const Rect& row, bool isChosen) {
  const ShopCart& cart = form.GetWork<FoodWork>().cart;
  const bool isNew = cart.GetTrade() == Trade::Buy && goods.stockNew_ == Lib::YES;
  const int x = row.X, y = row.Y + 6;
  if (isChosen) FillChosenRow(g, {x + 23, row.Y + 1, 183, row.Height});
  goods.DrawShopIcon(g, x, row.Y);
  if (isNew) form.DrawNew(g, goods.stockNew_, x + 25, row.Y);
  g.PushFont(GetNameFont(g, form.GetWork<FoodWork>().goods));
  // The name of new goods sits 6 pixels lower, which leaves room for the mark above it.
  Lib::DrawFitting(g, Language::LT(goods.GetName()), x + 26, isNew ? y + 5 : y - 1, kNameWidth,
                   Graphics::kTopLeft, COLOR_FONT_BLACK);
  g.PopFont();
  DrawStepper(g, GetStepper(row), cart.GetCount(goods));
  DrawPiecePrice(g, goods, cart.GetTrade(), x + 174, y);
  DrawStock(g, goods.GetNum(), {x, y - 3, 204, row.Height});
}

void DrawGoods(SubForm& form, Graphics& g) {
  constexpr Rect kRows{12, 42, 208, kRow * kRowsInView};
  const FoodWork& work = form.GetWork<FoodWork>();
  Vector<std::pair<int, Rect>> steppers;  // touched above their rows
  const auto chosen = form.DrawList(
      g, kRows, work.goods.Size(), TouchCommand::Hint::Twice, [&](int entry, const Rect& row) {
        DrawRow(form, g, *work.goods[entry], row, entry == form.select_);
        // A row that is scrolled partly out of view gets a touch area just for the visible part of
        // its stepper, and one that is out of view gets none.
        if (const auto seen = Lib::ClipArea(g, RectF(GetStepper(row)))) {
          steppers.AddElement({entry, *seen});
        }
      });
  // Added after DrawList has finished, because the areas have to come after those of the rows to
  // lie above them.
  for (const auto& [entry, area] : steppers) AddStepperTouch(g, area, entry);
  form.DrawListBar(g, 224, 40, 113, work.goods.Size());
  if (work.hand == Hand::Goods) DrawFinger(form, g, chosen, 3);
}

void DrawTotal(SubForm& form, Graphics& g) {
  constexpr int kTop = 132;
  const FoodWork& work = form.GetWork<FoodWork>();
  const bool isPurchase = work.cart.GetTrade() == Trade::Buy;
  const int count = work.cart.GetCount();
  Lib::Fill(g, 0x888B86, {12, kTop, 208, 1});
  g.DrawString(u"合計", 16, kTop + 6, Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, count, 68, kTop + 7,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  const auto [money, points] = work.cart.GetTotal();
  if (points > 0) DrawPrice(g, Currency::SoulPoints, points, 108, kTop + 7);
  Lib::DrawCommaNum(g, money, 158, kTop + 7, Graphics::ANCHOR_RIGHT, {.unit = true});
  // Off goes with Pay, which does nothing for an empty cart, and with MoveHand, which then leaves
  // the button out.
  const ButtonState state = count == 0               ? ButtonState::Off
                            : work.hand == Hand::Pay ? ButtonState::Chosen
                                                     : ButtonState::Ready;
  DrawSelectBox(form, g, isPurchase ? u"買う" : u"売る", {166, kTop + 2, 52, 18}, state,
                TouchCommand::Click(KEYID_1));
}

void DrawShelves(SubForm& form, Graphics& g) {
  constexpr Rect kBox{10, 40, 212, 113};
  constexpr Point kTabs{8, 21};
  constexpr StringView kCaptions[] = {u"製麺", u"ｽｰﾌﾟ作り", u"ﾄｯﾋﾟﾝｸﾞ"};
  const FoodWork& work = form.GetWork<FoodWork>();
  const bool isPurchase = work.cart.GetTrade() == Trade::Buy;
  DrawTallWindow(form, g, u"vorazur食材店");
  Lib::DrawBox(g, kBox);
  std::vector<TabCaption> tabs;
  for (const FoodTab tab : work.tabs) {
    // The caption goes by the FoodTab and not by the place in the row, so a lone tab for toppings
    // still gets the third one. News are marked only for a buyer.
    tabs.push_back({kCaptions[static_cast<int>(tab)], isPurchase && HasNew(tab)});
  }
  DrawTabs(form, g, kTabs, tabs, form.tab_);
  // The tabs are 72 apart, so the finger is at x = 72 for the first and at 144 for the second.
  if (work.hand == Hand::Tabs) DrawFinger(form, g, kTabs.X + 72 * (form.tab_ + 1) - 8, 30);
  work.keeper.Draw(g, 7, 20, 197);
  DrawTotal(form, g);
  // Ends here because the box below needs a chosen entry. The total is drawn before this, as the
  // cart may hold goods from another tab even if this shelf is empty.
  if (work.goods.IsEmpty()) {
    return g.DrawString(u"ここには何もありません", 116, 80, Graphics::kTopCenter, COLOR_FONT_BLACK);
  }
  DrawGoods(form, g);
  DrawGoodsBox(g, {10, 156}, *work.goods[form.select_]);
}

// Kitchens don't show the purse.
void Draw(SubForm& form, Graphics& g) {
  StatusBar::UpdateOffscreenTopBar(g);
  StatusBar::DrawGamePoint(g);
  if (form.processStep_ != kCounter) return DrawShelves(form, g);
  DrawCounter(form, g, u"vorazur食材店", form.GetWork<FoodWork>().keeper);
}

void ChangeTab(SubForm& form, GameView::Value value) {
  // tab_ already has its new value here, but the shelf still holds the goods of the old tab until
  // OpenTab refills it.
  if (value != GameView::VALUE_TAB) return;
  form.GetWork<FoodWork>().hand = Hand::Goods;
  OpenTab(form);
}

// Whatever is touched on the shelves has the hand, even if it was chosen already.
bool Touch(SubForm& form, const TouchEvent& event) {
  const int id = event.component->id;
  // The steppers send left and right as key presses. With the hand still on the tabs, ProShelves
  // would take them for a change of tab.
  if (id == GameView::ID_DRUG_CLICK || id == GameView::ID_KEYPRESS) {
    form.GetWork<FoodWork>().hand = Hand::Goods;
  }
  return false;
}

const ScreenOps kFoodShop{.type = TYPE_FOOD_SHOP,
                          .rightKey = SOFT_MODORU,
                          .init = Init,
                          .pro = Pro,
                          .draw = Draw,
                          .changed = ChangeTab,
                          .touch = Touch};

}  // namespace

Ref<SubForm> MakeFoodShop() { return MakeRef<SubForm>(kFoodShop); }

bool IsFoodShopOpen() { return Player::GetInstance().CheckEventFlag(FLAG_OPEN_VORAZUR); }

bool HasNewFood() {
  // Until the first visit the shop itself is the news. After that only tabs that are already open
  // are searched, so goods for a closed one are not announced.
  return !Player::GetInstance().CheckEventFlag(FLAG_FIND_VORAZUR) ||
         std::ranges::any_of(GetTabs(), HasNew);
}

Ref<SubForm> MakeFoodShop(FoodTab tab) {
  Ref<SubForm> form = MakeFoodShop();
  // Still a FoodTab here; Init turns it into an index once it knows which tabs are open.
  form->tab_ = static_cast<int>(tab);
  form->GoTo(kShelves);
  return form;
}

}  // namespace brothwick
