/*
 * Draws how a rally went: what a bowl was worth to each guest at each stand, the sums of guests
 * and points, and the use of the commands. Table measures itself from the report before anything
 * is drawn, because the window's height follows from the number of guests. DrawRallyReport then
 * draws the window first, as the table and the commands lie on it. The rally is only read.
 */
#include "game/screens/rally/RallyReport.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "game/data/Customer.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/rally/Rally.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

constexpr int kWindow = 232, kLabels = 88, kNames = kLabels - 26;  // wide
constexpr int kHeads = 17, kRow = 18, kCommands = 34;              // high

// A column for each stand, in the order in which they stand. A row for each guest of the panel, and
// two for the sums.
class Table {
 public:
  Table(Graphics& g, const Rally& rally) : g_(g), rally_(rally) {
    // The two sums need rows as well: five guests make 7 rows, and the table is 17 + 7 * 18 + 3 =
    // 146 high.
    const auto rows = static_cast<int>(rally.GetReport().fans.size()) + 2;
    area_ = {6, 24, kWindow - 12, kHeads + rows * kRow + 3};
    for (const Rally::Report::Fan& fan : rally.GetReport().fans) {
      const int width = g.StringWidth(Lib::GetShortName(fan.guest->name_));
      // Shrinks the size until the widest name fits into kNames, 62: at a font height of 12, a
      // name 80 wide gives 12 * 62 / 80 = 9. The size stays at 10 or less, and max keeps a width
      // of 0 from being a divisor.
      nameSize_ = std::min(nameSize_, g.GetFont().GetHeight() * kNames / std::max(width, 1));
    }
  }
  const Rect& GetArea() const { return area_; }

  void Draw() const {
    Lib::DrawBox(g_, area_);
    int y = area_.Y + 2;
    DrawLabel(u"1杯の評価", y);
    DrawHeads(y);
    y += kHeads;
    for (const Rally::Report::Fan& fan : rally_.GetReport().fans) {
      DrawFan(fan, y);
      y += kRow;
    }
    DrawLabel(u"食べた客", y);
    DrawNumbers(y, [this](const RallyStand& stand) { return CountGuests(stand); });
    DrawLabel(u"合計点", y + kRow);
    DrawNumbers(y + kRow, [](const RallyStand& stand) { return stand.points_; });
  }

 private:
  Rect GetCell(const RallyStand& stand, int y, int height) const {
    // The 130 beside the labels is shared out evenly, 32 each for four stands, so there has to be
    // at least one. place_ picks the column, whatever the order of the list.
    const int width = (area_.Width - kLabels - 2) / static_cast<int>(rally_.GetStands().size());
    return {area_.X + kLabels + stand.place_ * width, y, width - 1, height - 1};
  }

  int CountGuests(const RallyStand& stand) const {
    int count = 0;
    for (const auto& fan : rally_.GetReport().fans) count += fan.stands.at(stand.place_).count;
    return count;
  }

  void DrawLabel(StringView label, int y) const {
    Lib::DrawFitting(g_, label, area_.X + 6, y + 3, kLabels - 10, Graphics::kTopLeft,
                     COLOR_FONT_BROWN);
  }

  // The mark of each stand and its rank.
  void DrawHeads(int y) const {
    constexpr int kMark = 5;  // a layer with one for each stand
    std::optional<Sprite> mark = Lib::GetSeb(RESRALLY_TEAM_INFO).GetSprite(0, kMark);
    if (!mark) return;
    mark->x = mark->y = 0;
    for (const RallyStand& stand : rally_.GetStands()) {
      const Rect cell = GetCell(stand, y, kHeads);
      const int x = cell.X + (cell.Width - mark->width - 9) / 2;
      Lib::DrawSprite(g_, x, y, RESRALLY_TEAM_INFO, *mark);
      Lib::DrawNumImage(g_, RESCOM_SEB_NUM_YELLOW_2, stand.rank_ + 1, x + mark->width + 1, y + 4);
      // The marks lie side by side in the texture, so the next stand's is one width further on, in
      // the order of GetStands.
      mark->u += mark->width;
    }
  }

  // What a bowl was worth to him.
  void DrawFan(const Rally::Report::Fan& fan, int y) const {
    // Keeps a wide head from running into the name, which starts at 22.
    g_.PushImageClip(area_.X + 2, y, 20, kRow - 1);
    fan.guest->DrawHead(g_, area_.X + 11, y + 13);
    g_.PopImageClip();
    g_.PushFont(nameSize_);
    g_.DrawString(Lib::GetShortName(fan.guest->name_), area_.X + 22, y + (kRow - nameSize_) / 2,
                  Graphics::kTopLeft, COLOR_FONT_BLACK);
    g_.PopFont();
    DrawNumbers(y, [&](const RallyStand& stand) {
      const auto& [count, points] = fan.stands.at(stand.place_);
      // Whole points: 7 for 2 bowls give 3. A stand where he ate nothing gets 0, which DrawNumbers
      // shows as a dash.
      return count > 0 ? points / count : 0;
    });
  }

  // The best one of a row stands out.
  template <class GetNumber>
  void DrawNumbers(int y, GetNumber getNumber) const {
    // Starts at 1, so a row of zeros has no best one. Equal best numbers all stand out, and that
    // colour goes before the player's own.
    int best = 1;
    for (const RallyStand& stand : rally_.GetStands()) best = std::max(best, getNumber(stand));
    for (const RallyStand& stand : rally_.GetStands()) {
      const int number = getNumber(stand);
      const Rect cell = GetCell(stand, y, kRow);
      const int x = cell.X + cell.Width / 2, top = y + 4;
      Lib::Fill(g_, number == best ? 0xFFD54A : stand.IsPlayer() ? 0xE4EFF5 : 0xFFFFFF, cell);
      if (number == 0) {
        Lib::DrawSeb(g_, x - 4, top, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_MINUS);
        continue;
      }
      const bool isLong = Lib::GetNumWidth(number) > 4;
      Lib::DrawNumImage(g_, RESCOM_SEB_NUM_DATE, number, x, top,
                        {.padding = isLong ? -1 : 0, .anchor = Graphics::ANCHOR_CENTER});
    }
  }

  Graphics& g_;
  const Rally& rally_;
  Rect area_;
  int nameSize_ = 10;  // one for all
};

// How often each was used, and the points that it has won.
void DrawCommands(Graphics& g, const Rally& rally, Point corner) {
  constexpr int kBox = 72, kStep = 74;
  for (int i = 0; i < COMMAND_END; i++) {
    const auto& [count, points] = rally.GetReport().commands.at(i);
    const Rect box{corner.X + i * kStep, corner.Y, kBox, kCommands};
    Lib::DrawBox(g, box, std::array{0x6B271F, 0xFFF3D5});
    Lib::DrawFitting(g, Rally::kCommands.at(i).name, box.X + kBox / 2, box.Y + 4, kBox - 8,
                     Graphics::kTopCenter, COLOR_FONT_BLACK);
    // The points may be a fraction and are rounded: 2.4 gives 2, and 2.5 gives 3.
    const int gain = Truncate(points + 0.5f);
    // Both numbers move closer together where they are long.
    const int padding = Lib::GetNumWidth(count) + Lib::GetNumWidth(gain) > 5 ? -1 : 0;
    Lib::DrawSeb(g, box.X + 4, box.Y + 20, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_TIMES);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, count, box.X + 12, box.Y + 19,
                      {.padding = padding});
    // A command that wasn't used shows its 0 and no gain.
    if (count == 0) continue;
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, gain, box.Right() - 4, box.Y + 19,
                      {.padding = padding, .anchor = Graphics::ANCHOR_RIGHT, .isSigned = true});
  }
}

}  // namespace

Point DrawRallyReport(SubForm& form, Graphics& g, const Rally& rally) {
  constexpr int kSpace = 4, kFoot = 16;
  g.SetOrigin(0, 0);  // not the stage's
  const Table table(g, rally);
  // A table 146 high ends at 170, so the commands start at 174 and the window is 174 + 34 + 16 =
  // 224 high.
  const int commands = table.GetArea().Bottom() + kSpace, height = commands + kCommands + kFoot;
  form.DrawWindow(g, {kWindow, height}, {}, u"勝負の内訳");
  table.Draw();
  DrawCommands(g, rally, {table.GetArea().X, commands});
  // A spot in the foot of the window, 14 from its right edge and 12 from the lower one.
  return {kWindow - 14, height - 12};
}

}  // namespace brothwick
