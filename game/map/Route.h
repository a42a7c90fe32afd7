#pragma once

#include <array>
#include <cstdint>

#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class ShopMap;

// Finds ways across a map, from cell to cell. It heads for the goal rather than look at every way,
// prefers to go straight on, and is the same every time. It searches copies of the cells, which its
// map packs anew whenever they change.
class Route {
 public:
  enum Type : int {
    C3TYPE_DEFAULT = 1,
    C3TYPE_WAIT_FLOOR = 4  // along the floor on which guests queue
  };

  void Pack(const ShopMap& map);

  // The cells from the start to the goal. One that cannot be entered is stepped into from beside
  // it. Where no way leads, there is the goal alone. `dir` is the direction in which the first step
  // is preferred, or -1.
  const Vector<Point>& Find(Type type, Point start, Point goal, int dir);

 private:
  struct Cell {
    std::array<int16_t, 4> steps;  // what it costs to leave it by each side; -1 where it is closed
    bool isWaitFloor, isCounter;
  };
  struct Node {
    uint32_t search = 0;  // the one to which the rest belongs
    int cost, key;        // of the way so far, and with what is left of it
    int16_t from;         // -1 for the start
    bool isWaiting, isFixed, isGoal;
  };
  struct Entry {
    int key, cell;
  };

  Point GetPlace(int cell) const { return {cell % size_.Width, cell / size_.Width}; }
  Node& Reach(int cell);
  int GetExtraCost(Type type, const Cell& cell) const;
  void MarkGoals(int goal);
  void Search(Type type, int start, int goal, int dir);
  void Expand(Type type, int cell, int goal, int dir);
  void Wait(int cell);
  int FindEnd(int goal);  // -1 where no way leads

  Size size_;
  std::array<int, 4> offsets_{};  // of the neighbours
  std::vector<Cell> cells_;
  std::vector<Node> nodes_;
  std::vector<Entry> waiting_;  // for their turn, the cheapest last
  uint32_t search_ = 0;
  int best_ = 0;  // the cheapest way to a goal so far
  Vector<Point> way_;
};

}  // namespace brothwick
