/*
 * Checks where TextLayout puts the blocks of a text, how far it shrinks them, how it types them by
 * the clock and which measures it reports. The cases for line breaks all take one path: a layout
 * gets its size, anchor and line space, then the text, and Describe turns the blocks into a line
 * to compare. The language and the global scale are static, so each test sets its language and the
 * scale is put back to 100.
 */
#include <gtest/gtest.h>
#include <iomanip>
#include <sstream>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "runtime/compat/JThread.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// Each block with the place of its top left corner, to a tenth of a unit.
std::string Describe(const TextLayout& layout) {
  std::ostringstream places;
  for (const TextBlock& block : layout.GetBlocks()) {
    // The stream is empty before the first block, so blanks stand between blocks only.
    places << (places.tellp() > 0 ? " " : "") << ToUtf8(block.text) << '@' << std::fixed
           << std::setprecision(1) << block.x << ',' << block.y;
  }
  return places.str();
}

struct LayoutCase {
  const char* name;
  Language::Number language;
  const char* text;
  // -1 stands for no box: nothing wraps, and the anchor works from the origin.
  float width, height;
  int anchor;
  const char* blocks;
};
void PrintTo(const LayoutCase& test, std::ostream* out) { *out << test.name; }

constexpr int kTopLeft = Graphics::kTopLeft;
constexpr auto kJapanese = Language::JAPANESE;
constexpr auto kEnglish = Language::ENGLISH;

class LineBreaks : public testing::TestWithParam<LayoutCase> {};

// Letters are 12 units high. Japanese ones are as wide, or half as wide; English ones differ.
TEST_P(LineBreaks, PlaceBlocks) {
  const TestHost host;
  const auto& [name, language, text, width, height, anchor, blocks] = GetParam();
  Config::LANGUAGE = language;
  // Letters keep their height, so a text too large for its box shows in the places and not in the
  // size.
  TextLayout layout(TextLayout::Shrink::Never);
  layout.SetSize(width, height);
  layout.SetAnchor(anchor);
  // A line of 12 units and a space of 2 put the second line at 14.
  layout.SetLineSpace(2);
  layout.SetText(FromUtf8(text));
  EXPECT_EQ(Describe(layout), blocks);
}

// RightAndMiddle: two lines take 12 + 2 + 12 = 26 of 66 units, so the first stands at (66 - 26) /
// 2 = 20, and 36 units of text start at 60 - 36 = 24. LargeLetters: the tag makes a letter of 30,
// small ones are centred beside it at (30 - 12) / 2 = 9, and the next line starts at 30 + 2.
// TooTallForItsBox stays at 0 instead of rising above its box. Blanks at the end of a line don't
// count when it is set to the right.
INSTANTIATE_TEST_SUITE_P(
    TextLayout, LineBreaks,
    testing::Values(
        LayoutCase{"FitsExactly", kJapanese, "ラーメン一丁", 72, 40, kTopLeft,
                   "ラーメン一丁@0.0,0.0"},
        LayoutCase{"Wraps", kJapanese, "ラーメン一丁おまち", 60, 40, kTopLeft,
                   "ラーメン一@0.0,0.0 丁おまち@0.0,14.0"},
        LayoutCase{"HalfWidth", kJapanese, "ﾗｰﾒﾝ1杯", 36, 40, kTopLeft,
                   "ﾗｰﾒﾝ1@0.0,0.0 杯@0.0,14.0"},
        LayoutCase{"LineFeeds", kJapanese, "あ<br>い\n\nう", 60, 99, kTopLeft,
                   "あ@0.0,0.0 い@0.0,14.0 う@0.0,42.0"},
        LayoutCase{"Colors", kJapanese, "ab<co=ff0000>cd</co>ef", -1, -1, kTopLeft,
                   "ab@0.0,0.0 cd@12.0,0.0 ef@24.0,0.0"},
        LayoutCase{"LargeLetters", kJapanese, "あ<si=2>い</si>う<br>え", 99, 99, kTopLeft,
                   "あ@0.0,9.0 い@12.0,0.0 う@42.0,9.0 え@0.0,32.0"},
        LayoutCase{"UnknownTags", kJapanese, "<0><b></po>", -1, -1, kTopLeft,
                   "<0><b></po>@0.0,0.0"},
        LayoutCase{"TagClosedTooLate", kJapanese, "5<ab ab ab ab ab ab ab ab ab ab ab ab>6", -1, -1,
                   kTopLeft, "5ab ab ab ab ab ab ab ab ab ab ab ab>6@0.0,0.0"},
        LayoutCase{"RightAndMiddle", kJapanese, "あいう<br>え", 60, 66, 4 | 32,
                   "あいう@24.0,20.0 え@48.0,34.0"},
        LayoutCase{"CenterWithoutBox", kJapanese, "あいう", -1, -1, 2 | 64, "あいう@-18.0,-12.0"},
        LayoutCase{"PositionTag", kJapanese, "<po=cb>あ", 60, 40, kTopLeft, "あ@24.0,28.0"},
        LayoutCase{"TooTallForItsBox", kJapanese, "あ<br>い", 60, 20, 1 | 64,
                   "あ@0.0,0.0 い@0.0,14.0"},
        LayoutCase{"WordsStayWhole", kEnglish, "Hot ramen here", 70, 40, kTopLeft,
                   "Hot ramen @0.0,0.0 here@0.0,14.0"},
        LayoutCase{"BlankAtTheEdge", kEnglish, "Hot ramen here", 56, 40, kTopLeft,
                   "Hot ramen@0.0,0.0 here@0.0,14.0"},
        LayoutCase{"BlankAtTheEdgeOfALine", kEnglish, "Hot ramen \nhere", 56, 40, kTopLeft,
                   "Hot ramen@0.0,0.0 here@0.0,14.0"},
        LayoutCase{"WordsOfATranslation", kEnglish, "お金が足りません", 70, 40, kTopLeft,
                   "You don't @0.0,0.0 have enough @0.0,14.0 money.@0.0,28.0"},
        LayoutCase{"RightWithoutBlanks", kEnglish, "Hot ramen here", 70, 40, 4 | 16,
                   "Hot ramen @16.0,0.0 here@47.0,14.0"},
        LayoutCase{"FirstWordTooLong", kEnglish, "Extraordinary ramen", 50, 99, kTopLeft,
                   "Extraordi@0.0,0.0 nary ram@0.0,14.0 en@0.0,28.0"},
        LayoutCase{"LaterWordTooLong", kEnglish, "An extraordinary one", 50, 99, kTopLeft,
                   "An @0.0,0.0 extraordi@0.0,14.0 nary one@0.0,28.0"}),
    [](const auto& test) { return test.param.name; });

TEST(TextLayout, ShrinksUntilTheTextFits) {
  const TestHost host;
  Config::LANGUAGE = Language::JAPANESE;
  TextLayout layout(TextLayout::Shrink::ToFit);
  layout.SetSize(60, 20);
  // At 12 the two lines need 24 units of the 20. At 10 a line holds six letters, and two lines
  // just fit.
  layout.SetText(u"ラーメン一丁おまち");  // two lines
  EXPECT_EQ(layout.GetRenderingFontSize(), 10);
  EXPECT_EQ(layout.GetFont().GetHeight(), 12) << "the next text starts at full size";
  EXPECT_EQ(layout.GetRenderingHeight(), 20);

  // At any global scale it ends, and the box grows to what can't shrink.
  for (const int scale : {40, 100, 150}) {
    Font::SetScale(scale);
    TextLayout tight(TextLayout::Shrink::ToFit);
    // No letter fits into such a box, so shrinking has to stop by itself.
    tight.SetSize(1, 2);
    tight.SetText(u"ラーメン");
    EXPECT_GE(tight.GetRenderingHeight(), tight.GetHeight()) << scale;
  }
  Font::SetScale(100);
}

TEST(TextLayout, TypesByTheClock) {
  const TestHost host;
  Config::LANGUAGE = Language::JAPANESE;
  TextLayout layout;
  layout.SetText(u"ラーメン<br>一丁おまち");
  layout.Frame();
  // The height reached so far: 12 for the first line, 24 with the second.
  EXPECT_EQ(layout.GetNextHeight(), 12) << "the first letter shows at once";
  // A letter takes 50 milliseconds. After 150 the four letters of the first line are shown, and at
  // 200 the fifth appears; the line break takes no time of its own.
  JThread::Sleep(150);
  layout.Frame();
  EXPECT_EQ(layout.GetNextHeight(), 12);
  JThread::Sleep(50);
  layout.Frame();
  EXPECT_EQ(layout.GetNextHeight(), 24) << "the fifth letter is on the second line";
  EXPECT_FALSE(layout.IsEnd());

  // Flush shows the rest with the next Frame, and Reset starts the typing over.
  layout.Flush();
  layout.Frame();
  EXPECT_TRUE(layout.IsEnd());
  layout.Reset();
  EXPECT_FALSE(layout.IsEnd());
}

TEST(TextLayout, TellsItsMeasures) {
  const TestHost host;
  Config::LANGUAGE = Language::ENGLISH;
  // Makes English texts smaller, here 20 to 16, until the layout itself turns it off below.
  const Font::LocalizeSetting shrink(true);
  TextLayout layout(TextLayout::Shrink::Never);
  layout.SetSize(90, 50);
  layout.SetLineSpace(3);
  layout.SetFontSize(20);
  layout.SetSpeed(2000);
  layout.SetText(u"店");
  EXPECT_EQ(layout.GetLineHeight(), 16) << "translations are smaller";
  layout.SetLocalizeFontEnable(false);
  // Set again so that the text is laid out without the smaller size.
  layout.SetText(u"店");
  EXPECT_EQ(layout.GetLineHeight(), 20);
  // The letters' 20 units and the line space of 3.
  EXPECT_EQ(layout.GetLineStep(), 23);
  EXPECT_EQ(layout.GetTextWidth(), 20);
  // The text is 20 wide, but this measure covers the box.
  EXPECT_EQ(layout.GetRenderingWidth(), 90);
  // English typing runs at one and a half times the speed set: 2000 * 3 / 2.
  EXPECT_EQ(layout.GetSpeed(), 3000) << "translations are longer";
}

TEST(TextLayout, MeasuresTheWidestLineWithoutItsTags) {
  const TestHost host;
  Config::LANGUAGE = Language::JAPANESE;
  // The second line, with two letters of 12, is the widest; the colour tags take no room.
  EXPECT_EQ(TextLayout::StringWidthF({}, Font(), u"<co=ff0000>あ</co><br>いう"), 24);
}

}  // namespace
}  // namespace brothwick
