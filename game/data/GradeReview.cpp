/*
 * Fills a grade from its table row and tests the company against it. CheckTerm walks the loaded
 * terms and asks GetReached for the present figure of each, which comes from GameProgress itself
 * or is counted over its tables. Nothing is paid here.
 */
#include "game/data/GradeReview.h"

#include <algorithm>

#include "game/data/DataTables.h"
#include "game/data/GameProgress.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {

void GradeReview::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  cost_ = columns.GetInt();
  term_ = columns.GetDoubleArray();
  endEvent_ = columns.GetInt();
}

bool GradeReview::CheckTerm(const GameProgress& game) const {
  // Money is compared first and the first unmet term ends the search, which spares the slow
  // lookups. Without terms, money alone decides.
  return game.money >= cost_ && std::ranges::all_of(term_, [&](const Array<int>& term) {
           return GetReached(static_cast<Term>(term[0]), game) >= term[1];
         });
}

int GradeReview::GetReached(Term term, const GameProgress& game) {
  switch (term) {
    case TERM_MANAGE_RANK: return game.managementRank;
    case TERM_MUSEUM_POPULAR: return game.getMuseumPopular();
    case TERM_REGULAR_ALL_NUM: return CountRegulars(game.tables.regionList_);
    case TERM_COOK_RAMEN_NUM: return game.count[COUNT_CREATE_RAMEN];
    case TERM_GUEST_NUM: return game.count[COUNT_GUEST_NUM];
    case TERM_GUEST_LV: return SumCustomerLevels(game.tables.regionList_);
    case TERM_RALLY_WIN: return CountRallyWins(game.tables.rallyList_);
    default: return 0;
  }
}

}  // namespace brothwick::data
