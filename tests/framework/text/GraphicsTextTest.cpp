/*
 * Draws texts through Graphics and TextLayout and judges the pixels. Many tests reduce a drawing
 * to the rectangle around its lit pixels, by way of Draw and FindInk, and compare it with a second
 * drawing or with limits. Others look at a single pixel, count new textures, or compare a whole
 * page with a picture kept under a name. Line space and automatic mark-up are static, so the tests
 * that switch them on switch them off again.
 */
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "framework/text/TranslationTable.h"
#include "runtime/config/Config.h"
#include "tests/PictureCheck.h"
#include "tests/framework/render/SmallScreen.h"

namespace brothwick {

// googletest looks for PrintTo in the namespace of the type and would not find it in the unnamed
// one below.
void PrintTo(const Rectangle& area, std::ostream* out) {
  *out << area.left << ' ' << area.top << ' ' << area.right << ' ' << area.bottom;
}

namespace {

// FindInk turns indexes into places with these numbers, so the screen it is given must have just
// this size.
constexpr int kWidth = 200, kHeight = 100;

// Where the first pixels and the last ones of a drawing lie.
Rectangle FindInk(SmallScreen& screen, const std::function<void(Graphics&)>& draw) {
  screen.Paint([&](Graphics& g) {
    g.SetColor(Graphics::WHITE);
    draw(g);
  });
  const auto rgba = screen.GetHost().GetDevice().ReadTexture(0, {0, 0, kWidth, kHeight});
  // Starts inside out, so that the first lit pixel sets all four sides. A drawing without ink
  // returns these values unchanged.
  Rectangle ink{.left = kWidth, .top = kHeight, .right = 0, .bottom = 0};
  for (int i = 0; i < kWidth * kHeight; i++) {
    // Only the red byte is tested. White letters and red outlines have it; pure blue or lime ones
    // would count as empty.
    if (rgba[static_cast<size_t>(i) * 4] == 0) continue;
    const int x = i % kWidth, y = i / kWidth;
    // Right and bottom lie one past the last pixel: a single pixel at 5, 7 gives 5 7 6 8.
    ink = {std::min(ink.left, x), std::min(ink.top, y), std::max(ink.right, x + 1),
           std::max(ink.bottom, y + 1)};
  }
  return ink;
}

Rectangle Move(const Rectangle& area, int x, int y) {
  return {area.left + x, area.top + y, area.right + x, area.bottom + y};
}

class GraphicsTextTest : public testing::Test {
 protected:
  // The language is static, and other tests leave English behind.
  GraphicsTextTest() { Config::LANGUAGE = Language::JAPANESE; }

  Rectangle Draw(const std::function<void(Graphics&)>& draw) { return FindInk(screen_, draw); }

  SmallScreen screen_{kWidth, kHeight};
};

struct AnchorCase {
  int anchor;
  int x, y;  // how far the text of 24 by 12 units is moved
};

TEST_F(GraphicsTextTest, AnchorsMoveALine) {
  constexpr StringView kText = u"田口";
  const Rectangle corner = Draw([&](Graphics& g) { g.DrawString(kText, 100, 50); });
  EXPECT_GE(corner.left, 100);
  EXPECT_GE(corner.top, 50);
  EXPECT_LE(corner.right, 124);
  EXPECT_LE(corner.bottom, 62);
  // The text is moved back by half its size for 2 and 32, and by its whole size for 4 and 64. With
  // both 2 and 4 set, centring wins: -12 and not -24. An anchor of 0 acts as top left.
  for (const auto& [anchor, x, y] : {AnchorCase{0, 0, 0}, AnchorCase{2 | 32, -12, -6},
                                     AnchorCase{4 | 64, -24, -12}, AnchorCase{2 | 4, -12, 0}}) {
    const int at = anchor;
    EXPECT_EQ(Draw([&](Graphics& g) { g.DrawString(kText, 100, 50, at); }), Move(corner, x, y))
        << "anchor " << anchor;
  }
}

TEST_F(GraphicsTextTest, LettersAreMadeForTheScaleAndNotStretched) {
  const Rectangle plain = Draw([](Graphics& g) {
    g.PushFont(36);
    g.DrawString(u"口", 30, 15);
  });
  // Three times the scale gives a letter of 12 * 3 = 36 at 10 * 3, 5 * 3, the same as the plain
  // drawing.
  EXPECT_EQ(Draw([](Graphics& g) {
              g.Scale(300);
              g.DrawString(u"口", 10, 5);
            }),
            plain);
  // Twice as wide as high: the letter keeps its shape.
  EXPECT_EQ(Draw([](Graphics& g) {
              // The smaller factor decides the size, again 12 * 3 = 36. The place 30, 15 comes out
              // unmultiplied here, unlike under g.Scale.
              g.PushMatrix(Matrix::Scale(6, 3));
              g.DrawString(u"口", 30, 15);
              g.PopMatrix();
            }),
            plain);
}

TEST_F(GraphicsTextTest, OutlinesGrowToEverySide) {
  const Rectangle plain = Draw([](Graphics& g) {
    g.Scale(200);
    g.DrawString(u"口", 20, 10);
  });
  const Rectangle outlined = Draw([](Graphics& g) {
    g.Scale(200);
    g.DrawStringBold(u"口", 20, 10, Graphics::RED);
  });
  EXPECT_EQ(Graphics::GetOutlineWidth(), 1);
  // The outline is 1 unit wide, which a scale of 200 percent makes 2 pixels on each side.
  EXPECT_EQ(outlined,
            (Rectangle{plain.left - 2, plain.top - 2, plain.right + 2, plain.bottom + 2}));
}

TEST_F(GraphicsTextTest, MarkUpIsObeyedWhereItIsWanted) {
  const auto draw = [](Graphics& g) { g.DrawString(u"<si=24>口", 0, 0); };
  const Rectangle literal = Draw(draw);
  Graphics::SetAutoTextLayout(true);
  const Rectangle large = Draw(draw);
  Graphics::SetAutoTextLayout(false);
  // Drawn literally, the seven letters of the tag take 7 * 6 = 42 units and 口 ends near 54.
  // Obeyed, the tag leaves one letter of 24 units, which is also taller than the usual 12.
  EXPECT_GT(literal.right, 50);
  EXPECT_LE(large.right, 24);
  EXPECT_GT(large.bottom, 16);
}

TEST_F(GraphicsTextTest, LinesStandApartWhereTheyAreWanted) {
  const auto draw = [](Graphics& g) { g.DrawString(u"口\n口", 0, 0); };
  Graphics::SetLineSpace(30);
  const Rectangle two = Draw(draw);
  Graphics::SetLineSpace(0);
  // The second line starts at 12 + 30 = 42. Without a line space the line feed breaks nothing, and
  // both letters stay within the first 12 units.
  EXPECT_GT(two.bottom, 42);
  EXPECT_LE(Draw(draw).bottom, 12);
}

TEST_F(GraphicsTextTest, FramesShowBoxesAndWhatHadToShrink) {
  const struct {
    const char* name;
    StringView text;
    bool areBoxesVisible;
    int leastSize;
    int frame;
  } cases[] = {
      {"nothing", u"ラーメン", false, 0, Graphics::BLACK},
      {"a box", u"", true, 0, Graphics::LIME},
      {"smaller than its font", u"ラーメン", true, -1, Graphics::RED},
      {"large enough", u"ラーメン", true, 3, Graphics::LIME},
  };
  // ラーメン needs 4 * 12 = 48 units and gets 30, so it has to shrink. A check size of -1 marks that
  // in red, while 3 accepts it.
  for (const auto& c : cases) {
    TextLayout::SetRenderRectVisible(c.areBoxesVisible);
    TextLayout::SetTextCheckSize(c.leastSize);
    screen_.Paint([&](Graphics& g) {
      TextLayout::Draw(g, c.text, 20, 20, 30, 12, Graphics::WHITE, 0, Graphics::kTopLeft);
    });
    // The box starts at 20, 20, so this pixel lies outside it, where only the frame can colour it.
    EXPECT_EQ(screen_.GetPixel(18, 18), c.frame) << c.name;
  }
}

TEST_F(GraphicsTextTest, TextsLeaveColorAndFontAsTheyWere) {
  // FindInk has set white before this runs. Neither a colour argument, nor a colour tag left open,
  // nor an outline may change that for the caller.
  Draw([](Graphics& g) {
    const Font font = g.GetFont();
    g.DrawString(u"<co=ff0000>赤", 0, 0, 0, Graphics::BLUE);
    g.DrawString2(u"<co=ff0000>赤", 0, 20);
    g.DrawStringBold(u"赤", 0, 40, Graphics::GREEN);
    EXPECT_EQ(g.GetColor(), Graphics::WHITE);
    EXPECT_EQ(g.GetFont(), font);
    EXPECT_EQ(g.StringWidthF({}, u"赤"), 12);
  });
}

TEST_F(GraphicsTextTest, LettersAreForgottenWhenThereAreTooMany) {
  const auto countNewTextures = [this](StringView text) {
    const auto makeTexture = [this] {
      return screen_.GetHost().GetDevice().CreateTexture(1, 1, host::Channels::Rgba,
                                                         host::Filter::Point);
    };
    const host::TextureId before = makeTexture();
    screen_.Paint([text](Graphics& g) {
      g.FillRect(0, 0, kWidth, kHeight);
      g.PushFont(1000);  // a letter fills a texture
      g.DrawString(text, 0, 0);
    });
    // Counts by the ids of two probes, which works as long as the device numbers textures in
    // sequence: probes 7 and 9 mean that one texture was made in between.
    return makeTexture() - before - 1;
  };
  EXPECT_EQ(countNewTextures(u"麺"), 1);
  EXPECT_EQ(countNewTextures(u"麺"), 0);
  // Sixteen new letters take a texture each and push out 麺, which then has to be made again.
  EXPECT_EQ(countNewTextures(u"醤油味噌豚骨塩魚介風海香辛料理店"), 16);
  EXPECT_EQ(countNewTextures(u"麺"), 1);
}

void DrawPage(Graphics& g) {
  constexpr int kInk = 0xFF2B1A2B;
  g.SetColor(255, 246, 221);
  g.FillRect(0, 0, 720, 420);
  // From here on the page measures 240 by 140 units, as 720 / 3 and 420 / 3. The background above
  // was filled in pixels.
  g.Scale(300);
  g.SetColor(kInk);
  g.DrawString(u"いらっしゃいませ", 6, 6);
  g.DrawString(u"戻る", 234, 6, Graphics::ANCHOR_RIGHT | Graphics::ANCHOR_TOP, 0xFFB92E3B);
  g.PushFont(9);
  g.DrawString(u"表示が削除されます", 6, 20);
  g.PopFont();
  g.DrawRect(5, 35, 230, 46);
  TextLayout::Draw(g,
                   u"あー、残念ながら<br>そちらは<co=60,100,200>売り切れ</co>です。<br>"
                   u"他の商品もご覧下さいませ。",
                   8, 38, 224, 40, kInk, 2, Graphics::kTopLeft);
  TextLayout::Draw(g,
                   u"<po=c><si=9>麺</si><si=20>麺</si><st=1>麺</st><st=2>麺</st>"
                   u"<bo=b92e3b><co=ffffff>麺</co></bo>",
                   8, 88, 224, 20, kInk, 2, Graphics::kTopLeft);
  g.SetColor(Graphics::WHITE);
  g.DrawStringBold(u"はい", 120, 120, kInk, Graphics::kCenter);
}

TEST(TextPageTest, LooksAsBefore) {
  for (const auto& [language, name] :
       {std::pair(Language::JAPANESE, "text_ja"), {Language::ENGLISH, "text_en"}}) {
    Config::LANGUAGE = language;
    // Empties the table, which is static and may still hold another test's texts that would change
    // the page.
    Language::SetTranslateTable({}, {});
    SmallScreen screen(720, 420);
    screen.Paint(DrawPage);
    const host::Picture picture{720, 420,
                                screen.GetHost().GetDevice().ReadTexture(0, {0, 0, 720, 420})};
    EXPECT_TRUE(LooksAsBefore(picture, name));
  }
}

}  // namespace
}  // namespace brothwick
