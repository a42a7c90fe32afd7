/*
 * One screen lists ramen for three purposes, and what its maker puts into ListWork decides which.
 * A shop makes it a choice for a menu, an item makes it a choice of the ramen that gets it, and
 * with neither it is the book. InitList fills the rows and picks the first page, then ProList
 * handles the keys and DrawList paints the shelf with values or guests below. Selecting a ramen
 * pushes its own page, kept in work.detail, and ProList reads the result once that has closed. A
 * ramen taken there waits in work.chosen for GetChosenRamen.
 */
#include "game/screens/ramen/RamenList.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/ItemData.h"
#include "game/data/Region.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/GuestTastes.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/ramen/RamenDetail.h"
#include "game/screens/ramen/UseRamenItem.h"

namespace brothwick {
namespace {

// All of them, then the ramen of each soup base.
constexpr int kAll = 0, kTabs = 1 + PARAM_SALT + 1;
// Below those of every list, when one is chosen for a menu.
constexpr int kGuests = RAMEN_PAGE_END;

// Regions are filled in for a shop alone, so whatever reads them has to stay on the kGuests page,
// which the other lists don't reach.
struct ListWork : ScreenWork {
  Ptr<const StoreInfo> shop;  // for which one is chosen; none in the book
  Ptr<data::ItemData> item;   // that one gets
  Vector<RamenEntry> shown;
  Vector<Ptr<data::Region>> regions;
  int region = 0;
  Ref<SubForm> detail;
  Ref<RamenRecipe> chosen;

  // The book and the item list belong to no shop, so their ramen are drawn in the bowl of the main
  // shop.
  const data::Bowl& GetBowl() const {
    return shop ? shop->GetBowl() : Player::GetInstance().GetMainShopInfo().GetBowl();
  }
};

Vector<RamenEntry> GetRamen(const ListWork& work, int tab) {
  Vector<RamenEntry> found;
  for (const RamenEntry& entry : work.shop ? GetRamenBook() : GetAllRamen()) {
    // Tabs are one ahead of the soup bases because tab 0 takes everything: tab 3 keeps the ramen
    // whose feature index is 2.
    if (tab == kAll || entry.ramen->soup_.GetFeatureIndex() == tab - 1) found.AddElement(entry);
  }
  return found;
}

// Rows and cursor change together, since select_ is used as an index into shown without another
// check.
void ShowTab(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  work.shown = GetRamen(work, form.tab_);
  form.select_ = 0;
  ResetRamenShelf(form);
}

// The page on which the item changes something.
RamenPage FindPage(const data::ItemData& item) {
  const ItemParam param = item.GetRamenItemType();
  const bool isFeature = param == ITEM_PARAM_DIFFICULT || param == ITEM_PARAM_COST_PRICE;
  return isFeature ? RAMEN_PAGE_FEATURES : RAMEN_PAGE_VALUES;
}

// The kitchen puts a new ramen last; what was just taken off a menu, or cooked for it, is first.
int FindFresh(const Vector<RamenEntry>& book) {
  const int last = book.Size() - 1;
  // Untried means that nobody has bought it yet. With five ramen the cursor goes to row 4 if that
  // is untried and row 0 isn't; if both are, or there is just one ramen, it stays at 0.
  const auto isUntried = [&](int i) { return book[i].ramen->buyCount_ == 0; };
  return last > 0 && isUntried(last) && !isUntried(0) ? last : 0;
}

void InitList(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  ShowTab(form);
  if (work.item) form.page_ = FindPage(*work.item);
  if (!work.shop) return;
  form.page_ = kGuests;
  // This has to follow ShowTab, which fills the rows that are searched here and puts the cursor
  // back to 0.
  form.select_ = FindFresh(work.shown);
  work.regions = data::GetOpenRegions(DataTables::GetInstance().regionList_);
  // IndexOf gives a negative number when the player's region isn't among the open ones; the list
  // then begins with the first region.
  work.region = std::max(work.regions.IndexOf(&Player::GetInstance().GetRegion()), 0);
}

// Passes over those without any.
void ChangeTab(SubForm& form) {
  // One key press may move on by several tabs until it finds one with ramen. Without a key press
  // nothing is rebuilt, so the cursor stays where it is.
  do {
    if (!SubForm::MoveByKeys(form.tab_, kTabs, KEY_LEFT, KEY_RIGHT)) return;
  } while (GetRamen(form.GetWork<ListWork>(), form.tab_).IsEmpty());
  ShowTab(form);
}

Ref<SubForm> OpenChosen(const SubForm& form, const ListWork& work) {
  if (work.item) return MakeUseRamenItem(work.shown, form.select_, *work.item);
  return MakeRamenDetail(work.shown, form.select_, work.GetBowl(),
                         work.shop ? RamenUse::Choose : RamenUse::Look);
}

// Back from the page of a ramen. True when the player has chosen it there.
bool TakeChoice(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  // Taking the page out of work.detail makes sure that its result is handled once, not again on
  // the next run.
  const Ref<SubForm> closed = std::exchange(work.detail, nullptr);
  if (!closed) return false;
  // The player may have paged on to another ramen there, so the cursor follows to the one shown
  // last.
  form.select_ = closed->page_;
  // A negative result means that nothing was chosen. Without a shop there is no menu to choose
  // for, and the list stays open.
  if (!work.shop || closed->GetResult() < 0) return false;
  work.chosen = work.shown[closed->GetResult()].ramen;
  return true;
}

void ProList(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  if (work.shown.IsEmpty()) {
    form.Push(u"ラーメンを所持していません");
    return form.Pop();
  }
  // TakeChoice comes first, before ChangeTab can replace the rows that the result of the closed
  // page counts in. An item that has been used up closes the list as well.
  if (TakeChoice(form) || (work.item && work.item->GetNum() == 0)) return form.Pop();
  ChangeTab(form);
  form.list_.MoveByKeys(form.select_, work.shown.Size());
  if (IsPushKey(KEY_SELECT)) {
    work.detail = OpenChosen(form, work);
    form.Push(work.detail);
  } else if (IsPushSoftLabel(SOFT_KIRIKAE)) {
    // Only a shop has the page of the guests. There the key leads from kGuests back to page 0; in
    // the other lists it turns back one page earlier.
    form.page_ = (form.page_ + 1) % (work.shop ? kGuests + 1 : kGuests);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

String GetTitle(int tab) {
  if (tab == kAll) return Language::LT(u"所持順");
  return Language::LT(u"<0>味", Language::LT(PARAM_BASE_NAMES[tab - 1]));
}

void DrawGuests(SubForm& form, Graphics& g, const RamenRecipe& ramen) {
  constexpr int kMiddle = kRamenValues.X + kRamenValues.Width / 2, kY = kRamenValues.Y;
  const ListWork& work = form.GetWork<ListWork>();
  const data::Region& region = *work.regions[work.region];
  Lib::DrawBox(g, kRamenValues);
  g.DrawString2(Language::LT(u"<co=25,25,255><0></co>の好み", Language::LT(region.name_)), kMiddle,
                kY + 3, Graphics::kTopCenter, COLOR_FONT_BLACK);
  // Compares addresses, not contents: the icon marks the very region that the player is in.
  if (&region == &Player::GetInstance().GetRegion()) {
    Lib::DrawSeb(g, kRamenValues.X + 5, kY + 1, RESGAME_SEB_STORE_ICON);
  }
  DrawGuestTastes(g, {kMiddle, kY + 28}, region,
                  [&](const data::Customer& guest) { return GetRamenFeeling(guest, ramen); });
  const int count = work.regions.Size();
  if (count < 2) return;
  // Both arrows lead around the ends: with three regions, from region 0 to 2 on the left and to 1
  // on the right. They name VALUE_1, for which GetField hands out work.region.
  form.DrawLRArrow(g, kRamenValues.X, kY + 20, kRamenValues.Width, FormToolbox::ArrowReach::Far,
                   GameView::Join(GameView::VALUE_1, (work.region + count - 1) % count),
                   GameView::Join(GameView::VALUE_1, (work.region + 1) % count));
}

void DrawList(SubForm& form, Graphics& g) {
  const ListWork& work = form.GetWork<ListWork>();
  if (work.shown.IsEmpty()) return;
  DrawTallWindow(form, g, GetTitle(form.tab_));
  form.DrawLRArrow(g, 30, 9, 172);
  // False means that the cell is still empty, so the usual value is drawn there. That happens
  // without an item and for values that the item doesn't touch.
  const auto drawChange = [&](const RamenRecipe& ramen, ItemParam param, const Rect& cell) {
    return work.item && work.item->GetRamenItemType() == param &&
           DrawItemForecast(form, g, *work.item, ramen, cell);
  };
  using enum TouchCommand::Hint;
  DrawRamenShelf(form, g,
                 {.ramen = work.shown,
                  .bowl = work.GetBowl(),
                  .mark = work.item ? Twice : Shown,  // an item is used up
                  .drawChange = drawChange});
  const RamenRecipe& chosen = *work.shown[form.select_].ramen;
  if (form.page_ == kGuests) {
    DrawGuests(form, g, chosen);
  } else {
    DrawRamenValues(form, g, chosen, {.drawChange = [&](ItemParam param, const Rect& cell) {
                      return drawChange(chosen, param, cell);
                    }});
  }
}

// Gives the place where the number of the region is kept, so that the arrows of DrawGuests can
// change it; other values have no field here.
Ptr<int> GetField(SubForm& form, GameView::Value value) {
  return value == GameView::VALUE_1 ? &form.GetWork<ListWork>().region : nullptr;
}

const ScreenOps kRamenList{.type = TYPE_RAMEN_LIST_2,
                           .leftKey = SOFT_KIRIKAE,
                           .rightKey = SOFT_MODORU,
                           .isHarmless = true,
                           .init = InitList,
                           .pro = ProList,
                           .draw = DrawList,
                           .getField = GetField};

}  // namespace

Ref<SubForm> MakeRamenBook() { return MakeRef<SubForm>(kRamenList); }

// The list keeps the address of the shop, so the shop has to outlive it.
Ref<SubForm> MakeRamenList(const StoreInfo& shop) {
  Ref<SubForm> form = MakeRef<SubForm>(kRamenList);
  form->GetWork<ListWork>().shop = &shop;
  return form;
}

Ref<SubForm> MakeItemRamenList(data::ItemData& item) {
  Ref<SubForm> form = MakeRef<SubForm>(kRamenList);
  form->GetWork<ListWork>().item = &item;
  return form;
}

// Stays empty until TakeChoice has seen a choice, and in a list without a shop it is empty to the
// end.
Ref<RamenRecipe> GetChosenRamen(SubForm& list) { return list.GetWork<ListWork>().chosen; }

}  // namespace brothwick
