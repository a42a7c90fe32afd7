#include "tools/simulation/Diary.h"

#include <cstdio>
#include <iostream>
#include <limits>

namespace brothwick::simulation {
namespace {

constexpr int kNewsColumn = 52, kWidth = 120;

// Goes on below where it began.
void PrintNews(const std::vector<std::string>& news) {
  int column = kNewsColumn;
  for (size_t i = 0; i < news.size(); i++) {
    const std::string text = news[i] + (i + 1 < news.size() ? ", " : "");
    const int width = static_cast<int>(text.size());
    if (column > kNewsColumn && column + width > kWidth) {
      std::cout << '\n' << std::string(kNewsColumn, ' ');
      column = kNewsColumn;
    }
    std::cout << text;
    column += width;
  }
  std::cout << '\n';
}

}  // namespace

Diary GetAverage(const std::vector<Diary>& diaries) {
  Diary average = diaries.front();
  for (size_t month = 0; month < average.months.size(); month++) {
    for (int figure = 0; figure < Diary::FIGURE_END; figure++) {
      double sum = 0;
      for (const Diary& diary : diaries) sum += diary.months[month].figures[figure];
      average.months[month].figures[figure] = sum / static_cast<double>(diaries.size());
    }
  }
  return average;
}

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
    in.ignore(std::numeric_limits<std::streamsize>::max(), '\n');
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
  std::printf("\n%s\nmonth   money   least  rank  guests  takings  worth   new\n", player.c_str());
  for (const auto& [month, figures, news] : diary.months) {
    std::printf("%5d %7.0f %7.0f %5.1f %7.0f %8.0f %6.0f   ", month, figures[Diary::MONEY],
                figures[Diary::LEAST_MONEY], figures[Diary::RANK], figures[Diary::GUESTS],
                figures[Diary::TAKINGS], figures[Diary::WORTH]);
    std::fflush(stdout);
    PrintNews(news);
  }
}

}  // namespace brothwick::simulation
