/*
 * Checks the order, the light and the translucency in which ZSortList draws. All objects share one
 * figure that writes down each call, so their x tells them apart. Draw sorts, draws and hands over
 * the notes; the list itself stays filled until ClearZSortObjects, and can be drawn again under
 * another light.
 */
#include <gtest/gtest.h>

#include "framework/render/Graphics.h"
#include "game/map/MapEffects.h"
#include "game/map/ZSortList.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

constexpr int kDusk = 0xFFA400;

// Writes down what is drawn, and under which light.
struct Guest : MapFigure {
  struct Seen {
    int x, light, translucency;
    friend bool operator==(const Seen&, const Seen&) = default;
  };
  void Draw(Graphics& g, int x, int) override {
    // Without light blending the light is noted as 0; the mask drops the alpha bits of the colour.
    seen.push_back({x, g.GetBlendMode() == Graphics::BLEND_LIGHT ? g.GetBlendColor() & 0xFFFFFF : 0,
                    g.GetRenderModeSrcRatio()});
  }
  std::vector<Seen> seen;
};

class ZSortListTest : public testing::Test {
 protected:
  ZSortListTest() { host.Start(game); }

  void Insert(int x, int depth, bool isOutdoors = false, std::optional<int> alpha = {}) {
    list.InsertGameObject({depth, x, 0, Ptr<MapFigure>(&guest), isOutdoors, alpha});
  }
  std::vector<Guest::Seen> Draw(const MapLight& light = {}) {
    Graphics& g = Canvas::GetInstance().BeginPaint();
    list.Zsort();
    list.DrawZSortObjects(g, light);
    // The list has to leave the graphics as it found them, or whatever is drawn next would be lit
    // too.
    EXPECT_EQ(g.GetBlendMode(), Graphics::BLEND_NONE);
    Canvas::GetInstance().EndPaint();
    return std::exchange(guest.seen, {});
  }

  TestHost host;
  TestGame game;
  Guest guest;
  ZSortList list;
};

TEST_F(ZSortListTest, DrawsFromTheBackToTheFront) {
  constexpr int kCrowd = 1500;
  // Depths run from -4 to 2, but a remainder of 3 gets the largest int, which has to come last
  // without overflowing a comparison.
  for (int i = 0; i < kCrowd; i++) Insert(i, i % 7 == 3 ? INT32_MAX : i % 7 - 4);
  const auto seen = Draw();
  ASSERT_EQ(seen.size(), kCrowd);
  const auto rank = [](int x) { return x % 7 == 3 ? 7 : x % 7; };
  for (int i = 1; i < kCrowd; i++) {
    const int before = seen[i - 1].x, x = seen[i].x;
    // At equal depth the order of insertion holds: 0, 7, 14 and so on.
    ASSERT_TRUE(rank(before) < rank(x) || (rank(before) == rank(x) && before < x)) << i;
  }
  list.ClearZSortObjects();
  EXPECT_TRUE(Draw().empty());
}

TEST_F(ZSortListTest, LightsOnlyWhatIsOutdoors) {
  Insert(1, 1, true);
  Insert(2, 2);
  EXPECT_EQ(Draw({.color = kDusk}), (std::vector<Guest::Seen>{{1, kDusk, 255}, {2, 0, 255}}));
  // White changes no colour, so it is drawn like no light at all.
  EXPECT_EQ(Draw({.color = 0xFFFFFF}), (std::vector<Guest::Seen>{{1, 0, 255}, {2, 0, 255}}));
  EXPECT_EQ(Draw(), (std::vector<Guest::Seen>{{1, 0, 255}, {2, 0, 255}}));
}

TEST_F(ZSortListTest, StaysTranslucentOnceItIs) {
  Insert(1, 1);
  Insert(2, 2, false, 100);
  Insert(3, 3);
  // The third object has no alpha of its own and takes over the 100 of the second; the first is
  // drawn before that and stays at 255.
  EXPECT_EQ(Draw(), (std::vector<Guest::Seen>{{1, 0, 255}, {2, 0, 100}, {3, 0, 100}}));
}

}  // namespace
}  // namespace brothwick
