#pragma once

#include <array>
#include <functional>

#include "game/data/GameDate.h"
#include "game/data/PlayerIds.h"
#include "game/data/RamenParams.h"

namespace brothwick {

class DataTables;

namespace data {

// How far a game has come: what the conditions of events, trophies and bonuses look at.
struct GameProgress {
  const DataTables& tables;

  GameDate date;
  int64_t money = 0;
  int researchPoint = 0;
  int medalNum = 0;
  int managementRank = 1;
  std::array<int, COUNT_END> count{};
  std::array<bool, FLAG_END> eventFlag{};

  // These take a while to find: the best value among all ramen of the company, and the fame of its
  // lane.
  std::function<int(RamenParam)> getBestRamen = [](RamenParam) { return 0; };
  std::function<int()> getMuseumPopular = [] { return 0; };

  std::function<bool(int)> isAtWork = [](int) { return true; };  // a row of ClerkModel
};

}  // namespace data
}  // namespace brothwick
