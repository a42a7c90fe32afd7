#pragma once

#include <array>
#include <iosfwd>
#include <string>
#include <vector>

namespace brothwick::simulation {

// How a simulated player fares, month by month.
struct Diary {
  enum Figure : int {
    MONEY,
    LEAST_MONEY,
    RANK,
    GUESTS,
    TAKINGS,
    WORTH,  // of the menu to them
    REGULARS,
    SHOPS,
    GRADE,
    TROPHIES,
    POINTS,          // of the tally, as of now
    WISH,            // the price of the dearest thing on offer
    IS_SHORT,        // of money for it: 0 or 1
    IS_EMPTY,        // nothing in it was new
    CUPS,            // new rallies
    CUP_ODDS,        // won of a hundred fights in each of them
    CUP_BY_ITSELF,   // without commands
    RIVAL_PULL,      // per cent that rivals took off some value, at worst
    IS_WORTHLESS,    // they left nothing of it
    LEVELS,          // of contests that were won
    IS_CHAMPION,     // of all of them
    IS_MASTER,       // has the top grade
    HAS_LOST,        // points of the tally, since last year
    STOPS,           // in which something is told
    STOPS_IN_A_ROW,  // with hardly any play between them, at most
    TOLD,            // of the events that begin by themselves, by now
    FIGURE_END
  };
  struct Month {
    int month = 0;
    std::array<double, FIGURE_END> figures{};
    std::vector<std::string> news;  // what was new in it
  };
  std::vector<Month> months;
};

// Of several games. The news are those of the first one.
Diary GetAverage(const std::vector<Diary>& diaries);

// Across processes, one value a line.
std::ostream& operator<<(std::ostream& out, const Diary& diary);
std::istream& operator>>(std::istream& in, Diary& diary);

// For a terminal: the months of a year or two, or else the years.
void Print(const std::string& player, const Diary& diary);

}  // namespace brothwick::simulation
