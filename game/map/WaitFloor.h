#pragma once

#include "game/map/ShopChip.h"

namespace brothwick {

class StoreInfo;

// A piece of the floor on which the guests of a branch queue, three on each. The shop lays them out
// in a row, with rails and posts. Sides are a bit for each direction, corners a bit for the corner
// clockwise before that side.
class ShopChip::WaitFloor {
 public:
  explicit WaitFloor(Ptr<StoreInfo> info) : info_(info) {}

  bool HasRail(int dir) const { return railFlag_ >> dir & 1; }
  bool HasPole(int corner) const { return poleFlag_ >> corner & 1; }
  bool IsClosed(int dir) const { return walkFlag_ >> dir & 1; }  // nobody walks across that side

  Ptr<StoreInfo> info_;
  int railFlag_ = 0, poleFlag_ = 0, walkFlag_ = 0;
  int headDir_ = 0;  // where the line moves up to
  int nextDir_ = 0;  // where it goes on, away from its head
};

}  // namespace brothwick
