/*
 * Draws one page with four fields, two by two, and in each field one curve for each player.
 * DrawCurves lays the paper, writes the names in the colours of their pens and has DrawField do
 * the rest: it first measures the values of all players with a Scale, then draws grid, labels and
 * curves over each other. There must be at least one player, and no diary may be shorter than the
 * first, whose months set the horizontal axis.
 */
#include "tools/simulation/Curves.h"

#include <algorithm>
#include <cmath>

#include "tools/draw/Lettering.h"

namespace brothwick::simulation {
namespace {

using draw::Colour;
using draw::Picture;

using Players = std::vector<std::pair<std::string, Diary>>;

constexpr Colour kPaper = 0xFFF8F2E4, kInk = 0xFF3A2A2A, kGrid = 0xFFDDD2BC;
// From the sixth player on the colours start again.
constexpr Colour kPens[] = {0xFF2F7D32, 0xFFC62828, 0xFF1F5FA8, 0xFF8E44AD, 0xFFB8860B};
constexpr int kGap = 50, kTop = 30;
constexpr Size kField{400, 220};

struct Title {
  Diary::Figure figure;
  const char* text;
};
constexpr Title kTitles[] = {{Diary::MONEY, "money at the month's end"},
                             {Diary::RANK, "rank"},
                             {Diary::GUESTS, "guests a month"},
                             {Diary::WORTH, "what the menu is worth to the guests"}};

void Fill(Picture& page, const Rect& area, Colour colour) {
  page.KeepFree(area);
  // Row by row: in an area 3 wide, i = 4 is column 1 of row 1.
  for (int i = 0; i < area.Width * area.Height; i++) {
    page.Set({area.X + i % area.Width, area.Y + i / area.Width}, colour);
  }
}

void DrawLine(Picture& page, Point from, Point to, Colour colour) {
  // As many steps as the longer side has pixels, so the line has no gaps: from (0, 0) to (10, 4)
  // it takes 10, and the fifth is at (5, 2). At least 1, because equal ends would lead to a
  // division by zero.
  const int steps = std::max({std::abs(to.X - from.X), std::abs(to.Y - from.Y), 1});
  for (int i = 0; i <= steps; i++) {
    Fill(page, {from.X + (to.X - from.X) * i / steps, from.Y + (to.Y - from.Y) * i / steps, 2, 2},
         colour);
  }
}

// Of the values that a field has to hold, a little more at both ends.
struct Scale {
  // Zero is in every field, and the range is never empty, so GetHeight can divide by it even
  // without any values.
  double least = 0, most = 1;

  Scale(const Players& players, Diary::Figure figure) {
    for (const auto& [name, diary] : players) {
      for (const Diary::Month& month : diary.months) {
        least = std::min(least, month.figures[figure]);
        most = std::max(most, month.figures[figure]);
      }
    }
    // Room above the highest curve: a range from 0 to 100 ends at 105.
    most += (most - least) / 20;
  }
  int GetHeight(double value) const {
    return static_cast<int>(std::lround((value - least) / (most - least) * kField.Height));
  }
  // Round numbers, five or so.
  double GetStep() const {
    // The power of ten at or below half of the range, doubled if that gives more than eight steps.
    // For 105 it is 10, which gives 10.5 steps, so 20 is taken.
    const double power = std::pow(10, std::floor(std::log10((most - least) / 2)));
    return (most - least) / power > 8 ? 2 * power : power;
  }
};

void DrawField(Picture& page, const draw::Lettering& letters, Point corner, const Title& title,
               const Players& players) {
  const Scale scale(players, title.figure);
  const int bottom = corner.Y + kField.Height;
  letters.Write(page, corner - Point{0, 20}, title.text, kInk);
  // Starts at the first multiple of the step that is not below the least value: with -30 and a
  // step of 20, at -20.
  for (double value = std::ceil(scale.least / scale.GetStep()) * scale.GetStep();
       value < scale.most; value += scale.GetStep()) {
    // Rows count downwards on the page, so heights are taken off the bottom.
    const int y = bottom - scale.GetHeight(value);
    Fill(page, {corner.X, y, kField.Width, 1}, kGrid);
    letters.Write(page, {corner.X - kGap + 6, y - 8}, std::to_string(std::lround(value)), kInk);
  }
  const auto& months = players.front().second.months;
  const auto getX = [&](size_t month) {
    // Divided by 2 at least, so that an empty diary doesn't divide by zero. Of 12 months, the one
    // with index 6 stands at 200, in the middle.
    return corner.X + static_cast<int>(kField.Width * month / std::max<size_t>(months.size(), 2));
  };
  for (size_t i = 0; i < months.size(); i++) {
    // In a long diary one label a year must do, or they would run into each other.
    if (months.size() > 12 && months[i].month != 4) continue;
    letters.Write(page, {getX(i) - 3, bottom + 4}, std::to_string(months[i].month), kInk);
  }
  for (size_t player = 0; player < players.size(); player++) {
    const auto getPlace = [&](size_t month) {
      const double value = players[player].second.months[month].figures[title.figure];
      return Point{getX(month), bottom - scale.GetHeight(value)};
    };
    for (size_t i = 1; i < months.size(); i++) {
      DrawLine(page, getPlace(i - 1), getPlace(i), kPens[player % std::size(kPens)]);
    }
  }
}

}  // namespace

Picture DrawCurves(const Players& players) {
  constexpr Size kStep{kField.Width + kGap + 20, kField.Height + 60};
  const draw::Lettering letters;
  Picture page;
  Fill(page, {0, 0, 2 * kStep.Width, kTop + 2 * kStep.Height}, kPaper);
  for (size_t i = 0; i < players.size(); i++) {
    letters.Write(page, {kGap + 100 * static_cast<int>(i), 8}, players[i].first,
                  kPens[i % std::size(kPens)]);
  }
  for (int i = 0; i < static_cast<int>(std::size(kTitles)); i++) {
    // The third field (i = 2) begins the second row: x is 50 again, y is 30 + 30 + 280 = 340.
    const Point corner{kGap + i % 2 * kStep.Width, kTop + 30 + i / 2 * kStep.Height};
    DrawField(page, letters, corner, kTitles[i], players);
  }
  return page;
}

}  // namespace brothwick::simulation
