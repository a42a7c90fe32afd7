#pragma once

#include "game/forms/SubForm.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// A page of the ranking, as the portal sends it: "0,1" with this page and the next one, -1 for
// none, and a line of rows "1|5000|44GC", whose names are encoded.
struct RankingPage {
  struct Row {
    int place;
    int64_t score;
    String name;
  };
  int number = 0, next = -1;
  Vector<Row> rows;

  static RankingPage Read(StringView reply);  // throws what the player may read
};

// Shows how the player's best score of a category compares with those of everybody.
Ref<SubForm> MakeRanking(int category);

}  // namespace brothwick
