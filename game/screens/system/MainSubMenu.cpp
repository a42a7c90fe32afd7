/*
 * Shows the three list pages of the main menu from constant tables, in which each Row carries its
 * caption, its conditions and what it does. MakeSubMenu picks a Page and a height, InitPage
 * collects the rows that are listed, and from then on form.select_ is an index into PageWork::rows
 * and not into the table. ProPage moves the choice and passes it to Choose, which explains a lock,
 * opens a window or asks a question. A yes to that question comes back to ProPage in a later frame
 * and calls the row's leave. Most new entries need no more than another Row.
 */
#include "game/screens/system/MainSubMenu.h"

#include "framework/app/FormManagerBase.h"
#include "framework/app/ServerClient.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/News.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/forms/FormsAbove.h"
#include "game/forms/MessageBox.h"
#include "game/forms/Outside.h"
#include "game/player/Player.h"
#include "game/screens/company/CompanyInfo.h"
#include "game/screens/company/RankBonus.h"
#include "game/screens/company/Trophies.h"
#include "game/screens/goods/ExtraShop.h"
#include "game/screens/kitchen/RecipeList.h"
#include "game/screens/market/FoodShop.h"
#include "game/screens/market/ItemList.h"
#include "game/screens/market/ItemShop.h"
#include "game/screens/rally/RallySelect.h"
#include "game/screens/ramen/RamenAnalysis.h"
#include "game/screens/shops/StoreList.h"
#include "game/screens/staff/AllClerks.h"
#include "game/screens/story/NewsHistory.h"
#include "game/screens/system/HighScore.h"
#include "game/screens/system/Manual.h"
#include "game/screens/system/Padlock.h"
#include "game/screens/system/SaveGame.h"
#include "game/screens/system/Settings.h"
#include "game/screens/world/GradeExam.h"
#include "game/screens/world/Investments.h"
#include "game/screens/world/RegionInfo.h"

namespace brothwick {
namespace {

// A row opens a window, or asks whether the player really wants to leave. There is one as soon as
// its window is.
struct Row {
  StringView caption = {};
  StringView (*getCaption)() = nullptr;  // where others choose it
  // Goes before askOutside, question and leave, which Choose looks at only where this is null.
  Ref<SubForm> (*open)() = nullptr;
  int picture = 0;                                           // where its page has some
  void (*drawPicture)(Graphics& g, int x, int y) = nullptr;  // one of its own
  bool (*isListed)() = nullptr;                              // without this it always is
  std::optional<EventFlag> flag = {};                        // before that the row is locked
  bool (*isOpen)() = nullptr;                                // the same, where no flag says it
  bool (*isNew)() = nullptr;
  int (*count)() = nullptr;        // of what there is to choose from
  bool (*askOutside)() = nullptr;  // whoever lives there may take it on
  StringView question = {};        // with the caption for <0>
  // Runs after a yes and is called without a check, so a row without open must have it.
  void (*leave)(FormManagerBase& forms) = nullptr;

  StringView GetCaption() const { return getCaption ? getCaption() : caption; }
  // Both conditions have to hold, and one that isn't given counts as met.
  bool IsOpen() const {
    return (!flag || Player::GetInstance().CheckEventFlag(*flag)) && (!isOpen || isOpen());
  }
  // The lock is checked first, so isNew is not even asked for a locked row.
  bool IsNew() const { return isNew && IsOpen() && isNew(); }
};

bool HasNews() {
  return std::ranges::any_of(DataTables::GetInstance().newsList_,
                             [](const auto& article) { return article->IsFound(); });
}

// The row calls makeFriends without checking it, so it must not be listed while that is unset.
bool HasFriends() { return Outside::Get().makeFriends && ServerClient::GetInstance().HasUser(); }

void EndGame(FormManagerBase& forms) { forms.RemoveAllForms(); }
void OpenSite(FormManagerBase&) { Outside::Get().site.open(); }
void GoToTitle(FormManagerBase& forms) { forms.ChangeCurrentForm(MakeTitleForm()); }

// The shop can move once there is somewhere to go.
constexpr Row MakeRegionRow(StringView caption, bool (*isListed)()) {
  // Both region rows come from here and differ in their caption and in when they are listed. One
  // wants exactly one region and the other more than one, so they never stand in the list
  // together.
  return {.caption = caption,
          .open = MakeRegions,
          .drawPicture = [](Graphics& g, int x,
                            int y) { Player::GetInstance().GetRegion().DrawIconMini(g, x, y); },
          .isListed = isListed,
          .isNew = HasNewRegions,
          .count = CountRegions};
}

// The order here is the order on the screen. The picture is an index into the icons of the page
// and is free to differ from it: the rank bonus comes before the rally but has picture 3.
constexpr Row kManage[] = {
    MakeRegionRow(u"販売地域", [] { return CountRegions() == 1; }),
    MakeRegionRow(u"販売地域/移転", [] { return CountRegions() > 1; }),
    {.caption = u"投資計画",
     .open = MakeInvestments,
     .picture = 0,
     .isOpen = HasInvestments,
     .isNew = HasNewInvestments,
     .count = CountInvestments},
    {.caption = u"ﾗﾝｸﾎﾞｰﾅｽ",
     .open = MakeRankBonus,
     .picture = 3,
     .flag = FLAG_RANK_BONUS,
     .isNew = HasNewRankBonuses,
     .count = CountRankBonuses},
    {.caption = u"ﾗｰﾒﾝ闘技場",
     .open = MakeRallySelect,
     .picture = 2,
     .flag = FLAG_RALLY_OPEN,
     .isNew = HasNewRallies,
     .count = CountRallies},
    {.caption = u"段位審査",
     .open = MakeGradeExam,
     .picture = 1,
     .flag = FLAG_REVIEW_OPEN,
     .isNew = [] { return Player::GetInstance().IsCharengeGradeRank(); }},
};
// The two shops that share FLAG_OPEN_ITEM_SHOP open at the same moment.
constexpr Row kItems[] = {
    {.caption = u"所持アイテム", .open = MakeItemBag, .picture = 0, .isNew = HasNewItems},
    {.caption = u"vorazur食材店",
     .open = MakeFoodShop,
     .picture = 1,
     .flag = FLAG_OPEN_VORAZUR,
     .isNew = HasNewFood},
    {.caption = u"アイテムショップ",
     .open = MakeItemShop,
     .picture = 3,
     .flag = FLAG_OPEN_ITEM_SHOP,
     .isNew = HasNewItemsOnSale},
    {.caption = u"もなかショップ",
     .open = MakeExtraShop,
     .picture = 2,
     .flag = FLAG_OPEN_ITEM_SHOP,
     .isNew = HasNewGoods},
    {.caption = u"ラーメン解析所",
     .open = MakeRamenAnalysis,
     .picture = 4,
     .flag = FLAG_OPEN_ANALYSIS,
     .isNew = IsLaboratoryNew},
};
// None of these rows has a flag or isOpen, so none is ever locked. The page has no icons either,
// which is why no picture is given. The last three have no open and lead to a question.
constexpr Row kSystem[] = {
    {.caption = u"セーブ", .open = MakeSaveGame},
    {.caption = u"トロフィー", .open = MakeTrophies, .isNew = HasNewTrophies},
    {.caption = u"過去の新聞", .open = MakeNewsHistory, .isListed = HasNews},
    {.caption = u"遊び方", .open = MakeManual},
    {.caption = u"全体情報", .open = MakeCompanyInfo},
    {.caption = u"店舗一覧", .open = MakeStoreList},
    {.caption = u"店員一覧", .open = MakeAllClerks},
    {.caption = u"所持麺一覧", .open = MakeNoodlesList},
    {.caption = u"所持スープ一覧", .open = MakeSoupList},
    {.caption = u"設定を変更", .open = MakeSettings},
    {.caption = u"ハイスコア", .open = MakeHighScore},
    {.caption = u"フレンド",
     .open = [] { return Outside::Get().makeFriends(); },
     .isListed = HasFriends},
    {.getCaption = [] { return StringView(Outside::Get().site.name); },
     .isListed = [] { return !Outside::Get().site.name.empty(); },
     .question = u"<0>へ<br>接続します",
     .leave = OpenSite},
    {.caption = u"ゲーム終了",
     .askOutside = Outside::AskToQuit,
     .question = kEndUnsaved,
     .leave = EndGame},
    {.caption = u"タイトルへ",
     .question = u"ゲームを保存せず<br>タイトルに戻ります",
     .leave = GoToTitle},
};

constexpr int kStep = 28;  // from a row to the next

struct Page {
  StringView title;
  std::span<const Row> rows;
  std::optional<SebWindow> icons = {};

  // The array is indexed by the value of SubMenu, so its order has to follow that enum.
  static const Page& Of(SubMenu menu) {
    static const std::array<Page, 3> kPages = {{
        {.title = u"経営", .rows = kManage, .icons = RESWINDOW_SEB_MANAGE_MENU_ICON},
        {.title = u"アイテム", .rows = kItems, .icons = RESWINDOW_SEB_ITEM_MENU_ICON},
        {.title = u"メニュー", .rows = kSystem},
    }};
    return kPages[static_cast<int>(menu)];
  }
};

constexpr int kTop = 22, kBottom = 6;  // of the window, above and below its rows

// MakeSubMenu fills page and height before the form is entered; InitPage adds the rows. The
// pointers lead into the constant tables, so they stay valid as long as the program runs.
struct PageWork : ScreenWork {
  Ptr<const Page> page;
  int height = 0;
  Vector<Ptr<const Row>> rows;  // as far as they are listed
};

void InitPage(SubForm& form) {
  // These names are bound by position, so a change in the members of PageWork has to be made here
  // too.
  auto& [page, height, rows] = form.GetWork<PageWork>();
  for (const Row& row : page->rows) {
    if (!row.isListed || row.isListed()) rows.AddElement(&row);
  }
  // A height of 200 leaves 172 for rows, which is 6 of them at 28 each. The clamp needs at least
  // one listed row; each table has rows without isListed, which see to that.
  const int most = (height - kTop - kBottom) / kStep;
  form.list_.Reset({.visible = std::clamp(most, 1, rows.Size()), .step = kStep});
}

// The lock is checked before anything else, so a locked row can't open its window. Without a flag,
// as for the investments, ExplainPadlock gets an empty one and looks for the event that finds an
// investment.
void Choose(SubForm& form, const Row& row) {
  if (!row.IsOpen()) {
    ExplainPadlock(row.flag);
  } else if (row.open) {
    // Push keeps this page below the new window, so the player comes back to it.
    form.Push(row.open());
  } else if (!row.askOutside || !row.askOutside()) {
    form.Push(Language::LT(row.question, row.GetCaption()), BUTTONSTR_HAI_IIE, kNo);
  }
}

void ProPage(SubForm& form) {
  const Vector<Ptr<const Row>>& rows = form.GetWork<PageWork>().rows;
  // Read before the keys can move the choice, because the answer belongs to the row that is still
  // chosen. Nothing else is done in that frame, as leave may have changed the forms.
  if (form.TakeAnswer() == kYes) return rows[form.select_]->leave(*form.GetFormManager());
  form.list_.MoveByKeys(form.select_, rows.Size());
  if (IsPushKey(KEY_SELECT)) Choose(form, *rows[form.select_]);
}

void DrawRow(Graphics& g, const Row& row, std::optional<SebWindow> icons, const Rect& cell,
             bool isChosen) {
  constexpr Size kIcon{24, 24};
  // With icons the box starts 6 further right, so that the icon sticks out on its left.
  const Rect box{cell.X + (icons ? 15 : 9), cell.Y + 1, 178, cell.Height - 3};
  // A locked row hides its name but still takes its place in the list.
  DrawSubMenuBox(g, row.IsOpen() ? row.GetCaption() : u"? ? ? ? ?", box, isChosen);
  const Rect icon{cell.X + 2, cell.Y + 1, kIcon.Width, kIcon.Height};
  // A picture of its own wins over the icons of the page.
  if (row.drawPicture) {
    row.drawPicture(g, icon.X, icon.Y);
  } else if (icons) {
    Lib::DrawSeb(g, icon.X, icon.Y, *icons, row.picture);
  }
  if (row.IsOpen()) {
    const int count = row.count ? row.count() : 0;
    // Zero is not shown, whether there is nothing to choose from or the row doesn't count at all.
    if (count == 0) return;
    return Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, count, box.Right() - 22, cell.Y + 9,
                             {.anchor = Graphics::ANCHOR_RIGHT});
  }
  // Only locked rows get this far. The veil dims the icon, and the padlock goes on top of it;
  // without icons there is just the padlock.
  if (icons) Lib::FillAlpha(g, 0x808080, icon, 192, Lib::Veil::Needed);
  Lib::DrawCenterSeb(g, icon, RESWINDOW_SEB_LOCK, 0);
}

void DrawPage(SubForm& form, Graphics& g) {
  const auto& work = form.GetWork<PageWork>();
  const int count = work.rows.Size(), visible = form.list_.GetLayout().visible;
  const Rect list{17, kTop, 194, visible * kStep};
  // The window grows with the visible rows: 6 of them give 22 + 168 + 6 = 196, which stays within
  // the 200 that InitPage had counted with.
  form.DrawWindow(g, {229, list.Bottom() + kBottom}, {}, work.page->title);
  const auto drawRow = [&](int entry, const Rect& cell) {
    const Row& row = *work.rows[entry];
    DrawRow(g, row, work.page->icons, cell, entry == form.select_);
    if (row.IsNew()) Lib::DrawSeb(g, cell.Right() - 24, cell.Y, RESCOM_SEB_NEW);
  };
  // The finger is drawn after the list so that no row covers it.
  const auto chosen = form.DrawList(g, list, count, TouchCommand::Hint::Hidden, drawRow);
  DrawFinger(form, g, chosen, 19);
  if (count > visible) form.DrawListBar(g, 212, list.Y, list.Height, count);
}

const ScreenOps kSubMenu{
    .type = TYPE_MAIN_SUB_MENU, .isMenu = true, .init = InitPage, .pro = ProPage, .draw = DrawPage};

}  // namespace

// Works on the whole table and needs no open page, so the main menu can ask it for the mark on
// each button.
bool IsNew(SubMenu menu) { return std::ranges::any_of(Page::Of(menu).rows, &Row::IsNew); }

Ref<SubForm> MakeSubMenu(SubMenu menu, int height) {
  Ref<SubForm> form = MakeRef<SubForm>(kSubMenu);
  PageWork& work = form->GetWork<PageWork>();
  work.page = &Page::Of(menu);
  work.height = height;
  return form;
}

}  // namespace brothwick
