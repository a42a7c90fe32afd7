/*
 * Draws the sales boxes of a shop and of a ramen, and the chart of a row's year. Both boxes share
 * DrawHead for the upper half and DrawChange, which draws the difference to last month and returns
 * the width left for the name. Their lower halves differ: profit and funds for a shop, sales and
 * costs for a ramen. Nothing is stored here, so each call depends only on the row, the place and
 * the state of the month it gets.
 */
#include "game/screens/company/SalesBoxes.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/map/StoreInfo.h"
#include "game/screens/ramen/RamenBoxes.h"

namespace brothwick {
namespace {

constexpr Lib::DigitOptions kRight{.anchor = Graphics::ANCHOR_RIGHT};
constexpr Lib::DigitOptions kMiddle{.anchor = Graphics::ANCHOR_CENTER};

// Its cell has no room for the commas of the largest sums.
void DrawMoney(Graphics& g, int64_t money, int right, int y) {
  constexpr int kMostDigits = 7, kMargin = 3;
  // Up to 7 digits get commas. A longer sum such as 12345678 is drawn without them, its digits one
  // pixel closer, and reaches 3 pixels further right.
  if (Lib::GetNumWidth(money) <= kMostDigits) {
    return Lib::DrawCommaNum(g, money, right, y, Graphics::ANCHOR_RIGHT, {.plus = true});
  }
  Lib::DrawNumImage(g, money < 0 ? RESCOM_SEB_NUM_RED : RESCOM_SEB_NUM_BLUE, money, right + kMargin,
                    y, {.padding = -1, .anchor = Graphics::ANCHOR_RIGHT, .isSigned = true});
}

int GetWidth(SebCommon digits, int64_t number) {
  // Counts on all digits being as wide as the first image of the set.
  return Lib::GetNumWidth(number) * Lib::GetSprite(digits, 0).width;
}

void DrawCell(Graphics& g, const Rect& label, const Rect& value) {
  Lib::Fill(g, 0x00C486, label);
  Lib::Fill(g, 0xFFFFFF, value);
}

// The upper half: its rank, whose it is, and how many came.
void DrawHead(Graphics& g, const SalesRow& row, const SalesPlace& place, SebCommon unitSeb,
              int unit) {
  const int x = place.corner.X, y = place.corner.Y;
  Lib::Fill(g, 0x67C2FD, {x, y, kSalesBox.Width, kSalesBox.Height});
  Lib::FillGradationRectV(g, {x + 1, y + 1, 204, 15}, 0xCAEDFF, 0x81D5FF, 1);
  Lib::Outline(g, 0xFFFFFF, {x + 1, y + 1, 21, 15});
  Lib::FillGradationRectV(g, {x + 2, y + 2, 19, 13}, 0x1B9AEB, 0x28ACFB, 1);
  // Ranks are counted from 0 and shown from 1.
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_DATE, place.rank + 1, x + 12, y + 4, kMiddle);
  row.shop->DrawStoreIcon(g, x + 23, y - 2);
  Lib::DrawSeb(g, x + 193, y + 5, unitSeb, unit);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, row.GetMonth().count, x + 192, y + 5, kRight);
}

// Small, between the name and the guests. Gives what is left for the name.
int DrawChange(Graphics& g, const SalesRow& row, Point corner, SalesMonth::State month) {
  constexpr int kName = 44, kGuests = 192, kGap = 4;
  // The change stands left of the guests, so it moves with the width of their number. If that is
  // 18 wide, the change ends at 192 - 18 - 4 = 170.
  const int count = GetWidth(RESCOM_SEB_NUM_YELLOW_2, row.GetMonth().count);
  const int right = kGuests - count - kGap;
  // A running month isn't compared with a full one. It counts as no change, like a first month,
  // and nothing is drawn.
  const int64_t change = month == SalesMonth::CLOSED ? row.GetChange().value_or(0) : 0;
  if (change == 0) return right - kName;
  const SebCommon digits = change < 0 ? RESCOM_SEB_NUM_LOSS : RESCOM_SEB_NUM_GAIN;
  Lib::DrawNumImage(g, digits, change, corner.X + right, corner.Y + 6,
                    {.anchor = Graphics::ANCHOR_RIGHT, .isSigned = true});
  // What the name may take: if the change ends at 170 and is 30 wide, 170 - 30 - 8 - 44 = 88 are
  // left. Without a change it would be 126.
  return right - GetWidth(digits, change) - 2 * kGap - kName;
}

void DrawFundsGauge(Graphics& g, const StoreInfo& shop, Point corner) {
  constexpr int kLength = 73, kHalf = 50, kQuarter = 26;
  const Rect area{corner.X + 131, corner.Y + 18, kLength, 13};
  const int percent = Lib::GetRatio(shop.escapeMoney_, shop.escapeMoneyMax_);
  // Over 50 percent is green, 26 to 50 yellow, and 25 or less red.
  const int color = percent > kHalf ? 0x00C486 : percent >= kQuarter ? 0xFFEE47 : 0xFF9988;
  Lib::Outline(g, 0x57A4DF, Lib::Inset(area, -1));
  Lib::Fill(g, 0x90CFF7, area);
  // Rounded down: 40 percent of 73 fills 29 pixels.
  Lib::Fill(g, color, {area.X, area.Y, kLength * percent / 100, area.Height});
}

void DrawLeaving(const SubForm& form, Graphics& g, int x, int y) {
  constexpr int kBlink = 12;  // frames
  // Shown for 12 frames, then hidden for 12.
  if (form.loopCounter_ / kBlink % 2 != 0) return;
  constexpr std::array kColors{0xFF0000, 0xFFFFFF};
  Lib::DrawStringBold(g, Language::LT(u"撤退…"), x, y, Graphics::kTopCenter, kColors);
}

// The main shop lives on the company's own money.
void DrawFunds(const SubForm& form, Graphics& g, const StoreInfo& shop, Point corner,
               SalesMonth::State month) {
  const int x = corner.X, y = corner.Y;
  if (shop.IsMainShop()) {
    // Two dashes stand in for the sum and the gauge.
    for (const int dash : {160, 169}) {
      Lib::DrawSeb(g, x + dash, y + 20, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_MINUS);
    }
    return;
  }
  DrawFundsGauge(g, shop, corner);
  // Only a month that is over decides who leaves. While it runs, funds of zero or less are still
  // shown as a number.
  if (month == SalesMonth::CLOSED && shop.escapeMoney_ <= 0) {
    DrawLeaving(form, g, x + 167, y + 19);
  } else {
    DrawMoney(g, shop.escapeMoney_, x + 202, y + 20);
  }
}

// Twelve months of 16 pixels make 192, which fits the 202 of the chart's inside.
constexpr int kMonthWidth = 16, kGraphHeight = 22;

struct BarColors {
  int shade, light, face;
};

// What would be lower than its edges is left out.
void DrawBar(Graphics& g, Point ground, int percent, const BarColors& colors) {
  constexpr int kLeast = 3;
  // Rounded down, so 14 percent gives 3 pixels and is drawn, while 13 percent gives 2 and is left
  // out.
  const int height = percent * kGraphHeight / 100;
  if (height < kLeast) return;
  const int x = ground.X, top = ground.Y - height;
  Lib::Outline(g, colors.shade, {x, top, 6, height});
  // Lies over the shade but is one pixel narrower, so the shade remains only along the right edge.
  Lib::Outline(g, colors.light, {x, top, 5, height});
  Lib::Fill(g, colors.face, {x + 1, top + 1, 4, height - 1});
}

void DrawBars(Graphics& g, Point ground, const SalesRow& row) {
  constexpr BarColors kSales{0x00C000, 0x8CFF8C, 0x1CFF1C}, kCosts{0xC00000, 0xFF5454, 0xFF2600};
  int64_t most = 0;
  // Sales and costs share one scale, so their bars can be compared with each other and across the
  // year.
  for (const SalesRow::Month& month : row.year) most = std::max({most, month.sales, month.costs});
  Point place = ground + Point{2, 0};
  for (const SalesRow::Month& month : row.year) {
    DrawBar(g, place, Lib::GetRatio(month.sales, most), kSales);
    // Two bars of 6 start at 2 and 8 and end at 14, which leaves a gap before the next month.
    DrawBar(g, place + Point{6, 0}, Lib::GetRatio(month.costs, most), kCosts);
    place.X += kMonthWidth;
  }
}

void DrawGuestLine(Graphics& g, Point ground, const SalesRow& row) {
  // Guests have a scale of their own, so the line tells their course over the year but can't be
  // measured against the bars.
  const int most = std::ranges::max(row.year, {}, &SalesRow::Month::count).count;
  // Without any guests there is no scale, and no line.
  if (most <= 0) return;
  const auto getPoint = [&](int month) {
    const int height = Lib::GetRatio(row.year[month].count, most) * kGraphHeight / 100;
    // The point lies in the middle of its month, 8 of 16 pixels in.
    return Point{ground.X + 8 + kMonthWidth * month, ground.Y - height};
  };
  Lib::SetGraphicsColor(g, 0xFFCE10);
  // Starts at the second month, as each line joins a month to the one before it.
  for (int month = 1; month < 12; month++) {
    const Point from = getPoint(month - 1), to = getPoint(month);
    Lib::DrawLine(g, from.X, from.Y, to.X, to.Y);
  }
}

}  // namespace

void DrawShopSales(SubForm& form, Graphics& g, const SalesRow& row, const SalesPlace& place,
                   SalesMonth::State month) {
  enum Label { PROFIT, FUNDS };
  const int x = place.corner.X, y = place.corner.Y;
  DrawHead(g, row, place, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_GUESTS);
  // The call in the last argument also draws the change, so it has to come after DrawHead, which
  // fills the background.
  Lib::DrawName(g, row.name, x + 44, y + 3, DrawChange(g, row, place.corner, month));
  DrawCell(g, {x + 1, y + 17, 27, 15}, {x + 28, y + 17, 75, 15});
  DrawCell(g, {x + 103, y + 17, 27, 15}, {x + 130, y + 17, 75, 15});
  Lib::DrawSeb(g, x + 2, y + 19, RESWINDOW_SEB_PROFIT, PROFIT);
  Lib::DrawSeb(g, x + 106, y + 19, RESWINDOW_SEB_PROFIT, FUNDS);
  DrawMoney(g, row.GetMonth().GetProfit(), x + 99, y + 20);
  DrawFunds(form, g, *row.shop, place.corner, month);
}

void DrawMenuSales(SubForm& form, Graphics& g, const SalesRow& row, const SalesPlace& place,
                   SalesMonth::State month) {
  enum Label { SALES, COSTS };
  constexpr int kBowls = 2;
  const int x = place.corner.X, y = place.corner.Y;
  DrawHead(g, row, place, RESCOM_SEB_TEN, kBowls);
  // Here too the change is drawn while the width for the name is worked out.
  DrawRamenName(form, g, row.name, {x + 44, y + 3}, DrawChange(g, row, place.corner, month),
                place.isFocused);
  DrawCell(g, {x + 1, y + 17, 27, 15}, {x + 28, y + 17, 75, 15});
  DrawCell(g, {x + 103, y + 17, 34, 15}, {x + 137, y + 17, 68, 15});
  Lib::DrawSeb(g, x + 4, y + 19, RESWINDOW_SEB_TAKING, SALES);
  Lib::DrawSeb(g, x + 104, y + 19, RESWINDOW_SEB_TAKING, COSTS);
  DrawMoney(g, row.GetMonth().sales, x + 99, y + 20);
  // Costs are kept as positive numbers and negated here, so that they are shown as a loss.
  DrawMoney(g, -row.GetMonth().costs, x + 201, y + 20);
}

void DrawSalesYear(Graphics& g, Point corner, const SalesRow& row) {
  const int x = corner.X, y = corner.Y;
  Lib::Outline(g, 0x4B6D90, {x, y, 206, 42});
  Lib::Outline(g, 0x96A4AE, {x + 1, y + 1, 204, 40});
  Lib::Fill(g, 0x4B6D90, {x + 2, y + 2, 202, 38});
  // The base of the bars: at their full 22 pixels they reach up to y + 6, and the month numbers
  // have their place below.
  const Point ground{x + 7, y + 28};
  DrawBars(g, ground, row);
  DrawGuestLine(g, ground, row);
  for (int month = 1; month <= 12; month++) {
    const int left = ground.X + kMonthWidth * (month - 1);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, month, left + 8, y + 32, kMiddle);
    // Frames the month that the row is about. Months are counted from 1 here, but from 0 in the
    // row's year.
    if (month == row.month) Lib::Outline(g, 0xC8C8C8, {left, y + 2, 16, 38});
  }
}

}  // namespace brothwick
