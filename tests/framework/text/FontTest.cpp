/*
 * Checks the heights a Font takes on, the widths it measures in two languages, and how a
 * TextFormat changes the place and anchor of a text. The global scale and the language are static,
 * so they outlast a test; the scale is put back to 100 after use.
 */
#include <gtest/gtest.h>

#include "framework/render/Graphics.h"
#include "framework/text/Font.h"
#include "framework/text/Language.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

TEST(Font, TakesPresetsPixelsAndTheGlobalScale) {
  Font font;
  EXPECT_EQ(font.GetHeight(), 12);
  font.SetSize(Font::SIZE_LARGE);
  EXPECT_EQ(font.GetHeight(), 30);
  // With Ignore the number is taken as the height itself.
  font.SetSize(1, Font::Presets::Ignore);
  EXPECT_EQ(font.GetHeight(), 1);

  font.SetSize(Font::SIZE_SMALL);
  Font::SetScale(90);
  // A new scale doesn't reach an existing font before UpdateFontScale. Then 12 at 90 percent,
  // which is 10.8, comes out as 10.
  EXPECT_EQ(font.GetHeight(), 12);
  font.UpdateFontScale();
  EXPECT_EQ(font.GetHeight(), 10);
  Font::SetScale(100);
}

TEST(Font, MeasuresWhatIsDrawn) {
  const TestHost host;
  const Font font;
  Config::LANGUAGE = Language::JAPANESE;
  // Four letters of 12, a blank of 6 and four half-width letters of 6: 48 + 6 + 24.
  EXPECT_EQ(font.StringWidth(u"ラーメン ﾗｰﾒﾝ"), 78);
  EXPECT_EQ(font.StringWidth(TextFormat::Create(u"10"), u"店"), 12)
      << "formats are for translations";

  Config::LANGUAGE = Language::ENGLISH;
  EXPECT_EQ(font.StringWidthF(u"はい"), font.StringWidthF(u"Yes"));
  EXPECT_EQ(font.StringWidthF(u"a b"), font.StringWidthF(u"a.b"));
  EXPECT_EQ(font.StringWidth(TextFormat::Create(u"10"), u"店"), 10);

  const Font::LocalizeSetting shrink(true);
  EXPECT_EQ(font.StringWidth(u"店"), 10);
  EXPECT_EQ(font.StringWidth(TextFormat::Create(u"14"), u"店"), 14) << "a size of its own stays";
}

struct FormatCase {
  const char* name;
  StringView format;
  float x, y;
  int anchor;
};
// googletest finds this through the type of the argument and names the case in a failure.
void PrintTo(const FormatCase& test, std::ostream* out) { *out << test.name; }

class TextFormats : public testing::TestWithParam<FormatCase> {};

TEST_P(TextFormats, MoveATextAt10And20) {
  const auto& [name, text, x, y, anchor] = GetParam();
  const TextFormat format = TextFormat::Create(text);
  EXPECT_EQ(format.GetX(10), x);
  EXPECT_EQ(format.GetY(20), y);
  EXPECT_EQ(format.GetAnchor(Graphics::kTopLeft), anchor);
}

// The fields are size, x, y and anchor, and an empty one keeps what the caller gave. A sign moves,
// * and / scale, a bare number replaces: "/2" turns 10 into 5. An anchor for one direction keeps
// the other from the default 17, so 2 gives 2 | 16 = 18 and 64 gives 1 | 64 = 65.
INSTANTIATE_TEST_SUITE_P(Font, TextFormats,
                         testing::Values(FormatCase{"Empty", u"", 10, 20, 17},
                                         FormatCase{"Down", u"10,,+1", 10, 21, 17},
                                         FormatCase{"Spaces", u"10, , + 1", 10, 21, 17},
                                         FormatCase{"LeftAndUp", u",-20,-2.55", -10, 17.5f, 17},
                                         FormatCase{"HalfAndPlace", u",/2,7", 5, 7, 17},
                                         FormatCase{"Centered", u",*2,,2", 20, 20, 18},
                                         FormatCase{"AtTheBottom", u",,,64", 10, 20, 65}),
                         [](const auto& test) { return test.param.name; });

}  // namespace
}  // namespace brothwick
