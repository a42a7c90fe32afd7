#include <gtest/gtest.h>

#include "framework/render/Graphics.h"
#include "game/data/BalloonIds.h"
#include "game/data/ClerkModel.h"
#include "game/map/ShopMap.h"
#include "game/map/people/HumanClerk.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

TEST(PeopleTest, BalloonsOfClerksNeverCoverEachOther) {
  constexpr Point kPlace{120, 120};
  constexpr int kPrints = 3;  // of each text, with those of its shadow
  const struct {
    const char* name;
    Point second, third;  // from the first clerk
    int balloons;
  } cases[] = {
      {"far apart", {71, 0}, {0, -21}, 3},
      {"close together", {70, 20}, {-70, -20}, 1},
      {"the second one is left out, so the third has room", {60, 0}, {120, 0}, 2},
  };
  BusyGame busy;
  StoreInfo& shop = busy.GetShop();
  while (shop.clerk_.Size() < 3) shop.AddClerk(busy.game.clerkList_[shop.clerk_.Size()]->clerk_);
  int lines = 0;
  Graphics::SetLineReader([&](StringView, Position) { lines++; });
  for (const auto& c : cases) {
    const Point places[] = {kPlace, kPlace + c.second, kPlace + c.third};
    for (int i = 0; i < 3; i++) {
      shop.clerk_[i]->SetPosition(places[i], 0);
      shop.clerk_[i]->SetFukidashi({data::ID_IRASSYAI}, 20);
    }
    lines = 0;
    Graphics& g = Canvas::GetInstance().BeginPaint();
    busy.game.people_.DrawOpt(g, *shop.clerk_[0]->map_, {0, 0, 240, 240});
    Canvas::GetInstance().EndPaint();
    EXPECT_EQ(lines, c.balloons * kPrints) << c.name;
  }
  Graphics::SetLineReader({});
}

}  // namespace
}  // namespace brothwick
