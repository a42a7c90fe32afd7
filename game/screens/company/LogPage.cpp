/*
 * Builds two pages on the same row drawing: the report of a closed month and the log of the
 * running one. Both keep their rows in LogWork, and the selected row also fills the year chart
 * below the list. The report lists its rows once, when it opens, and pushes a farewell for each
 * shop that leaves when the player closes it. The log lists its rows anew at each step, and leaves
 * a chosen row in its work until TakeChosenSales fetches it.
 */
#include "game/screens/company/LogPage.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/GameDate.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/forms/StatusBar.h"
#include "game/map/StoreInfo.h"
#include "game/screens/company/Advice.h"
#include "game/screens/company/SalesBoxes.h"
#include "game/screens/shops/StoreClosing.h"
#include "game/screens/world/RivalDefeat.h"

namespace brothwick {
namespace {

// Shared by both pages: report and shops serve only the month report, chosen only the log.
struct LogWork : ScreenWork {
  MonthClose::Report report;  // of a month that is over
  Vector<SalesRow> rows;
  int shops = 0;  // of the report's rows, before those of the menus
  std::optional<SalesRow> chosen;
};

// The values index kCaptions in DrawLog, so both must keep the same order. kTabs is their number.
enum Tab : int { kMenus, kShops, kTabs };

constexpr int kRow = 36, kLeft = 7, kListTop = 28;

// Half transparent, below the status bar: map and money stay in view.
void DrawFrame(Graphics& g) {
  constexpr Rect kFrame{0, 5, 220, 212};
  const int lift = GameView::GetInstance().GetLift(kFrame.Width);
  const Point corner =
      Lib::GetWindowOrigin({kFrame.Width, kFrame.Height}, {0, (StatusBar::kHeight - lift) / 2});
  // The frame starts at y 5, so the origin moves up by as much and the frame's own top lands on
  // the corner.
  g.SetOrigin(corner.X, corner.Y - kFrame.Y);
  Lib::SetAlpha(g, 96);
  Lib::DrawBox(g, kFrame, std::array{0x6C6C6C, 0x00CCCC, 0x0099CC, 0x336699});
  // Without this, whatever is drawn after the frame would be half transparent too.
  Lib::ClearAlpha(g);
}

void DrawRows(SubForm& form, Graphics& g, TouchCommand::Hint mark,
              const std::function<void(const SalesRow&, const SalesPlace&)>& draw) {
  const Vector<SalesRow>& rows = form.GetWork<LogWork>().rows;
  // The last row goes without its bottom pixel: 4 rows give 143 and end at y 171, just above the
  // year chart at 174. The 3 rows of the report give 107 and leave room for the note at 138.
  const int height = form.list_.GetLayout().visible * kRow - 1;
  const auto chosen =
      form.DrawList(g, {kLeft, kListTop, kSalesBox.Width, height}, rows.Size(), mark,
                    [&](int entry, const Rect& cell) {
                      draw(rows[entry], {{cell.X, cell.Y + 2}, entry, entry == form.select_});
                    });
  form.DrawListBar(g, 214, 32, height - 1, rows.Size());
  DrawFinger(form, g, chosen);
  // An empty list has no selected row, and then no chart.
  if (rows.HasIndex(form.select_)) DrawSalesYear(g, {kLeft, 174}, rows[form.select_]);
}

// The report: all shops, then what each ramen of the company has brought.

void InitReport(SubForm& form) {
  LogWork& work = form.GetWork<LogWork>();
  const SalesMonth month{work.report.month, SalesMonth::CLOSED};
  work.rows = ListShopSales(month);
  // Has to be counted before the loop adds the ramen, as DrawReport subtracts it to rank them on
  // their own.
  work.shops = work.rows.Size();
  for (const SalesRow& row : ListMenuSales(month)) {
    // DrawReport takes a row without a ramen for a shop, so such rows of the menu list must not
    // get in here.
    if (row.ramen) work.rows.AddElement(row);
  }
  form.list_.Reset({.visible = 3, .step = kRow});
  // Takes the first row that isn't a rival's, which is the best one only as far as ListShopSales
  // sorts that way. Without a match the index would be one past the last row.
  const auto best = std::ranges::find_if(
      work.rows, [](const SalesRow& row) { return !row.shop->IsEnemyStore(); });
  form.select_ = static_cast<int>(best - work.rows.begin());  // of the company's own shops
  form.list_.Follow(form.select_, work.rows.Size());
}

// A beaten rival leaves something behind. The others only say why, or ask.
Ref<SubForm> MakeFarewell(const MonthClose::Leaving& leaving) {
  const bool isBeaten = leaving.why == MonthClose::Leaving::RIVAL_BEATEN;
  return isBeaten ? MakeRivalDefeat(*leaving.store) : MakeStoreClosing(*leaving.store);
}

void ProReport(SubForm& form) {
  LogWork& work = form.GetWork<LogWork>();
  form.list_.MoveByKeys(form.select_, work.rows.Size());
  if (!IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) return;
  // The leavers are listed in this form's own work, so the loop has to be through before the form
  // pops.
  for (const MonthClose::Leaving& leaving : work.report.leaving) form.Push(MakeFarewell(leaving));
  form.Pop();
}

// Two lines, however long they are.
void DrawNote(Graphics& g, StringView first, StringView second) {
  constexpr Rect kBox{kLeft, 138, kSalesBox.Width, 33};
  constexpr int kWidth = 198;
  Lib::DrawBox(g, kBox);
  // The lines start at 141 and 155, which fits both into the 33 pixels of the box.
  int y = kBox.Y + 3;
  for (const StringView line : {first, second}) {
    Lib::DrawFitting(g, line, kBox.X + kBox.Width / 2, y, kWidth, Graphics::kTopCenter,
                     COLOR_FONT_BLACK);
    y += 14;
  }
}

// A branch and a rival live on their own funds, which have a limit. The sum holds even where they
// were cut to nothing. Of a rival it matters more what he costs the company.
void DrawFundsNote(Graphics& g, const StoreInfo& shop, int64_t before, int64_t profit) {
  // Worked out from the sum before the close, not read from the shop, so that the equation adds
  // up: 5000 + 1200 - 300 = 5900, even if the shop can hold only 5500.
  const int64_t left = before + profit - shop.oneDayMoneyMax_, most = shop.escapeMoneyMax_;
  const int loss = shop.IsEnemyStore() ? GetLossTo(*shop.enemyInfo_) : 0;
  // The first that fits wins: the harm a rival does, then full funds, then the plain formula.
  const String note = loss > 0 ? Language::LT(u"うちの味を最大<0>％落とす店", loss)
                      : left >= most ? Language::LT(u"この店の資金は満タンです")
                                     : Language::LT(u"資金 + (利益 - 運営費) = 残り");
  // Only a sum above the limit is replaced by the limit. One that meets it exactly is still true,
  // so the equation stays below the note that the funds are full.
  if (left > most)
    return DrawNote(g, note, Language::LT(u"<0>までためられます", Lib::YEN(most, u"G")));
  // Each unit carries the sign that follows it, which makes the line read like
  // 5000G+(1200G-300G)=5900G.
  DrawNote(g, note,
           Lib::YEN(before, u"G+(") + Lib::YEN(profit, u"G-") +
               Lib::YEN(shop.oneDayMoneyMax_, u"G)=") + Lib::YEN(left, u"G"));
}

// The main shop and a ramen only earn: from what, and how much more than last month.
void DrawProfitNote(Graphics& g, const SalesRow& row) {
  const SalesRow::Month& month = row.GetMonth();
  const String sum = Language::LT(
      u"売上 <0> - 費用 <1>", Lib::YEN(month.sales, u"G") + u'\t' + Lib::YEN(month.costs, u"G"));
  // Empty if there is no earlier month to compare with, which the note then says instead of a
  // difference.
  const auto change = row.GetChange();
  if (!change) return DrawNote(g, sum, Language::LT(u"はじめての月でした"));
  const auto sign = [](int64_t more, StringView unit) {
    // A negative number brings its own minus, so only gains and zero get a sign here.
    return (more > 0 ? u"+" : more == 0 ? u"±" : u"") + Lib::YEN(more, unit);
  };
  const String gain = sign(*change, u"G");
  const String guests = sign(row.GetMoreCount(), u"");  // what more seats are good for
  // Advice is for the main shop alone. When there is any, it takes the place of the comparison
  // with last month.
  const auto advice = row.ramen ? std::nullopt : AdviseMainShop(guests);
  if (advice) return DrawNote(g, sum, *advice);
  if (*change == 0) return DrawNote(g, sum, Language::LT(u"利益は先月と同じ"));
  if (row.ramen) return DrawNote(g, sum, Language::LT(u"利益は先月より <0>", gain));
  DrawNote(g, sum, Language::LT(u"先月より <0>、客<1>人", gain + u'\t' + guests));
}

void DrawRowNote(Graphics& g, const SalesRow& row, const MonthClose::Report& report) {
  // The ramen comes first, since a ramen's row has no funds of its own whatever shop it belongs
  // to.
  if (row.ramen || row.shop->IsMainShop()) return DrawProfitNote(g, row);
  using Funds = MonthClose::Report::Funds;
  // Finds by the shop's identity what it had before the close. The report must have an entry for
  // each branch and rival among the rows.
  const auto funds = std::ranges::find(report.funds, Ptr<const StoreInfo>(row.shop), &Funds::store);
  DrawFundsNote(g, *row.shop, funds->before, row.GetMonth().GetProfit());
}

void DrawReport(SubForm& form, Graphics& g) {
  const LogWork& work = form.GetWork<LogWork>();
  DrawFrame(g);
  Lib::DrawWide(g, 17, 7, RESWINDOW_SEB_TITLE_STRIP, 186);
  Lib::DrawFitting(g, u"今月の各店舗売上", 110, 12, 160, Graphics::kTopCenter, COLOR_FONT_BLACK);
  DrawRows(form, g, TouchCommand::Hint::Hidden, [&](const SalesRow& row, const SalesPlace& place) {
    if (!row.ramen) return DrawShopSales(form, g, row, place, SalesMonth::CLOSED);
    // The ramen follow the shops in one list but are ranked from the top again: with 5 shops,
    // entry 7 gets rank 2, which is drawn as 3.
    const SalesPlace onMenu{place.corner, place.rank - work.shops, place.isFocused};
    DrawMenuSales(form, g, row, onMenu, SalesMonth::CLOSED);
  });
  if (work.rows.HasIndex(form.select_)) DrawRowNote(g, work.rows[form.select_], work.report);
  form.AddTouchShortcut(g, Lib::SHORTCUT_BACK, 190, 0, KEYID_SOFT2);
}

const ScreenOps kReport{.type = TYPE_LOG_PAGE,
                        .rightKey = SOFT_MODORU,
                        .init = InitReport,
                        .pro = ProReport,
                        .draw = DrawReport,
                        .touch = SubForm::IgnoreRowTaps};

// The running month.

void ListRunningMonth(SubForm& form) {
  const SalesMonth month{GameDate::GetNow().month, SalesMonth::RUNNING};
  form.GetWork<LogWork>().rows = form.tab_ == kMenus ? ListMenuSales(month) : ListShopSales(month);
}

void InitLog(SubForm& form) {
  form.list_.Reset({.visible = 4, .step = kRow});
  ListRunningMonth(form);
  // Follow needs the number of rows, so the rows are listed before.
  form.list_.Follow(form.select_, form.GetWork<LogWork>().rows.Size());
}

void ProLog(SubForm& form) {
  LogWork& work = form.GetWork<LogWork>();
  SubForm::MoveByKeys(form.tab_, kTabs, KEY_LEFT, KEY_RIGHT);
  // Comes between the two moves: the tab may just have changed, and the selection has to move
  // within the rows of the new one.
  ListRunningMonth(form);
  form.list_.MoveByKeys(form.select_, work.rows.Size());
  const bool isChosen = IsPushKey(KEY_SELECT);
  // A copy, since the next step replaces all rows while the choice may still wait to be taken.
  if (isChosen && work.rows.HasIndex(form.select_)) work.chosen = work.rows[form.select_];
}

void DrawLog(SubForm& form, Graphics& g) {
  constexpr TabCaption kCaptions[] = {{u"メニュー"}, {u"店舗"}};
  DrawFrame(g);
  DrawTabs(form, g, {7, 9}, kCaptions, form.tab_);
  DrawRows(form, g, TouchCommand::Hint::Shown, [&](const SalesRow& row, const SalesPlace& place) {
    if (form.tab_ == kMenus) return DrawMenuSales(form, g, row, place, SalesMonth::RUNNING);
    DrawShopSales(form, g, row, place, SalesMonth::RUNNING);
  });
}

const ScreenOps kLog{
    .type = TYPE_LOG_PAGE, .isMenu = true, .init = InitLog, .pro = ProLog, .draw = DrawLog};

}  // namespace

Ref<SubForm> MakeMonthReport(const MonthClose::Report& report) {
  Ref<SubForm> form = MakeRef<SubForm>(kReport);
  // InitReport reads the month from this copy, so it has to be in place before the form's init
  // runs.
  form->GetWork<LogWork>().report = report;
  return form;
}

Ref<SubForm> MakeLogPage() { return MakeRef<SubForm>(kLog); }

std::optional<SalesRow> TakeChosenSales(SubForm& page) {
  // Emptied as it is read, so one choice is handed out once, and further calls give nothing until
  // the player chooses again.
  return std::exchange(page.GetWork<LogWork>().chosen, std::nullopt);
}

}  // namespace brothwick
