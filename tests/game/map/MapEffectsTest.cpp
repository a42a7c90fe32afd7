/*
 * Follows the jumping money of MapEffects by registering it in a fresh ZSortList and reading back
 * place, amount and order.
 */
#include <gtest/gtest.h>

#include "game/map/MapEffects.h"
#include "game/map/ZSortList.h"

namespace brothwick {
namespace {

constexpr int kMainShop = 0, kMuseum = 1;

TEST(MapEffectsTest, MoneyJumpsWhereTheGuestPays) {
  MapEffects effects;
  effects.AddMoneyEffect(kMainShop, {10, 100}, 850);
  std::vector<int> heights;
  while (true) {
    ZSortList list;
    effects.RegistZSortEffect(list, kMainShop, {1, 0});
    // An effect that has run out is no longer registered, which ends the loop after 13 heights.
    if (list.GetGameObjects().empty()) break;
    const GameObject& money = list.GetGameObjects().front();
    EXPECT_EQ(money.x, 11);
    EXPECT_EQ(std::get<GameObject::Money>(money.content).amount, 850);
    // y grows downwards, so a smaller y is a higher jump.
    heights.push_back(100 - money.y);
    effects.UpdataEffect();
  }
  EXPECT_EQ(heights, (std::vector{2, 3, 4, 5, 6, 6, 6, 5, 4, 3, 2, 1, 0}));
}

TEST(MapEffectsTest, EachMapHasItsOwnAndTheOldestLiesOnTop) {
  MapEffects effects;
  effects.AddMoneyEffect(kMainShop, {}, 1);
  effects.AddMoneyEffect(kMuseum, {}, 2);
  effects.AddMoneyEffect(kMainShop, {}, 3);
  ZSortList list;
  effects.RegistZSortEffect(list, kMainShop, {});
  std::vector<int64_t> amounts;
  for (const GameObject& object : list.GetGameObjects()) {
    amounts.push_back(std::get<GameObject::Money>(object.content).amount);
  }
  // The amount 2 belongs to the other map; the newest comes first, so the oldest is drawn last.
  EXPECT_EQ(amounts, (std::vector<int64_t>{3, 1}));
}

}  // namespace
}  // namespace brothwick
