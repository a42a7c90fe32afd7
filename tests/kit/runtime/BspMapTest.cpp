#include <gtest/gtest.h>

#include "kit/runtime/BspMap.h"

namespace brothwick {
namespace {

struct Stall {
  std::optional<RectF> rect;
  std::optional<RectF> GetBspRect() const { return rect; }
};

TEST(BspMap, FindsWhatIsNear) {
  BspMap<Stall> map(10, 10);
  const auto wide = MakeRef<Stall>(Stall{RectF{15, 15, 10, 10}});
  const auto west = MakeRef<Stall>(Stall{RectF{-25, 5, 10, 10}});
  map.Update(wide);
  map.Update(west);
  map.Update(MakeRef<Stall>());
  EXPECT_EQ(map.Count(), 2);
  EXPECT_EQ(map.GetRange({0, 0, 40, 40}), Vector<Ref<Stall>>{wide}) << "four cells, found once";
  EXPECT_EQ(map.GetRange({0, 0, 12, 12}), Vector<Ref<Stall>>{wide}) << "one of its cells";
  EXPECT_EQ(map.GetRange({30, 30, 5, 5}), Vector<Ref<Stall>>());
  EXPECT_EQ(map.GetRange({10, 10, 0, 0}), Vector<Ref<Stall>>());
  EXPECT_EQ(map.GetRange({-30, 0, 20, 20}), Vector<Ref<Stall>>{west});
}

TEST(BspMap, FollowsMovesAndForgets) {
  BspMap<Stall> map(10, 10);
  const auto cart = MakeRef<Stall>(Stall{RectF{0, 0, 5, 5}});
  map.Update(cart);
  cart->rect = RectF{20, 0, 5, 5};
  map.Update(cart);
  EXPECT_EQ(map.GetRange({0, 0, 9, 9}), Vector<Ref<Stall>>());
  EXPECT_EQ(map.GetRange({20, 0, 9, 9}), Vector<Ref<Stall>>{cart});
  map.Remove(cart);
  map.Remove(cart);
  EXPECT_EQ(map.Count(), 0);
  map.Update(cart);
  EXPECT_EQ(map.GetRange({20, 0, 9, 9}), Vector<Ref<Stall>>{cart}) << "it may come back";
}

}  // namespace
}  // namespace brothwick
