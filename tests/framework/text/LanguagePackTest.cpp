/*
 * Loads language packs from text and checks the records, formulas and data files that come out.
 * The fixture serves a template that gives each text a number and its places; a pack holds
 * translations under the same numbers. LanguagePack::Load brings the two together, and Convert
 * then replaces the fields of a data file at those places. Load needs the template asset and the
 * game's number to be set first.
 */
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "framework/text/LanguageFontScale.h"
#include "framework/text/LanguagePack.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/StringUtil.h"
#include "tests/AssetHost.h"

namespace brothwick {
namespace {

ByteArray ToBytes(std::string_view text) { return ByteArray(AsBytes(text)); }

std::string ToText(const ByteArray& bytes) { return {bytes.begin(), bytes.end()}; }

class LanguagePackTest : public testing::Test {
 protected:
  LanguagePackTest() {
    Config::LANGUAGE = Language::ENGLISH;
    // Must be the number in the @appli row of Pack, as Load refuses a pack made for another one.
    Config::PID = 25;
    // A row has a number, a file, places and a text. Places are line and field counted from 0, so
    // 0-1 is the second field of the first line, and & joins several. A row without a number goes
    // on with the text before it.
    host_.assets.files = {{"language_pack_template_en.txt",
                           "1,menu,0-1,Ramen\n"
                           "2,menu,1-1&2-0,<po=c>Big bowl\n"
                           "3,menu,3-0,Level 1\n"
                           "4,menu,3-1,Level 2\n"
                           "5,menu,4-0,Two\n,,,lines\n"
                           "6,lib.language,5-0&6-0,Message\n"}};
  }

  static std::string Pack(std::string rows) {
    return "\"@title\",\"Français\"\n\"@language\",\"fr-ca\"\n\"@appli\",\"25 - Do not change\"\n" +
           rows;
  }

  AssetHost host_;
};

TEST_F(LanguagePackTest, RewritesDataFiles) {
  // The formula for 4 takes "Niveau 1" without its last letter and adds 2. Text 5 gets three lines
  // for the template's two.
  const auto pack =
      LanguagePack::Load(ToBytes(Pack("\"#00001\",\"Nouilles \"\"extra\"\"\"\n"
                                      "\"#00002\",\"Grand bol\"\n"
                                      "\"#00003\",\"Niveau 1\"\r\n"
                                      "\"#00004\",\"=MID(#00003,1,-1)&'2'\"\n"
                                      "\"#00005\",\"Trois\"\n,\"lignes\"\n,\"ici\"\n"
                                      "\"#00099\",\"?\"\n\n")));
  const std::string table = "a\tRamen\tb\nx\tBig bowl\nBig bowl\nLevel 1\tLevel 2\nTwo\tlines\tend";
  // Two and lines are two fields of the table, and the three lines of the translation take their
  // place. The tag <po=c> comes from the template, as neither the table nor the pack has it.
  EXPECT_EQ(ToText(pack->Convert(u"Data/Menu.txt", ToBytes(table))),
            "a\tNouilles \"extra\"\tb\nx\t<po=c>Grand bol\n<po=c>Grand bol\nNiveau 1\tNiveau 2\n"
            "Trois\tlignes\tici\tend");
  // Folder and capitals of a name don't matter, as the call above shows, but another extension or
  // name leaves the file untouched.
  EXPECT_EQ(ToText(pack->Convert(u"menu.inf", ToBytes(table))), table);
  EXPECT_EQ(ToText(pack->Convert(u"other.txt", ToBytes(table))), table);
  EXPECT_EQ(pack->GetCode(), u"fr-CA");
  // The region's folder stands before that of the language alone.
  EXPECT_EQ(pack->GetFolders(), (Vector<String>{u"fr-CA", u"fr"}));
}

TEST_F(LanguagePackTest, TranslatesBuiltInTexts) {
  const auto pack = LanguagePack::Load(ToBytes(Pack("#6,Avis")));
  // The result is filed under the Japanese source of the built-in text, although the template
  // knows it as Message.
  EXPECT_EQ(*pack->GetSystemTexts().Find(u"ﾒｯｾｰｼﾞ"), u"Avis");
  EXPECT_FALSE(pack->GetSystemTexts().Find(u"いいえ"));
}

TEST_F(LanguagePackTest, TextsOfTheWholePackWinOverThePartialOne) {
  const ByteArray partial = ToBytes(Pack("#1,Soupe\n#3,Niveau 1"));
  // Text 1 is in both packs and text 3 only in the partial one, which fills the gap.
  const auto pack = LanguagePack::Load(ToBytes(Pack("#1,Nouilles")), &partial);
  EXPECT_EQ(pack->GetRecords().at(1).to, Vector<String>{u"Nouilles"});
  EXPECT_EQ(pack->GetRecords().at(3).to, Vector<String>{u"Niveau 1"});
}

TEST_F(LanguagePackTest, NoFormulaGrowsWithoutEnd) {
  std::string texts = "1,menu,0-0,Ramen", rows = "#1,Nouilles";
  for (int i = 2; i <= 40; i++) {
    const String number = JInteger::ToString(i), before = JInteger::ToString(i - 1);
    texts += ToUtf8(StringUtil::Replace(u"\n<0>,menu,<0>-0,Ramen", u"<0>", number));
    // Each row joins the one before it twice, as in "#2,=#1&#1". Row 3 holds 4 words and row 40
    // would hold 2 to the power of 39, so the length has to be cut while the formulas are worked
    // out.
    rows += "\n#" + ToUtf8(number + StringUtil::Replace(u",=#<0>&#<0>", u"<0>", before));
  }
  host_.assets.files["language_pack_template_en.txt"] = texts;
  const auto pack = LanguagePack::Load(ToBytes(Pack(rows)));
  EXPECT_EQ(pack->GetRecords().at(3).to[0], u"NouillesNouillesNouillesNouilles");
  EXPECT_EQ(pack->GetRecords().at(40).to[0].size(), LangPackRecord::kLongestLine);
}

TEST_F(LanguagePackTest, LettersStayReadable) {
  // Numbers are kept within 50 and 150. What isn't a plain number, the minus of -7 included,
  // counts as 100.
  const std::pair<const char*, int> cases[] = {
      {"85%", 85}, {"3000", 150}, {"1", 50}, {"-7", 100}, {"large", 100}};
  for (const auto& [scale, percent] : cases) {
    const auto pack = LanguagePack::Load(ToBytes(Pack("@scale," + std::string(scale))));
    EXPECT_EQ(GetFontScale(*pack), percent) << scale;
  }
}

TEST_F(LanguagePackTest, AFormulaNeedsATranslation) {
  // Text 3 has no translation in any of these, so whatever is built on it stays empty, even
  // through another formula or beside a translated text. The rows a formula names may also come
  // after it.
  for (const char* const rows : {"#4,=#3", "#4,=MID(#3,1,-1)&'2'", "#4,=#1&#3\n#1,Nouilles",
                                 "#4,=#5&'2'\n#5,=#3&'!'", "#4,=#5&#1\n#1,Nouilles\n#5,=#3"}) {
    const auto pack = LanguagePack::Load(ToBytes(Pack(rows)));
    EXPECT_TRUE(pack->GetRecords().at(4).to.IsEmpty()) << rows;
  }
}

TEST_F(LanguagePackTest, SaysWhyAPackIsRefused) {
  const std::pair<const char*, const char16_t*> cases[] = {
      {"@appli,7\n#1,Nouilles", u"別のアプリの言語パックです"},
      {"<!DOCTYPE html>\n<html>, noodles", u"このアドレスに\n言語パックはありません"}};
  for (const auto& [file, reason] : cases) {
    try {
      LanguagePack::Load(ToBytes(file));
      // Reached only when Load doesn't throw, which would otherwise pass unnoticed.
      ADD_FAILURE() << file;
    } catch (const MivraException& error) {
      EXPECT_EQ(error.DisplayMessage(), reason);
    }
  }
}

}  // namespace
}  // namespace brothwick
