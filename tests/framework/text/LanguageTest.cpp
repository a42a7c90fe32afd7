/*
 * Checks how a text is looked up and shown in the player's language. TranslateText asks the game's
 * own table first, then the built-in texts and the soft labels, and gives back what it can't find;
 * LT does the same and fills in placeholders. The table and the language are static, so the
 * fixture sets both for each case. The last test examines the built-in texts themselves.
 */
#include <gtest/gtest.h>
#include <set>

#include "framework/text/BuiltinTexts.h"
#include "framework/text/Language.h"
#include "framework/text/TranslationTable.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

struct TranslationCase {
  const char* name;
  StringView source;
  StringView shown;
};
void PrintTo(const TranslationCase& test, std::ostream* out) { *out << test.name; }

class TranslateText : public testing::TestWithParam<TranslationCase> {
 protected:
  TranslateText() {
    Config::LANGUAGE = Language::ENGLISH;
    TranslationTable texts;
    // The key has a fullwidth tilde while the case OwnPosition asks with a wave dash, and both
    // must count as the same. That case also shows that the position tag of the asked text wins
    // over the translation's.
    texts.Add(u"<po=c>ラーメン～特盛", u"<po=r>Ramen, extra large");
    texts.Add(u"<co=FF0000>激辛", u"<co=FF0000>Hot!");
    // The table spells the tab as a backslash and a t; the text asked for has a real one.
    texts.Add(u"店名\\t<0>", u"Shop\\t<0>");
    texts.Add(u"了解", u"Right away!");
    Language::SetTranslateTable(std::move(texts), {});
  }
};

TEST_P(TranslateText, InEnglish) {
  // Compared as UTF-8, so that a failure prints readable letters.
  EXPECT_EQ(ToUtf8(Language::TranslateText(GetParam().source)), ToUtf8(GetParam().shown));
}

// Colours match by value however they are written: 3C64C8 is 60,100,200. A text with tabs is
// looked up whole and, when unknown, field by field. A leading \b keeps a text from being
// translated and isn't shown.
INSTANTIATE_TEST_SUITE_P(
    Language, TranslateText,
    testing::Values(
        TranslationCase{"BuiltIn", u"メッセージ", u"Message"},
        TranslationCase{"SystemTextBeforeSoftLabel", u"決定", u"OK"},
        TranslationCase{"SoftLabel", u"戻る", u"Back"},
        TranslationCase{"ToNothing", u"設定します", u""},
        TranslationCase{"Unknown", u"豚骨", u"豚骨"},
        TranslationCase{"GameBeforeBuiltIn", u"了解", u"Right away!"},
        TranslationCase{"LineFeed", u"サポート専用\nお問合せｺｰﾄﾞを入力して下さい",
                        u"Please enter your\ninquiry support code."},
        TranslationCase{"ColorInDecimals", u"<co=60,100,200>売り切れ</co>",
                        u"<co=60,100,200>売り切れ</co>"},
        TranslationCase{"ColorInCapitals",
                        u"おっと…<br>本部との<co=3C64C8>通信に失敗</co>してしまいました。",
                        u"Oh, dear... We <co=60,100,200>can't seem to contact</co> corporate HQ."},
        TranslationCase{"OpenTagClosed", u"<co=255,0,0>激辛</co>", u"<co=FF0000>Hot!</co>"},
        TranslationCase{"TagsAroundAtTheEnd", u"了解</co></si>", u"Right away!</co></si>"},
        TranslationCase{"OwnPosition", u"<po=b>ラーメン〜特盛", u"<po=b>Ramen, extra large"},
        TranslationCase{"YenSign", u"\\500", u"¥500"},
        TranslationCase{"NotToBeTranslated", u"\bはい", u"はい"},
        TranslationCase{"TabsWhole", u"店名\t<0>", u"Shop\t<0>"},
        TranslationCase{"TabsOneByOne", u"はい\t 豚骨\tいいえ", u"Yes\t豚骨\tNo"}),
    [](const auto& test) { return test.param.name; });

TEST(Language, FillsPlaceholdersOnce) {
  Config::LANGUAGE = Language::ENGLISH;
  EXPECT_EQ(Language::LT(u"チケットが最大の<0>枚を超えてしまいます。", 5),
            u"You can't exceed 5 tickets.");
  // A player may have called the shop "<1>".
  EXPECT_EQ(Language::LT(u"<0> / <1> / <2>", u"<1>\tはい"), u"<1> / Yes / <2>");
}

TEST(Language, ShowsJapaneseAsItIsWritten) {
  Config::LANGUAGE = Language::JAPANESE;
  // Removes the English texts that the fixture above has left in the table.
  Language::SetTranslateTable({}, {});
  EXPECT_EQ(Language::TranslateText(u"メッセージ"), u"メッセージ");
  EXPECT_EQ(Language::GetLanguageCode(), u"ja-JP");
  EXPECT_TRUE(Language::IsJapaneseStyleTextLayout());
  EXPECT_FALSE(Language::IsUSA());
  // An exception as argument is shown as its class name and its message.
  EXPECT_EQ(Language::LT(u"失敗：<0>", IOException(u"gone")), u"失敗：IOException: gone");
}

// Placeholders and tags of a translation must be those of its source: a missing <0> hides a number
// from the player.
TEST(Language, BuiltInTextsKeepTheirPlaceholders) {
  std::set<StringView> sources;
  for (const auto& [source, english] : GetBuiltinTexts()) {
    // A source listed twice would have two answers, of which a lookup could give only one.
    EXPECT_TRUE(sources.insert(source).second) << "twice: " << ToUtf8(source);
    for (const StringView placeholder : {u"<0>", u"<1>", u"<2>"}) {
      EXPECT_EQ(source.find(placeholder) == StringView::npos,
                english.find(placeholder) == StringView::npos)
          << ToUtf8(source);
    }
    // Besides ASCII only three currency signs are allowed, so Japanese left in a translation fails
    // here.
    for (const char16_t c : english) {
      EXPECT_TRUE(c < 0x80 || c == u'¥' || c == u'￥' || c == u'＄') << ToUtf8(english);
    }
  }
  // Adding or removing a built-in text or label means changing these counts.
  EXPECT_EQ(sources.size(), 290u);
  EXPECT_EQ(GetBuiltinLabels().size(), 94u);
}

}  // namespace
}  // namespace brothwick
