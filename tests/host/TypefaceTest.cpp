/*
 * Checks the default typefaces by their advances, counted in units of the letter size, and by the
 * pixel boxes of their glyphs.
 */
#include <gtest/gtest.h>

#include "host/Typeface.h"

namespace brothwick::host {
namespace {

TEST(TypefaceTest, JapaneseLettersFillTheirEmBox) {
  const auto typeface = OpenSystemTypefaces()->Load("default-ja");

  EXPECT_EQ(typeface->GetAdvance(U'麺', Weight::Plain), 1.0f);
  EXPECT_EQ(typeface->GetAdvance(U'ﾒ', Weight::Plain), 0.5f);
  EXPECT_EQ(typeface->GetAdvance(U'a', Weight::Plain), 0.5f);

  const Glyph glyph = typeface->Draw(U'麺', {.pixels = 36});
  EXPECT_EQ(glyph.coverage.size(), static_cast<size_t>(glyph.width * glyph.height));
  // Here top counts down from the upper edge of the 36-pixel em box; the glyph has to stay inside
  // the box and fill most of its height.
  EXPECT_GE(glyph.top, 0);
  EXPECT_LE(glyph.top + glyph.height, 36);
  EXPECT_GE(glyph.height, 30);
}

TEST(TypefaceTest, StylesKeepTheGlyphInPlace) {
  const auto typeface = OpenSystemTypefaces()->Load("default");
  const Glyph plain = typeface->Draw(U'l', {.pixels = 48});
  const Glyph bold = typeface->Draw(U'l', {.pixels = 48, .weight = Weight::Bold});
  const Glyph italic = typeface->Draw(U'l', {.pixels = 48, .italic = true});

  EXPECT_GT(bold.width, plain.width);
  // Bold adds its pixels on the right and italic leans sideways only, so styled letters still line
  // up with plain ones.
  EXPECT_EQ(bold.left, plain.left);
  EXPECT_GT(italic.width, plain.width);
  EXPECT_EQ(italic.top, plain.top);
}

TEST(TypefaceTest, BlanksAndUnknownCharactersAreHarmless) {
  const auto typeface = OpenSystemTypefaces()->Load("default");
  // The loop runs over the whole array, so the zero that ends the literal is tried as a blank too.
  for (const char32_t blank : U" \n\t\u200B\uFEFF") {
    EXPECT_TRUE(typeface->Draw(blank, {.pixels = 24}).coverage.empty()) << uint32_t{blank};
  }
  EXPECT_FALSE(typeface->Has(U'\U0001F35C'));
  // A character that Has denies still takes up room.
  EXPECT_GT(typeface->GetAdvance(U'\U0001F35C', Weight::Plain), 0);
  EXPECT_TRUE(OpenSystemTypefaces()->Load("default-ja")->Has(U'\u5F50')) << "in the next font";
}

}  // namespace
}  // namespace brothwick::host
