/*
 * Decides whether an event's conditions are met, and lists those that aren't. IsMet judges a
 * single line against the state of the game and the tables. Term joins the lines and stops at the
 * first that fails, while FindUnmet goes through the whole script and follows the events that must
 * have run earlier.
 */
#include "game/data/Contest.h"
#include "game/data/DataTables.h"
#include "game/data/FixEvent.h"
#include "game/data/GameDate.h"
#include "game/data/GameProgress.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/drawing/LibMath.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"

namespace brothwick::data {
namespace {

// How many there are, and how many of them the player has won or passed.
struct Victories {
  // With an empty table both are 0, so IsAll says yes.
  int64_t won = 0, all = 0;
  bool IsAll() const { return won == all; }
};

Victories CountReviews(const DataTables& tables) {
  return {std::ranges::count_if(tables.reviewList_, [](const auto& r) { return r->IsClear(); }),
          tables.reviewList_.Size()};
}

Victories CountRallies(const DataTables& tables) {
  return {std::ranges::count_if(tables.rallyList_, [](const auto& r) { return r->IsWin(); }),
          tables.rallyList_.Size()};
}

// Counts levels, not contests: one contest with its 3 levels cleared and another of 3 untouched
// make 3 of 6.
Victories CountContestLevels(const DataTables& tables) {
  Victories levels;
  for (const auto& contest : tables.contestList_) {
    levels.won += std::ranges::count_if(
        contest->block_, [](const Contest::Block& level) { return level.IsClear(); });
    levels.all += contest->block_.Size();
  }
  return levels;
}

// A condition of an unknown kind says nothing.
bool IsMet(const Array<int>& term, const GameProgress& game) {
  const DataTables& tables = game.tables;
  // For conditions on a number the line is kind, bound, comparison; the value from the game comes
  // last.
  const auto compare = [&](int64_t value) {
    return Lib::Comp(term[1], static_cast<Lib::Comparison>(term[2]), value);
  };
  switch (term[0]) {
    // Met as soon as the other event has begun, even if its script is still running.
    case FixEvent::TERM_MOVE_EVENT: return tables.GetEvent(term[1])->CheckEvent();
    case FixEvent::TERM_YEAR: return compare(game.date.year);
    case FixEvent::TERM_MONTH: return compare(game.date.month);
    case FixEvent::TERM_HOUR: return compare(game.date.GetHour());
    case FixEvent::TERM_MIN: return compare(game.date.GetMinute());
    case FixEvent::TERM_MONEY: return compare(game.money);
    case FixEvent::TERM_POINT: return compare(game.researchPoint);
    case FixEvent::TERM_MEDAL: return compare(game.medalNum);
    case FixEvent::TERM_REVIEW_CLEAR_NUM: return compare(CountReviews(tables).won);
    case FixEvent::TERM_REVIEW_CLEAR: return tables.reviewList_[term[1]]->IsClear();
    case FixEvent::TERM_REVIEW_ALL_CLEAR: return CountReviews(tables).IsAll();
    case FixEvent::TERM_RALLY_CLEAR_NUM: return compare(CountRallies(tables).won);
    case FixEvent::TERM_RALLY_CLEAR: return tables.rallyList_[term[1]]->IsWin();
    case FixEvent::TERM_RALLY_ALL_CLEAR: return CountRallies(tables).IsAll();
    case FixEvent::TERM_CREATE_NOODLES_NUM: return compare(game.count[COUNT_CREATE_NOODLE]);
    case FixEvent::TERM_CREATE_SOUP_NUM: return compare(game.count[COUNT_CREATE_SOUP]);
    case FixEvent::TERM_CREATE_RAMEN: return compare(game.count[COUNT_CREATE_RAMEN]);
    case FixEvent::TERM_GUEST_NUM: return compare(game.count[COUNT_GUEST_NUM]);
    case FixEvent::TERM_CONTEST_CLEAR:
      // Here the third value is the level within the contest, not a comparison.
      return tables.contestList_[term[1]]->block_[term[2]].IsClear();
    case FixEvent::TERM_CONTEST_CLEAR_NUM: return compare(CountContestLevels(tables).won);
    case FixEvent::TERM_CONTEST_ALL_CLEAR: return CountContestLevels(tables).IsAll();
    case FixEvent::TERM_MANAGE_RANK: return compare(game.managementRank);
    case FixEvent::TERM_REGULAR: return CountRegulars(tables.regionList_) >= term[1];
    default: return true;
  }
}

}  // namespace

// The lines are joined by "and". Those in front of a TERM_REGULAR have been checked when it is
// reached, so only the ones behind it are passed over.
bool FixEvent::Term(const Script& script, const GameProgress& game) {
  for (const Array<int>& term : script) {
    // The number of regulars decides alone; what stands behind it is not looked at.
    if (term[0] == TERM_REGULAR) return IsMet(term, game);
    try {
      if (!IsMet(term, game)) return false;
    } catch (const Exception& error) {
      // A row that does not exist must not stop the story.
      Log::Info(u"err=" + JInteger::ToString(term[0]), error);
      // The lines behind it go unread too; those before it were met.
      return true;
    }
  }
  return script.Length() > 0;
}

// The list points into the scripts instead of copying them, so the events must outlive it. A
// condition that two earlier events share appears twice. Events that wait for each other in a
// circle would be followed without end, so the table must not hold such a circle.
Vector<Ptr<const Array<int>>> FixEvent::FindUnmet(const GameProgress& game) const {
  Vector<Ptr<const Array<int>>> unmet;
  for (const Array<int>& term : termScript_) {
    if (IsMet(term, game)) continue;
    unmet.AddElement(&term);
    if (term[0] != TERM_MOVE_EVENT) continue;
    for (const auto& earlier : game.tables.GetEvent(term[1])->FindUnmet(game)) {
      unmet.AddElement(earlier);
    }
  }
  return unmet;
}

}  // namespace brothwick::data
