/*
 * Searches a packed copy of the map with a queue ordered by cost so far plus a weighted distance
 * to the goal. Pack must run before Find, and again after the map changes. Find clamps both ends
 * to the map, lets Search spread out from the start, and follows the nodes' links back from the
 * end. Nodes carry the number of their search, so they need no clearing between calls.
 */
#include "game/map/Route.h"

#include <functional>
#include <limits>

#include "game/map/MapGeometry.h"
#include "game/map/ShopChipStore.h"
#include "game/map/StepCosts.h"
#include "game/map/WaitFloor.h"

namespace brothwick {
namespace {

constexpr int kUnreached = std::numeric_limits<int>::max();

}  // namespace

void Route::Pack(const ShopMap& map) {
  size_ = map.GetSize();
  cells_.clear();
  for (int y = 0; y < size_.Height; y++) {
    for (int x = 0; x < size_.Width; x++) {
      const ShopChip& chip = *map.GetMapChip({x, y});
      const bool isCounter = chip.store_ && chip.store_->objType_ == data::StoreParts::TYPE_COUNTER;
      cells_.push_back({GetStepCosts(map, chip), chip.waitFloor_ != nullptr, isCounter});
    }
  }
  nodes_.assign(cells_.size(), {});
  // Turns each direction into a difference of cell indices: on a map 20 wide, one row down is +20.
  // The search has no check for the map's edge, so a side that leads off it must be closed in the
  // packed steps.
  for (int dir = 0; dir < 4; dir++) {
    const Point step = MapGeometry::DIRECT1[dir];
    offsets_[dir] = step.Y * size_.Width + step.X;
  }
}

// Nodes of an earlier search count as fresh ones.
Route::Node& Route::Reach(int cell) {
  Node& node = nodes_[cell];
  if (node.search != search_) {
    node = {.search = search_, .cost = kUnreached, .key = kUnreached, .from = -1};
  }
  return node;
}

// A goal is as good as reached from beside it.
void Route::MarkGoals(int goal) {
  Reach(goal).isGoal = true;
  for (int dir = 0; dir < 4; dir++) {
    // The goal itself may be impossible to enter, so the neighbours on its open sides end the
    // search too.
    if (cells_[goal].steps[dir] >= 0) Reach(goal + offsets_[dir]).isGoal = true;
  }
}

// Its turn comes after that of equal cells, but before them when it has waited already.
void Route::Wait(int cell) {
  Node& node = nodes_[cell];
  auto place = waiting_.end();
  if (node.isWaiting) {
    // The key has already been changed, so the old entry is found by its cell.
    waiting_.erase(std::ranges::find(waiting_, cell, &Entry::cell));
    place = std::ranges::upper_bound(waiting_, node.key, std::greater(), &Entry::key);
  } else {
    // Keys fall towards the back, where the next cell is taken. Among 9, 7, 7, 4 a new 7 goes
    // before the other sevens and is taken after them; a cell that waited already goes behind them
    // and is taken first.
    place = std::ranges::lower_bound(waiting_, node.key, std::greater(), &Entry::key);
  }
  waiting_.insert(place, {node.key, cell});
  node.isWaiting = true;
}

void Route::Search(Type type, int start, int goal, int dir) {
  search_++;
  waiting_.clear();
  MarkGoals(goal);
  Node& first = Reach(start);
  first.cost = first.key = 0;
  best_ = first.isGoal ? 0 : kUnreached;
  Wait(start);
  bool hasMetGoal = false;
  while (!waiting_.empty()) {
    const int next = waiting_.back().cell;
    waiting_.pop_back();
    Node& node = nodes_[next];
    node.isWaiting = false;
    node.isFixed = true;
    hasMetGoal |= node.isGoal;
    // The first goal taken need not be the cheapest one reached, so the search goes on until a
    // cell costs at least as much as the best.
    if (node.cost >= best_ && hasMetGoal) return;
    Expand(type, next, goal, dir);
  }
}

int Route::GetExtraCost(Type type, const Cell& cell) const {
  constexpr int kDetour = 100;
  const bool isAvoided = type == C3TYPE_WAIT_FLOOR ? !cell.isWaitFloor : cell.isCounter;
  return isAvoided ? kDetour : 0;
}

// What is left of the way counts three times, so that the search heads for the goal. Ties go to the
// way that was found last.
void Route::Expand(Type type, int cell, int goal, int dir) {
  constexpr int kOrder[] = {2, 0, 1, 3};
  const Node& node = nodes_[cell];
  const int extra = GetExtraCost(type, cells_[cell]);
  const Point left = GetPlace(goal) - GetPlace(cell);
  for (const int side : kOrder) {
    const int step = cells_[cell].steps[side];
    if (step < 0) continue;
    const int next = cell + offsets_[side];
    // A turn costs 1 more, which favours straight ways. Equal index differences mean the same
    // direction; the start has no predecessor and is compared with the preferred direction
    // instead.
    const bool isTurn =
        node.from == -1 ? dir != -1 && side != dir : next - cell != cell - node.from;
    const int cost = node.cost + step + isTurn + extra;
    const Point after = left - MapGeometry::DIRECT1[side];
    // With the goal 3 columns and 2 rows away from the next cell, this adds 15 step costs.
    // Weighted so heavily, the search is quick but may miss the cheapest way.
    const int key = cost + 3 * ONE_STEP_COST * (std::abs(after.X) + std::abs(after.Y));
    Node& reached = Reach(next);
    if (key > reached.key) continue;
    // Cell indices must fit into 16 bits with a sign.
    reached.from = static_cast<int16_t>(cell);
    reached.cost = cost;
    reached.key = key;
    if (reached.isGoal) best_ = std::min(best_, cost);
    Wait(next);
  }
}

int Route::FindEnd(int goal) {
  if (Reach(goal).isFixed) return goal;
  std::array<MapGeometry::Neighbor, 4> neighbors;
  for (int dir = 0; dir < 4; dir++) {
    const int step = cells_[goal].steps[dir];
    if (step < 0) continue;
    neighbors[dir].step = step;
    const Node& node = Reach(goal + offsets_[dir]);
    // Neighbours that were reached but never taken from the queue do not count.
    if (node.isFixed) neighbors[dir].route = node.cost;
  }
  const auto dir = MapGeometry::GetNearNeighborNode(neighbors);
  return dir ? goal + offsets_[*dir] : -1;
}

const Vector<Point>& Route::Find(Type type, Point start, Point goal, int dir) {
  const auto getIndex = [&](Point cell) {
    return std::clamp(cell.Y, 0, size_.Height - 1) * size_.Width +
           std::clamp(cell.X, 0, size_.Width - 1);
  };
  const int to = getIndex(goal);
  Search(type, getIndex(start), to, dir);
  way_.RemoveAllElements();
  const int end = FindEnd(to);
  // The way is collected backwards, so the goal comes first when it is stepped into from beside
  // it. If there is no end, the loop adds nothing and the goal stays alone.
  if (end != to) way_.AddElement(GetPlace(to));
  for (int cell = end; cell != -1; cell = nodes_[cell].from) {
    way_.AddElement(GetPlace(cell));
  }
  std::ranges::reverse(way_.Span());
  // The next call overwrites this list, so a caller that needs it longer must copy it.
  return way_;
}

}  // namespace brothwick
