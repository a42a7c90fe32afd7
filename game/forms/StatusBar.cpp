/*
 * Paints the bar at the top of the game and the two point counters that hang at its right. Both
 * entry points read the player from AppData afresh and keep nothing between calls.
 * UpdateOffscreenTopBar lays down the background first and then rank, season, clock, date and
 * money over it; DrawGamePoint takes its positions from the sprites of the sheet.
 */
#include "game/forms/StatusBar.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/player/MonthClose.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

constexpr int kSeparator = 10;  // the frame behind the digits of a sheet
constexpr Lib::DigitOptions kRight{.anchor = Graphics::ANCHOR_RIGHT};

void DrawDate(Graphics& g, const GameDate& date) {
  enum UnitFrame { UNIT_YEAR, UNIT_MONTH };
  constexpr int kTop = 3;
  if (Language::IsJapaneseStyleCalendar()) {
    // Else it would touch the season from the tenth year on.
    constexpr Lib::DigitOptions kClose{.padding = -1, .anchor = Graphics::ANCHOR_RIGHT};
    // Year and month are anchored at their right edges, so further digits grow to the left and the
    // signs after them stay in place.
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YEAR, date.year, 80, kTop, kClose);
    Lib::DrawSeb(g, 81, kTop, RESCOM_SEB_NUM_YEAR, kSeparator);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, date.month, 107, kTop, kRight);
    Lib::DrawSeb(g, 109, kTop, RESGAME_SEB_DAY, UNIT_MONTH);
  } else {
    // Here the separator comes first and the year starts at a fixed left edge, growing to the
    // right towards the month's unit.
    Lib::DrawSeb(g, 68, kTop, RESCOM_SEB_NUM_YEAR, kSeparator);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YEAR, date.year, 75, kTop);
    const int unit = date.month > 9 ? 91 : 94;  // else the two digits would lie on it
    Lib::DrawSeb(g, unit, kTop, RESGAME_SEB_DAY, UNIT_MONTH);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, date.month, 119, kTop, kRight);
  }
}

// In steps of ten minutes.
void DrawClock(Graphics& g, const GameDate& date) {
  constexpr Rect kBox{71, 12, 46, 11};
  Lib::Fill(g, Graphics::GetColorOfRGB(255, 197, 41), kBox);
  // One unit smaller on each side, which leaves the first colour as a border.
  Lib::Fill(g, Graphics::GetColorOfRGB(253, 252, 247), {72, 13, 44, 9});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_TIME, date.GetHour(), 91, 13, kRight);
  Lib::DrawSeb(g, 92, 13, RESCOM_SEB_NUM_TIME, kSeparator);
  // The minutes are passed as text to keep a leading zero: 47 becomes "40", and 5 becomes "00"
  // where a number would show a single digit.
  const char16_t tens = u'0' + date.GetMinute() / 10;
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_TIME, String{tens, u'0'}, 113, 13, kRight);
}

void DrawRank(Graphics& g, const Player& player) {
  Lib::DrawSeb(g, 3, 6, RESGAME_SEB_RANK);
  const bool isHigh = player.managementRank_ > 99;  // else it would lie on the word
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_RANK, player.managementRank_, isHigh ? 47 : 44, 5,
                    {.padding = isHigh ? -1 : 0, .anchor = Graphics::ANCHOR_RIGHT});
  Lib::DrawMater(g, 2, 17, RESGAME_SEB_RANK_GAUGE, player.GetManagementNextExpRatio());
}

// Grows from below, and turns red beyond the most that can be held.
void DrawPointGauge(Graphics& g, Point corner, int percent) {
  constexpr int kHeight = 9, kTooMuch = 112;
  Lib::Fill(g, 0, {corner.X, corner.Y, 2, kHeight});
  // Rounds down: 50 per cent fills 4 of the 9 rows, 100 all of them. 112 is the first value that
  // gives a tenth, so the colour changes just as the bar outgrows its background.
  const int filled = kHeight * percent / 100;
  Lib::Fill(g, percent < kTooMuch ? 0x23FF6D : 0xFF0000,
            {corner.X, corner.Y + kHeight - filled, 2, filled});
}

}  // namespace

// The sheet says where the icons and numbers lie.
void StatusBar::DrawGamePoint(Graphics& g) {
  struct Line {
    int value, percent;
  };
  // The first two sprites are background. After them icon and number alternate: 2 and 3 place the
  // research points, 4 and 5 the medals.
  constexpr int kBackLayers = 2;
  const AppData& game = AppData::GetInstance();
  const Player& player = *game.player_;
  const Line lines[] = {{player.GetResearchPoint(), player.GetResearchPointRatio()},
                        {player.GetMedalNum(), player.GetMedalRatio()}};
  const int x = GameView::GetInstance().GetGameWidth(), y = kHeight;
  Lib::DrawSeb(g, x, y, RESGAME_SEB_POINT_BAR);
  const Seb& box = Lib::GetSeb(RESGAME_SEB_POINT_BAR);
  for (int i = 0; i < 2; i++) {
    const Sprite icon = *box.GetSprite(0, kBackLayers + 2 * i);
    const Sprite number = *box.GetSprite(0, kBackLayers + 2 * i + 1);
    const bool isFull = lines[i].percent >= 100;
    Lib::DrawSeb(g, x - 1 + icon.x, y - 1 + icon.y, RESCOM_SEB_RESEARCH_POINT_ICON, i);
    // At 100 per cent the mark appears below the number, which moves up by 2 to make room. The
    // gauge keeps its usual colour until 112.
    if (isFull) Lib::DrawSeb(g, x - 21 + number.x, y + 7 + number.y, RESCOM_SEB_MAX_MINI);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_4_1, lines[i].value, x - 1 + number.x,
                      y + (isFull ? -1 : 1) + number.y, kRight);
    DrawPointGauge(g, {x + number.x, y + 1 + number.y}, lines[i].percent);
  }
}

void StatusBar::UpdateOffscreenTopBar(Graphics& g, int awaited) {
  const AppData& game = AppData::GetInstance();
  const int width = GameView::GetInstance().GetGameWidth();
  Lib::DrawWide(g, 0, 0, RESGAME_SEB_UPINFOBAR, width);
  DrawRank(g, *game.player_);
  Lib::DrawSeb(g, 50, 4, RESCOM_SEB_SEASON, game.date_.GetSeason());
  DrawClock(g, game.date_);
  DrawDate(g, game.date_);
  Lib::DrawSeb(g, width - 112, 6, RESGAME_SEB_ROLL_MONEY);
  const int64_t money = game.player_->GetMoney();
  // The shown sum leaves out what is awaited, but the colour goes by all the money: with 5000, of
  // which 2000 are awaited, and a charge of 4000, a black 3000 appears.
  g.DrawString(Lib::YEN(money - awaited), width - 7, 7, Graphics::ANCHOR_RIGHT,
               money < MonthClose::GetCharge() ? COLOR_FONT_RED : COLOR_FONT_BLACK);
}

}  // namespace brothwick
