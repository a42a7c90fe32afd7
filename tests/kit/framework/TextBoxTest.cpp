/*
 * Compares what DrawText paints with the same text drawn directly at a place worked out by hand,
 * pixel for pixel. It does so for five anchors, plain and in bold with a coloured edge, and sees
 * to it that colour and font are left as they were.
 */
#include "framework/text/Language.h"
#include "kit/framework/TextBox.h"
#include "runtime/config/Config.h"
#include "tests/framework/render/SmallScreen.h"

namespace brothwick {
namespace {

// A text of 24 by 12 units in a box that is 60 units wide.
TEST(TextBox, PlacesItsText) {
  Config::LANGUAGE = Language::JAPANESE;
  SmallScreen screen(80, 40);
  const auto read = [&screen](const std::function<void(Graphics&)>& draw) {
    screen.Paint([&](Graphics& g) {
      g.SetColor(Graphics::WHITE);
      draw(g);
      EXPECT_EQ(g.GetColor(), Graphics::WHITE);
      EXPECT_EQ(g.GetFont(), Font());
    });
    return screen.Read();
  };
  // Right is 10 + 60 - 24 = 46 and the centre 10 + (60 - 24) / 2 = 28, with y 6 higher. At the
  // bottom y is 20 - 12 = 8. Without a vertical anchor the text hangs from the top.
  const struct {
    int anchor;
    float x, y;
  } cases[] = {
      {Graphics::kTopLeft, 10, 20},    {Graphics::ANCHOR_RIGHT | Graphics::ANCHOR_TOP, 46, 20},
      {Graphics::kCenter, 28, 14},     {Graphics::ANCHOR_LEFT | Graphics::ANCHOR_BOTTOM, 10, 8},
      {Graphics::ANCHOR_LEFT, 10, 20},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(read([&](Graphics& g) { DrawText(g, {}, u"田口", 10, 20, 60, c.anchor); }),
              read([&](Graphics& g) { g.DrawString(u"田口", c.x, c.y); }))
        << c.anchor;
    EXPECT_EQ(
        read([&](Graphics& g) { DrawText(g, {}, u"田口", 10, 20, 60, c.anchor, Graphics::RED); }),
        read([&](Graphics& g) { g.DrawStringBold(u"田口", c.x, c.y, Graphics::RED); }))
        << c.anchor;
  }
}

}  // namespace
}  // namespace brothwick
