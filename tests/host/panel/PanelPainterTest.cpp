/*
 * Wraps text at size 10 into a width of 80 with letters as wide as the size, so eight fit on a
 * line.
 */
#include <gtest/gtest.h>

#include "host/panel/PanelPainter.h"

namespace brothwick::host {
namespace {

// Every letter is as wide as the size.
class SquareLetters : public Typeface {
 public:
  bool Has(char32_t) const override { return true; }
  float GetAdvance(char32_t, Weight) const override { return 1; }
  Glyph Draw(char32_t, GlyphStyle) override { return {}; }
};

TEST(PanelPainterTest, BreaksLinesBetweenWordsAndJapaneseCharacters) {
  using Lines = std::vector<std::u32string>;
  // A break swallows its space, and a word too long for a line is cut after eight letters. The
  // ninth character "。" hangs over the edge, as Japanese lines do not begin with a full stop.
  const struct {
    std::u32string text;
    Lines lines;
  } cases[] = {
      {U"", {}},
      {U"one two six", {U"one two", U"six"}},
      {U"extraordinary", {U"extraord", U"inary"}},
      {U"名前を入力して下さい", {U"名前を入力して下", U"さい"}},
      {U"名前を入力します。", {U"名前を入力します。"}},
      {U"a\n\nb", {U"a", U"", U"b"}},
  };
  const SquareLetters letters;
  for (const auto& [text, lines] : cases) {
    EXPECT_EQ(PanelPainter::Wrap(letters, text, 10, 80), lines);
  }
}

}  // namespace
}  // namespace brothwick::host
