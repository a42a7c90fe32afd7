/*
 * Edits what one shop sells, on a tab for its ramen and a tab for its side dishes. Each step first
 * collects the result of a window that was opened earlier, then goes to the target panel if that
 * is open, and else to the menu or to the list of sources for a new ramen. MenuWork carries the
 * shop, the chosen source and the opened window from one step to the next. Ramen move between the
 * shop's menu_ and the player's book. form.select_ is the row on the current tab, and the row
 * after the last dish stands for the free place.
 */
#include "game/screens/shops/MenuEdit.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/ItemData.h"
#include "game/data/StoreData.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/map/ShopLack.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/ClerkItems.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/TargetPanel.h"
#include "game/screens/ramen/CookRamen.h"
#include "game/screens/ramen/CourseCreate.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/ramen/RamenList.h"
#include "game/screens/ramen/ToppingList.h"
#include "game/screens/shops/SideMenu.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/world/RegionInfo.h"

namespace brothwick {
namespace {

// Where a new ramen comes from. Its window gives it once it has closed.
struct Source {
  StringView caption;
  Ref<SubForm> (*open)(const StoreInfo& shop);
  Ref<RamenRecipe> (*get)(SubForm& window) = nullptr;  // none where there is only something to see
};
// Built anew on each call, as the second entry depends on an event flag. ProAdd and DrawMenuEdit
// both call it, so the row the player sees is the row that opens. Row 0 is the book, and row 1
// makes a new ramen with or without the flag, which OpenSources relies on.
std::vector<Source> GetSources() {
  std::vector<Source> sources = {{u"一覧から選ぶ", MakeRamenList, GetChosenRamen}};
  if (Player::GetInstance().CheckEventFlag(FLAG_OPEN_S_N_CREATE)) {
    sources.push_back(
        {u"新ﾒﾆｭｰ作成", [](const StoreInfo&) { return MakeCourseCreate(); }, GetCourseRamen});
  }
  sources.push_back(
      {u"ラーメン製作", [](const StoreInfo&) { return MakeCookRamen(); }, GetCookedRamen});
  // Gives nothing back, so it leaves get at its null default.
  sources.push_back({u"販売地域", [](const StoreInfo&) {
                       return MakeRegionInfo(Player::GetInstance().GetRegion());
                     }});
  return sources;
}

enum Step : int { kMenu, kAdd };
enum Tab : int { kRamen, kSides };

struct MenuWork : ScreenWork {
  Ptr<StoreInfo> shop;
  Ref<RamenRecipe> fresh;  // cooked for this menu; in the book until it is on it
  int source = 0;
  // Set only while a result is still to be collected; ProMenuEdit empties it as it takes the
  // window.
  Ref<SubForm> opened;                       // the window of that source, or the toppings
  decltype(Source::get) getRamen = nullptr;  // out of it
  TargetPanel panel;                         // about the chosen ramen
};

// A row of one tab means nothing on the other, so the finger starts at the top. Key presses get
// here through TurnPage, other changes of the tab through OnChanged.
void OpenTab(SubForm& form) {
  form.select_ = 0;
  ResetRamenShelf(form);
}

// Left and right lead through both pages about the chosen ramen, then to the other tab.
void TurnPage(SubForm& form, int pages) {
  // The ramen pages and the side dishes form one line. With 2 pages, 0 and 1 are about the ramen
  // and 2 is the other tab, so moving right from 1 leaves the ramen. The min brings page 1 back to
  // 0 when the ramen now chosen has just one page.
  int page = form.tab_ == kSides ? pages : std::min(form.page_, pages - 1);
  if (!SubForm::MoveByKeys(page, pages + 1, KEY_LEFT, KEY_RIGHT)) return;
  const int tab = page == pages ? kSides : kRamen;
  form.page_ = tab == kSides ? 0 : page;
  // exchange stores the new tab and returns the old one, so the row is reset only when the tab
  // really changes, not on a step between two ramen pages.
  if (std::exchange(form.tab_, tab) != tab) OpenTab(form);
}

// A ramen that isn't in the book is left where it is. That covers a missing one as well as one
// that stands on the menu.
void PutFirst(Vector<Ref<RamenRecipe>>& book, const Ref<RamenRecipe>& ramen) {
  if (book.RemoveElement(ramen)) book.InsertElementAt(ramen, 0);
}

void PointAt(SubForm& form, int row) {
  form.select_ = row;
  // The extra row is the free place.
  form.list_.Follow(row, form.GetWork<MenuWork>().shop->menu_.Size() + 1);
}

// The finger goes on to the free place.
void TakeOff(SubForm& form) {
  const MenuWork& work = form.GetWork<MenuWork>();
  StoreInfo& shop = *work.shop;
  // The main shop must keep one ramen; other shops may be emptied.
  if (shop.IsMainShop() && shop.menu_.Size() < 2) {
    return form.Push(u"本店の最後の一つは<br>はずせません");
  }
  // Taken out by its row before the removal, since afterwards that row belongs to the next ramen
  // or to none. The row has to be a real one: the label for taking off is offered only over a
  // ramen, and the panel opens only on one.
  const Ref<RamenRecipe> ramen = shop.menu_[form.select_];
  shop.RemoveMenu(ramen);
  Vector<Ref<RamenRecipe>>& book = Player::GetInstance().ramenRecipe_;
  book.InsertElementAt(ramen, 0);
  // Comes after the insertion, so the book reads: the fresh ramen, the one just taken off, then
  // the rest. If the fresh one is the one taken off, it is first already, and if it is on the menu
  // nothing moves.
  PutFirst(book, work.fresh);
  // The size after the removal is the row of the free place: of three ramen two stay, in rows 0
  // and 1, and the finger goes to 2.
  PointAt(form, shop.menu_.Size());
}

// The tutorial is asked for only when the shop lacks skill. When it reports true, ProRamen leaves
// the keys alone for this step.
bool WarnOfDifficulty(const StoreInfo& shop) {
  return FindMenuLack(shop) == ShopLack::Skill &&
         EventDriver::ExeTutorial(data::EV_FIRST_DIFFICLUT_MENU);
}

// An empty book has nothing to choose from.
void OpenSources(SubForm& form) {
  form.GetWork<MenuWork>().source = Player::GetInstance().ramenRecipe_.IsEmpty() ? 1 : 0;
  form.GoTo(kAdd);
}

void ProRamen(SubForm& form) {
  const MenuWork& work = form.GetWork<MenuWork>();
  if (WarnOfDifficulty(*work.shop)) return;
  const int count = work.shop->menu_.Size();
  // The free place is a row only while there is room. Two ramen in a shop with room give rows 0 to
  // 2, in a full one 0 and 1.
  form.list_.MoveByKeys(form.select_, count + (work.shop->HasMenuRoom() ? 1 : 0));
  const bool isRamen = form.select_ < count;
  // Set after the move and before the keys are read, so the label fits the row on which a press
  // will act.
  form.SetSoftLabel(isRamen ? SOFT_HAZUSU : SOFT_NONE, SOFT_MODORU);
  if (IsPushKey(KEY_SELECT)) {
    if (!isRamen) return OpenSources(form);
    TargetPanel::Forget();
    // From the next step on ProMenuEdit leads to ProPanel, until the panel is closed.
    form.GetWork<MenuWork>().panel.Open(TargetPanel::Menu{work.shop, form.select_});
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_HAZUSU)) {
    TakeOff(form);
  }
}

void ProSides(SubForm& form) {
  MenuWork& work = form.GetWork<MenuWork>();
  const int count = work.shop->sideMenu_.Size();
  form.list_.MoveByKeys(form.select_, count + (HasSideRoom(*work.shop) ? 1 : 0));
  const bool isTopping = form.select_ < count;
  form.SetSoftLabel(isTopping ? SOFT_HAZUSU : SOFT_NONE, SOFT_MODORU);
  if (!isTopping && IsPushKey(KEY_SELECT)) {
    // getRamen stays as it is, since TakeFrom looks at the tab first and asks a topping list in
    // its own way.
    work.opened = MakeToppingList();
    form.Push(work.opened);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_HAZUSU)) {
    // The row number stays, so the finger is then on the next topping, or just past the last one.
    work.shop->RemoveSideMenu(form.select_);
  }
}

void ProMenu(SubForm& form) {
  const StoreInfo& shop = *form.GetWork<MenuWork>().shop;
  // The index is checked first, as the free place has no ramen to ask about. A ramen too hard for
  // the cook shows a warning in place of its values, so it has no further pages.
  const bool hasValues = form.tab_ == kRamen && shop.menu_.HasIndex(form.select_) &&
                         !shop.CheckDifficult(*shop.menu_[form.select_]);
  TurnPage(form, hasValues ? RAMEN_PAGE_END : 1);
  // Reads the tab again, since TurnPage may just have changed it.
  form.tab_ == kRamen ? ProRamen(form) : ProSides(form);
}

void ProAdd(SubForm& form) {
  MenuWork& work = form.GetWork<MenuWork>();
  const std::vector<Source> sources = GetSources();
  SubForm::MoveByKeys(work.source, static_cast<int>(sources.size()), KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    const Source& source = sources[work.source];
    const Ref<SubForm> window = source.open(*work.shop);
    form.Push(window);
    // With nothing to collect, the step stays at kAdd and the player finds the list of sources
    // again after closing the window.
    if (!source.get) return;
    // The window is read on the next run of ProMenuEdit, so that must not come before the window
    // has closed. The step goes back to kMenu right away, and the player returns to the menu, not
    // to the sources.
    work.opened = window;
    work.getRamen = source.get;
    form.GoTo(kMenu);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.GoTo(kMenu);
  }
}

// What the player has chosen or made there.
void TakeFrom(SubForm& closed, const SubForm& form, MenuWork& work) {
  // The tab can't change while the window is open, so it tells what kind of window it was. An
  // empty result, with nothing chosen or made, leaves the menu as it was.
  if (form.tab_ == kSides) {
    if (const auto topping = GetChosenTopping(closed)) work.shop->AddSideMenu(*topping);
  } else if (const auto ramen = work.getRamen(closed)) {
    work.shop->TakeFromBook(ramen);
  }
}

void ProPanel(SubForm& form) {
  TargetPanel& panel = form.GetWork<MenuWork>().panel;
  // All other input belongs to the panel. To take the ramen off, the panel is closed first,
  // because it was opened for that very row.
  if (!IsPushSoftLabel(SOFT_HAZUSU)) return panel.Step(form);
  panel.Close(form);
  TakeOff(form);
}

void ProMenuEdit(SubForm& form) {
  MenuWork& work = form.GetWork<MenuWork>();
  // exchange empties the field, so a result is taken just once. It comes before all else so that
  // the rest of the step already works with the new menu.
  if (const auto closed = std::exchange(work.opened, nullptr)) TakeFrom(*closed, form, work);
  if (work.panel.IsOpen()) return ProPanel(form);
  form.processStep_ == kMenu ? ProMenu(form) : ProAdd(form);
}

// How much of it the guests have bought this month.
void DrawSold(Graphics& g, Point corner, const RamenRecipe& ramen) {
  constexpr int kBowls = 2;
  // The number ends at this x and the sign for the unit begins there, so the two stay together for
  // any number of digits.
  const int x = corner.X + 47, y = corner.Y + 3;
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, ramen.monthly_.buyCount, x, y,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::DrawSeb(g, x, y, RESCOM_SEB_TEN, kBowls);
}

// In the first line of the box below.
void DrawWarning(Graphics& g, StringView text) {
  Lib::DrawSeb(g, kRamenValues.X + 3, kRamenValues.Y + 2, RESWINDOW_SEB_CAUTION);
  // The width is measured without the colour tags, as they aren't drawn. With 26 taken off the
  // width and the middle moved by 12, the text lies between 25 pixels from the left edge, clear of
  // the sign, and 1 pixel from the right.
  g.DrawString2(Lib::LF(g, Lib::GetEraseTagStr(text), kRamenValues.Width - 26, u"11,,"), text,
                kRamenValues.X + 12 + kRamenValues.Width / 2, kRamenValues.Y + 5,
                Graphics::kTopCenter, COLOR_FONT_BLACK);
}

// What the player has, or can buy, and makes him a better cook.
Ptr<const data::ItemData> FindLessons(const Clerk& cook) {
  // Asks what one such item would do for this very cook at most, and takes the first in the
  // table's order that adds to the cooking value and is available. Null means nothing helps, and
  // DrawDifficulty then keeps to the loss.
  for (const auto& item : DataTables::GetInstance().itemList_) {
    const bool helps = ForeseeClerkItem(*item, 1, cook).most.params[PARAM_COOK] > 0;
    if (helps && item->IsAvailable()) return item.get();
  }
  return nullptr;
}

// Instead of its values, when a cook is not up to it: the numbers that decide it, and in turn with
// the loss what helps. What lifts him for a while doesn't count.
void DrawDifficulty(const SubForm& form, Graphics& g, const RamenRecipe& ramen,
                    const HumanClerk& cook) {
  constexpr int kReading = 50;  // frames
  const int x = kRamenValues.X, y = kRamenValues.Y;
  const int difficulty = RamenTicket::ForeseeDifficulty(ramen);
  Lib::DrawBox(g, kRamenValues);
  const Ptr<const data::ItemData> lessons = FindLessons(*cook.clerk_);
  // Frames 0 to 49 show the loss, 50 to 99 what helps, and 100 begins again with the loss. Without
  // lessons the loss stays.
  if (lessons && form.loopCounter_ / kReading % 2 == 1) {
    DrawWarning(g, Language::LT(u"<0>で、調理が上達", lessons->name_));
  } else {
    DrawWarning(g, Language::LT(u"<co=255,0,0>難しくて</co>、味は<0>％です",
                                cook.clerk_->GetRamenFinishRatio(difficulty)));
  }
  cook.clerk_->GetModel().DrawHead(g, x + 14, y + 38);
  const auto drawValue = [&](StringView label, int left, int value, int color, SebCommon digits) {
    const String caption = Language::LT(label);
    Lib::SetGraphicsColor(g, color);
    g.DrawString(Lib::LF(g, caption, 48, u"10,,+1"), caption, left, y + 23);
    // Each number ends 84 to the right of its caption's start: the cook's value at x + 114, the
    // needed one at x + 208.
    Lib::DrawNumImage(g, digits, value, left + 84, y + 26, {.anchor = Graphics::ANCHOR_RIGHT});
  };
  drawValue(u"調理", x + 30, cook.clerk_->GetParam(PARAM_COOK), 0x1D33AB, RESCOM_SEB_NUM_YELLOW_2);
  drawValue(u"必要", x + 124, difficulty, 0xD61C08, RESCOM_SEB_NUM_BLUE);
}

void DrawRoom(Graphics& g, const StoreInfo& shop) {
  const bool isEmpty = shop.menu_.IsEmpty();
  Lib::DrawBox(g, kRamenValues);
  if (isEmpty) DrawWarning(g, u"<co=255,0,0>" + Explain(ShopLack::Menu) + u"</co>");
  // On an empty menu the line moves down by 10 to make room for the warning above it.
  g.DrawString(Language::LT(u"メニューは<0>品まで", shop.GetBaseModelData().menuNum_),
               kRamenValues.X + kRamenValues.Width / 2, kRamenValues.Y + (isEmpty ? 30 : 20),
               Graphics::kCenter, COLOR_FONT_BLACK);
}

void DrawChosen(SubForm& form, Graphics& g, const StoreInfo& shop) {
  // On the free place there is no ramen to read, so this check has to come before the indexing
  // below.
  if (form.select_ >= shop.menu_.Size()) return DrawRoom(g, shop);
  const RamenRecipe& ramen = *shop.menu_[form.select_];
  // Gives the cook who isn't up to the ramen, or null if it can be made well; ProMenu asks the
  // same to decide on the pages.
  if (const Ptr<HumanClerk> cook = shop.CheckDifficult(ramen)) {
    DrawDifficulty(form, g, ramen, *cook);
  } else {
    DrawRamenValues(form, g, ramen);
  }
}

void DrawRamenMenu(SubForm& form, Graphics& g, const MenuWork& work) {
  const StoreInfo& shop = *work.shop;
  // Refers to g and shop of this call, so it may be used only while DrawRamenShelf runs.
  const auto drawMarks = [&](const RamenRecipe& ramen, Point corner) {
    DrawSold(g, corner, ramen);
    if (!shop.CheckDifficult(ramen)) return;
    Lib::DrawSeb(g, corner.X + 3, corner.Y + 1, RESWINDOW_SEB_CAUTION);
  };
  DrawRamenShelf(form, g,
                 {.ramen = GetMenu(shop),
                  .bowl = shop.GetBowl(),
                  .hasRoom = shop.HasMenuRoom(),
                  .drawMarks = drawMarks});
  DrawChosen(form, g, shop);
}

void DrawMenuEdit(SubForm& form, Graphics& g) {
  MenuWork& work = form.GetWork<MenuWork>();
  constexpr TabCaption kCaptions[] = {{u"ラーメン"}, {u"ｻｲﾄﾞﾒﾆｭｰ"}};
  DrawTallWindow(form, g, u"");
  DrawTabs(form, g, {44, 0}, kCaptions, form.tab_);  // in place of a title
  form.tab_ == kRamen ? DrawRamenMenu(form, g, work) : DrawSideMenu(form, g, *work.shop);
  // Keeps the order of ProMenuEdit, where an open panel comes before the sources, so what is on
  // top is what takes the keys.
  if (work.panel.IsOpen()) return work.panel.Draw(form, g);
  if (form.processStep_ != kAdd) return;
  std::vector<Choice> choices;
  for (const Source& source : GetSources()) choices.push_back({Language::LT(source.caption)});
  // The list is tied to VALUE_2, for which GetField gives work.source. The two have to name the
  // same value.
  DrawSubCommandBox(form, g, u"ﾒﾆｭｰ追加", choices, work.source, GameView::VALUE_2);
}

Ptr<int> GetField(SubForm& form, GameView::Value value) {
  MenuWork& work = form.GetWork<MenuWork>();
  return value == GameView::VALUE_2 ? &work.source : work.panel.GetField(value);
}

void OnChanged(SubForm& form, GameView::Value value) {
  if (value == GameView::VALUE_TAB) OpenTab(form);
}

// The place for what has been cooked for it. Else what a cook isn't up to, and so the reason, or
// what its opener has chosen.
int FindFirst(const MenuWork& work, int chosen) {
  // With three ramen, room left and a fresh one, the answer is row 3, the free place. In a full
  // shop the fresh one doesn't count, and the first ramen that is too hard wins.
  const StoreInfo& shop = *work.shop;
  if (work.fresh && shop.HasMenuRoom()) return shop.menu_.Size();
  for (int i = 0; i < shop.menu_.Size(); i++) {
    if (shop.CheckDifficult(*shop.menu_[i])) return i;
  }
  return chosen;
}

void Init(SubForm& form) {
  const MenuWork& work = form.GetWork<MenuWork>();
  ResetRamenShelf(form);
  PutFirst(Player::GetInstance().ramenRecipe_, work.fresh);
  // form.select_ still holds what the opener has set, and stays if there is no better reason for
  // another row.
  PointAt(form, FindFirst(work, form.select_));
}

const ScreenOps kMenuEdit{.type = TYPE_MENU_EDIT,
                          .rightKey = SOFT_MODORU,
                          .isHarmless = true,
                          .init = Init,
                          .pro = ProMenuEdit,
                          .draw = DrawMenuEdit,
                          .getField = GetField,
                          .changed = OnChanged};

}  // namespace

Ref<SubForm> MakeMenuEdit(StoreInfo& shop) { return MakeMenuEdit(shop, nullptr); }

// Only a pointer to the shop is kept, so the shop has to outlive the form. fresh may be null, as
// in the short form above.
Ref<SubForm> MakeMenuEdit(StoreInfo& shop, const Ref<RamenRecipe>& fresh) {
  Ref<SubForm> form = MakeRef<SubForm>(kMenuEdit);
  MenuWork& work = form->GetWork<MenuWork>();
  work.shop = &shop;
  work.fresh = fresh;
  return form;
}

}  // namespace brothwick
