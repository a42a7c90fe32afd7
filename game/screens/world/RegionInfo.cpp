/*
 * Shows the open regions page by page, with mood gauges, residents and the tastes of the chosen
 * one, and in Move mode sells a move of the main shop. The form keeps the state: page_ is the
 * region, select_ the resident, tab_ the focused button, while RegionWork holds the list and the
 * mode. ProRegion changes these by keys, touches set the same values, and DrawRegion paints from
 * them. A move goes through AskForMove, a payment question and Move, which hands the purchase to
 * the map move.
 */
#include "game/screens/world/RegionInfo.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/Region.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/screens/market/LowCost.h"
#include "game/screens/world/CustomerInfo.h"
#include "game/screens/world/MapMove.h"
#include "game/screens/world/Residents.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Customer;
using data::Region;

enum class Mode { LookOnly, Move };
// kGuests has to stay first: without the move button there is one button only, and place % 1 in
// MoveFocus gives 0.
enum Button : int { kGuests, kMove, kButtons };  // the focused one is the window's tab_

struct RegionWork : ScreenWork {
  Vector<Ptr<Region>> regions;
  Mode mode = Mode::LookOnly;

  // page_ must be a valid index into regions, so the list may not be empty.
  Region& GetRegion(const SubForm& form) const { return *regions[form.page_]; }
};

constexpr Size kWindow{232, 215};
constexpr Rect kBox{9, 38, 214, 146};

const Region& GetHome() { return Player::GetInstance().GetRegion(); }

void ShowGuests(SubForm& form, const Region& region) {
  const Vector<Ptr<Customer>> guests = region.GetEnableCustomer();
  // An empty list opens no window, so the button then does nothing.
  if (guests.IsEmpty()) return;
  form.Push(MakeCustomerInfo(guests, region.GetCustomer(form.select_)));
}

void Move(SubForm& form, const Region& region) {
  // Buying is a callback for the map move to run, not a step done here. It keeps a reference to
  // the region, which therefore has to outlive this window.
  form.Push(MakeMapMove({.map = ShopMap::MODE_MAIN,
                         .startEvent = data::EV_CHANGE_REGION_START,
                         .place = region.name_,
                         .banner = RESWINDOW_SEB_MOVING,
                         .change = [&region] { return Player::GetInstance().BuyRegion(region); }}));
  form.Pop();
}

// Refuses before it asks: first for the region where the shop stands, which is recognised by its
// address, then for too little money. Money equal to the cost is enough.
void AskForMove(SubForm& form, const Region& region) {
  if (&region == &GetHome()) return form.Push(u"出店中です");
  if (Player::GetInstance().GetMoney() < region.cost_) {
    return form.Push(CreateLowCostDialog(LOW_COST_MONEY));
  }
  // A region that was home before gets the promise of a complete move; for a new one the text
  // warns that regulars start again from nothing.
  const StringView promise =
      region.wasHome_ ? u"お店はまるごと引っ越します" : u"お店ごと移り、常連さんは一から";
  form.AskToPay(Language::LT(u"<0>へ<br>移動しますか", region.name_) + u"<br><co=25,25,255>" +
                    Language::LT(promise) + u"</co>",
                {.money = region.cost_}, [&] { Move(form, region); });
}

// Left and right walk over the buttons of all regions, one region after another.
void MoveFocus(SubForm& form) {
  RegionWork& work = form.GetWork<RegionWork>();
  const int buttons = work.mode == Mode::Move ? kButtons : 1;
  // With two buttons, page 2 and tab 1 make place 5; one step to the right gives 6, which is page
  // 3 and tab 0.
  int place = form.page_ * buttons + form.tab_;
  SubForm::MoveByKeys(place, work.regions.Size() * buttons, KEY_LEFT, KEY_RIGHT);
  // exchange returns the old page, so the choice goes back to the first resident only when the
  // page has really changed; an old index could lie beyond the residents of the new region.
  if (std::exchange(form.page_, place / buttons) != place / buttons) form.select_ = 0;
  form.tab_ = place % buttons;
}

void ProRegion(SubForm& form) {
  RegionWork& work = form.GetWork<RegionWork>();
  // Comes before the region is fetched, so that the keys below act on the page just turned to.
  MoveFocus(form);
  const Region& region = work.GetRegion(form);
  SubForm::MoveByKeys(form.select_, region.GetCustomerLength(), KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    form.tab_ == kGuests ? ShowGuests(form, region) : AskForMove(form, region);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawMood(Graphics& g, StringView label, int y, SebWindow gauge, int ratio) {
  constexpr int kX = 84, kRight = 217;
  Lib::DrawFitting(g, label, kX, y, 32, Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawMater(g, kX + 34, y + 3, gauge, ratio);
  DrawSmallNumber(g, ratio, kRight, y + 3);
}

void DrawState(Graphics& g, const Region& region) {
  region.Draw(g, kBox.X + 4, kBox.Y + 4, Region::Back::Filled);
  DrawMood(g, u"活気", kBox.Y + 5, RESWINDOW_SEB_VIBRANCY, region.GetVibrancyRatio());
  DrawMood(g, u"食欲", kBox.Y + 21, RESWINDOW_SEB_APPETITE, region.GetAppetiteRatio());
  Lib::DrawFitting(g, u"客Lv合計", 84, kBox.Y + 37, 80, Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, region.GetTotalLv(), 216, kBox.Y + 39,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void DrawGuests(SubForm& form, Graphics& g, const Region& region) {
  constexpr Rect kStrip{kBox.X, kBox.Y + 56, kBox.Width, kResidentHeight};
  for (int i = 0; i < region.GetCustomerLength(); i++) {
    const Rect cell = GetResidentCell(region, i, kStrip);
    // Filled before the resident is drawn, so that the mark lies behind him.
    if (i == form.select_) Lib::Fill(g, kChosenBack, cell);
    DrawResident(g, region, i, cell);
    form.AddTouch(g, cell, TouchCommand::Enter(GameView::Join(GameView::VALUE_SELECT, i)));
  }
}

// What he can pay, how fast he eats, and how long a queue he joins.
void DrawParams(Graphics& g, const Customer& guest) {
  constexpr int kStep = 68, kY = kBox.Y + 129;
  for (int type = 0; type < data::CUSTOMER_PARAM_END; type++) {
    const int x = kBox.X + 9 + kStep * type, value = guest.GetShowParam(type);
    Lib::DrawSeb(g, x, kY, RESWINDOW_SEB_CUSTOMER_ICON, type);
    const String text = type == data::PARAM_BUDGET       ? Lib::YEN(value, u"G")
                        : type == data::PARAM_LINE_LIMIT ? Language::LT(u"<0>人", value)
                                                         : JString::ValueOf(value);
    g.DrawString(text, x + 18, kY + 2, Graphics::kTopLeft, COLOR_FONT_BLACK);
  }
}

// The chosen one with his presents, as long as there are any to come, and what he likes.
void DrawGuest(Graphics& g, Ptr<const Customer> guest) {
  constexpr int kMiddle = kBox.X + kBox.Width / 2, kY = kBox.Y + 96;
  const StringView name = guest ? StringView(guest->name_) : u"? ? ? ? ?";
  // No width is kept free for gifts when the guest is unknown or GetGiftIndex returns -1.
  const int gifts = guest && guest->GetGiftIndex() != -1 ? kGiftStep * guest->gift_.Size() : 0;
  // The gifts follow the name as it is drawn, even when it is squeezed into room. A name 60 wide
  // with 40 of gifts is centred at 96 and ends at 126, and the gifts begin at 130.
  const int room = kBox.Width - 10 - gifts, width = std::min(g.StringWidth(name), room);
  Lib::DrawFitting(g, name, kMiddle - gifts / 2, kY, room, Graphics::kTopCenter, COLOR_FONT_BLACK);
  if (gifts > 0) DrawGifts(g, *guest, kMiddle + (width - gifts) / 2 + 4, kY - 2);
  if (!guest) return;
  DrawParams(g, *guest);
  // Until the taste is found, the state of the search takes the place of soup and noodles.
  if (!guest->IsLikeFound()) return guest->DrawLikeSearch(g, 36, kY + 15);
  Customer::DrawSoupBox(g, 20, kY + 14, guest->likeSoup_);
  Lib::DrawSeb(g, 103, kY + 17, RESWINDOW_SEB_FEATURE_PLUS);
  Customer::DrawNoodlesBox(g, 118, kY + 14, guest->GetLikeNoodlesStr());
}

void DrawButton(SubForm& form, Graphics& g, StringView text, int middle, Button button) {
  constexpr int kY = 189;
  DrawSelectBox(form, g, text, middle, kY,
                form.tab_ == button ? ButtonState::Chosen : ButtonState::Ready,
                TouchCommand::Drug(GameView::Join(GameView::VALUE_TAB, button)));
}

void DrawButtons(SubForm& form, Graphics& g, const Region& region) {
  const bool canMove = form.GetWork<RegionWork>().mode == Mode::Move;
  DrawButton(form, g, u"お客情報", canMove ? 50 : kWindow.Width / 2, kGuests);
  if (!canMove) return;
  // At home the second button carries a notice instead of a price, and AskForMove answers it with
  // a message.
  if (&region == &GetHome()) return DrawButton(form, g, u"出店中です", 158, kMove);
  DrawButton(form, g, Language::LT(u"<0>で移動", SayPrice(region.cost_)), 158, kMove);
}

// Arrows turn the regions without a walk over their buttons.
void DrawFrame(SubForm& form, Graphics& g) {
  const RegionWork& work = form.GetWork<RegionWork>();
  const int count = work.regions.Size();
  String title = Language::LT(work.mode == Mode::Move ? u"販売地域の選択" : u"地域情報");
  if (count > 1) title += u" " + JString::ValueOf(form.page_ + 1) + u"/" + JString::ValueOf(count);
  DrawTallWindow(form, g, title);
  if (count < 2) return;
  // count is added for the left arrow, so that page 0 of 3 leads to 2 and not to -1; the remainder
  // also takes the last page on to the first.
  const auto turnTo = [&](int page) { return GameView::Join(GameView::VALUE_PAGE, page % count); };
  form.DrawLRArrow(g, 18, 10, kWindow.Width - 35, FormToolbox::ArrowReach::Near,
                   turnTo(form.page_ + count - 1), turnTo(form.page_ + 1));
}

void DrawRegion(SubForm& form, Graphics& g) {
  Region& region = form.GetWork<RegionWork>().GetRegion(form);
  DrawFrame(form, g);
  constexpr int kMiddle = kBox.X + kBox.Width / 2;
  Lib::DrawFitting(g, region.name_, kMiddle, 21, 130, Graphics::kTopCenter, COLOR_FONT_BLACK);
  if (&region == &GetHome()) Lib::DrawSeb(g, 18, 21, RESGAME_SEB_STORE_ICON);
  form.DrawNew(g, region.new_, 184, 20);
  Lib::DrawBox(g, kBox);
  DrawState(g, region);
  DrawGuests(form, g, region);
  DrawGuest(g, region.GetCustomer(form.select_));
  DrawButtons(form, g, region);
}

const ScreenOps kRegionInfo{.type = TYPE_REGION,
                            .rightKey = SOFT_MODORU,
                            .isHarmless = true,
                            .pro = ProRegion,
                            .draw = DrawRegion,
                            .changed = [](SubForm& form, GameView::Value value) {
                              // The arrows set page_ by touch and bypass MoveFocus, so the choice
                              // is reset here too.
                              if (value == GameView::VALUE_PAGE) form.select_ = 0;
                            }};

Vector<Ptr<Region>> GetRegions() {
  return data::GetOpenRegions(DataTables::GetInstance().regionList_);
}

Ref<SubForm> Make(const Region& region, Mode mode) {
  Ref<SubForm> form = MakeRef<SubForm>(kRegionInfo);
  RegionWork& work = form->GetWork<RegionWork>();
  work.regions = GetRegions();
  work.mode = mode;
  // A region missing from the open list gives a negative index, and max then opens the first page.
  form->page_ = std::max(work.regions.IndexOf(Ptr<const Region>(&region)), 0);
  return form;
}

}  // namespace

Ref<SubForm> MakeRegions() { return MakeRegions(GetHome()); }
Ref<SubForm> MakeRegions(const Region& region) { return Make(region, Mode::Move); }
Ref<SubForm> MakeRegionInfo(const Region& region) { return Make(region, Mode::LookOnly); }

int CountRegions() { return GetRegions().Size(); }

// any_of calls IsNew through the Ptr elements and yields false for an empty list.
bool HasNewRegions() { return std::ranges::any_of(GetRegions(), &Region::IsNew); }

}  // namespace brothwick
