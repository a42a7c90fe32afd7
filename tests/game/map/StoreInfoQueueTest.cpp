#include <gtest/gtest.h>

#include "game/map/ShopMap.h"
#include "game/map/WaitFloor.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

class StoreInfoQueueTest : public testing::Test, protected BusyGame {
 protected:
  // Lays floors, given from the ticket machine on.
  void Lay(const Vector<Point>& floors) {
    while (!shop_.waitFloors_.IsEmpty()) shop_.RemoveLastWaitFloor();
    for (const Point floor : floors) {
      shop_.AddWaitFloor(*shop_.map_->GetMapChip(shop_.GetTicketChip()->cell_ + floor));
    }
  }

  StoreInfo& shop_ = GetShop();
};

TEST_F(StoreInfoQueueTest, RailsAndPostsStandOnceAndLeaveAWay) {
  using Floor = std::array<int, 3>;  // closed sides, rails and posts
  const struct {
    const char* name;
    Vector<Point> floors;
    Vector<Floor> expected;
  } cases[] = {
      {"single", {{0, 1}}, {{10, 10, 15}}},
      {"straight", {{0, 1}, {0, 2}, {0, 3}}, {{10, 10, 15}, {10, 10, 12}, {10, 10, 12}}},
      {"back beside itself",
       {{0, 1}, {0, 2}, {1, 2}, {1, 1}},
       {{10, 10, 15}, {12, 12, 12}, {6, 6, 7}, {10, 2, 3}}},
      {"torn", {{0, 1}, {2, 1}}, {{0, 0, 15}, {0, 0, 15}}},
  };
  for (const auto& [name, floors, expected] : cases) {
    Lay(floors);
    Vector<Floor> laid;
    for (const Ptr<ShopChip>& chip : shop_.waitFloors_) {
      const ShopChip::WaitFloor& floor = *chip->waitFloor_;
      laid.AddElement({floor.walkFlag_, floor.railFlag_, floor.poleFlag_});
    }
    EXPECT_EQ(laid, expected) << name;
  }
}

// Whatever way the line takes, a third of a cell lies between two guests.
TEST_F(StoreInfoQueueTest, GuestsStandOneBehindTheOther) {
  Lay({{0, 1}, {0, 2}, {1, 2}, {2, 2}, {2, 1}, {3, 1}});
  const Point machine = MapBase::GetCellCenter(shop_.GetTicketChip()->cell_);
  Point before = machine + Point{-10, 5};  // the edge of its cell is half a step further
  for (int place = 0; place < 18; place++) {
    const std::optional<Point> now = shop_.GetQueuePosition(place);
    ASSERT_TRUE(now) << place;
    EXPECT_EQ(std::abs(now->X - before.X), 10) << place;
    EXPECT_EQ(std::abs(now->Y - before.Y), 5) << place;
    before = *now;
  }
  EXPECT_FALSE(shop_.GetQueuePosition(18));
}

}  // namespace
}  // namespace brothwick
