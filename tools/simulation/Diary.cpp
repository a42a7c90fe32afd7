/*
 * Brings the diaries of simulated games together, stores them and prints them. GetAverage makes
 * one diary out of many; the two stream operators write a diary as lines of text and read it back,
 * so they must keep to the same order of fields; Print shows a table with a row for each month, or
 * for each year when SumUpYears has shortened a long diary. PrintNews ends each row.
 */
#include "tools/simulation/Diary.h"

#include <algorithm>
#include <cstdio>
#include <iostream>
#include <limits>
#include <set>
#include <utility>

namespace brothwick::simulation {
namespace {

constexpr int kNewsColumn = 164, kWidth = 250;

// Goes on below where it began.
void PrintNews(const std::vector<std::string>& news) {
  int column = kNewsColumn;
  for (size_t i = 0; i < news.size(); i++) {
    const std::string text = news[i] + (i + 1 < news.size() ? ", " : "");
    const int width = static_cast<int>(text.size());
    // A piece that begins a line is printed however long it is, since a break wouldn't help.
    // Otherwise 12 characters at column 240 go to the next line, because 252 is beyond the width.
    if (column > kNewsColumn && column + width > kWidth) {
      std::cout << '\n' << std::string(kNewsColumn, ' ');
      column = kNewsColumn;
    }
    std::cout << text;
    column += width;
  }
  std::cout << '\n';
}

// Each stands for its year, and of the news only those that nobody had seen before.
std::vector<Diary::Month> SumUpYears(const Diary& diary) {
  std::vector<Diary::Month> years;
  std::set<std::string> known;
  for (size_t i = 0; i < diary.months.size(); i++) {
    const Diary::Month& month = diary.months[i];
    // Years are counted by position, not by the number of the month: index 12 begins year 2,
    // whatever month it is.
    if (i % 12 == 0) {
      years.push_back({.month = static_cast<int>(i) / 12 + 1, .figures = month.figures});
    } else {
      auto& figures = years.back().figures;
      // The later month takes over, so that figures such as money show the end of the year. What
      // was gathered so far is kept for those that need the whole year.
      const auto before = std::exchange(figures, month.figures);
      figures[Diary::LEAST_MONEY] =
          std::min(before[Diary::LEAST_MONEY], month.figures[Diary::LEAST_MONEY]);
      // The cups are summed as well as their odds, so that Print can divide one by the other and
      // get the mean for a cup, not for a month.
      for (const auto sum :
           {Diary::GUESTS, Diary::TAKINGS, Diary::IS_SHORT, Diary::IS_EMPTY, Diary::CUPS,
            Diary::CUP_ODDS, Diary::CUP_BY_ITSELF, Diary::IS_WORTHLESS, Diary::STOPS}) {
        figures[sum] += before[sum];
      }
      for (const auto worst : {Diary::RIVAL_PULL, Diary::STOPS_IN_A_ROW}) {
        figures[worst] = std::max(before[worst], month.figures[worst]);
      }
    }
    for (const std::string& news : month.news) {
      // The set lives for the whole diary, so news from year 1 isn't told again in year 3. The
      // first month of a year passes here too, which is why its news were not copied above.
      if (known.insert(news).second) years.back().news.push_back(news);
    }
  }
  return years;
}

}  // namespace

// Needs at least one diary, and none shorter than the first, as all are read by its months. The
// numbers of the months and the news are those of the first diary alone.
Diary GetAverage(const std::vector<Diary>& diaries) {
  Diary average = diaries.front();
  for (size_t month = 0; month < average.months.size(); month++) {
    for (int figure = 0; figure < Diary::FIGURE_END; figure++) {
      double sum = 0;
      for (const Diary& diary : diaries) sum += diary.months[month].figures[figure];
      average.months[month].figures[figure] = sum / static_cast<double>(diaries.size());
    }
    // A mean would hide a single bad game. Pulls of 2, 4 and 9 were averaged to 5 above; here the
    // figure rises to 9. Starting from the mean does no harm, as it can't exceed the greatest
    // value.
    for (const auto worst : {Diary::RIVAL_PULL, Diary::STOPS_IN_A_ROW}) {  // of all
      double& figure = average.months[month].figures[worst];
      for (const Diary& diary : diaries) {
        figure = std::max(figure, diary.months[month].figures[worst]);
      }
    }
  }
  return average;
}

// Counts come before the months and the news, but not before the figures: a text written with
// another number of figures can't be read back. Each piece of news must fit on one line, because
// the reader takes it by lines.
std::ostream& operator<<(std::ostream& out, const Diary& diary) {
  out << diary.months.size() << '\n';
  for (const Diary::Month& month : diary.months) {
    out << month.month << '\n';
    for (const double figure : month.figures) out << figure << '\n';
    out << month.news.size() << '\n';
    for (const std::string& news : month.news) out << news << '\n';
  }
  return out;
}

std::istream& operator>>(std::istream& in, Diary& diary) {
  const auto readCount = [&] {
    size_t count = 0;
    in >> count;
    // Drops the rest of the line with its break; otherwise the first getline after a count would
    // get an empty piece of news.
    in.ignore(std::numeric_limits<std::streamsize>::max(), '\n');
    // A failed read counts as 0, so broken or empty input gives no entries instead of a resize to
    // some chance number.
    return in ? count : 0;
  };
  diary.months.resize(readCount());
  for (Diary::Month& month : diary.months) {
    in >> month.month;
    for (double& figure : month.figures) in >> figure;
    month.news.resize(readCount());
    for (std::string& news : month.news) std::getline(in, news);
  }
  return in;
}

void Print(const std::string& player, const Diary& diary) {
  constexpr size_t kMostMonths = 24;
  const bool isLong = diary.months.size() > kMostMonths;
  std::printf(
      "\n%s\n%s   money   least rank bowls takings worth regulars shops grade trophies  tally    "
      "wish short empty cups alone pull zero levels all top lost stops row told  new\n",
      player.c_str(), isLong ? " year" : "month");
  // With 25 months there are three rows, the last for a single month. The loop keeps the chosen
  // list alive while it runs.
  for (const auto& [month, figures, news] : isLong ? SumUpYears(diary) : diary.months) {
    std::printf("%5d %7.0f %7.0f %4.1f %5.0f %7.0f %5.0f %8.1f %5.1f %5.1f %8.1f ", month,
                figures[Diary::MONEY], figures[Diary::LEAST_MONEY], figures[Diary::RANK],
                figures[Diary::GUESTS], figures[Diary::TAKINGS], figures[Diary::WORTH],
                figures[Diary::REGULARS], figures[Diary::SHOPS], figures[Diary::GRADE],
                figures[Diary::TROPHIES]);
    // Without any cup the odds are divided by 1 and stay 0.
    const double cups = std::max(figures[Diary::CUPS], 1.0);
    std::printf("%6.0f %7.0f %5.1f %5.1f %4.0f %5.0f ", figures[Diary::POINTS],
                figures[Diary::WISH], figures[Diary::IS_SHORT], figures[Diary::IS_EMPTY],
                figures[Diary::CUP_ODDS] / cups, figures[Diary::CUP_BY_ITSELF] / cups);
    const auto getShare = [&figures = figures](Diary::Figure figure) {  // of games
      // In an average, a figure that is 1 in one of four games and 0 in the others is 0.25 and is
      // printed as 25.
      return 100 * figures[figure];
    };
    std::printf("%4.0f %4.1f %6.1f %3.0f %3.0f %4.0f %5.0f %3.0f %4.0f  ",
                figures[Diary::RIVAL_PULL], figures[Diary::IS_WORTHLESS], figures[Diary::LEVELS],
                getShare(Diary::IS_CHAMPION), getShare(Diary::IS_MASTER), getShare(Diary::HAS_LOST),
                figures[Diary::STOPS], figures[Diary::STOPS_IN_A_ROW], figures[Diary::TOLD]);
    // The row goes through printf, the news through cout. Flushed here, the row comes out before
    // its news even if the two are buffered apart.
    std::fflush(stdout);
    PrintNews(news);
  }
}

}  // namespace brothwick::simulation
