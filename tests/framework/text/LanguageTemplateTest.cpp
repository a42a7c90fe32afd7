/*
 * Checks the table that a translator starts from. LanguageTemplate::Make reads the template asset
 * of a language and any pack for it in language.dat, and returns a file name, the rows to
 * translate and, when asked to keep them apart, the rows an installed pack already answers. What
 * it writes must be readable by LanguagePack::Load.
 */
#include <gtest/gtest.h>

#include "framework/text/LanguagePack.h"
#include "framework/text/LanguageTemplate.h"
#include "runtime/config/Config.h"
#include "tests/AssetHost.h"
#include "tools/pack/Archive.h"

namespace brothwick {
namespace {

ByteArray ToBytes(std::string_view text) { return ByteArray(AsBytes(text)); }

class LanguageTemplateTest : public testing::Test {
 protected:
  LanguageTemplateTest() {
    Config::LANGUAGE = Language::JAPANESE;
    Config::PID = 25;
    // The blank is dropped in the file name, which becomes MyGame_ja.csv.
    Config::OUTPUT_CSV_NAME = u"My Game";
    const std::string texts =
        "3,text,0-1,Lv1\n4,text,1-1,<po=c>\"麺\"</po>\n7,text,2-1,Lv2\n8,text,3-1,Lv\n"
        "9,text,4-1,一\n,,,二\n10,text,5-1,麺1\n12,text,6-1,Lv1\n";
    host_.assets.files = {{"language_pack_template_ja.txt", texts},
                          {"language_pack_template_en.txt", texts}};
  }

  AssetHost host_;
};

// The version row shows the 107 handed to Make as 1.07.
constexpr char kHead[] =
    "\"@title\",\"日本語\"\n\"@language\",\"ja-JP\"\n\"@scale\",\"auto\"\n"
    "\"@appli\",\"25 - Do not change\"\n\"@version\",\"1.07 - Do not change\"\n"
    "\"@author\",\"Your Name\"\n";

TEST_F(LanguageTemplateTest, ListsEveryTextOnce) {
  const auto made =
      LanguageTemplate::Make(Language::JAPANESE, 107, LanguageTemplate::TakenOver::Apart);
  EXPECT_EQ(made.fileName, u"MyGame_ja.csv");
  // A text that differs from an earlier one only in its closing number becomes a formula: Lv2 is
  // Lv1 without its last letter, plus 2. That also covers Lv, which adds nothing, and the second
  // Lv1. 麺1 has no such forerunner and is written out. Position tags are left out, and quotes
  // inside a field are doubled.
  EXPECT_EQ(ToUtf8(made.text), std::string(kHead) +
                                   "\"#00003\",\"Lv1\"\n"
                                   "\"#00004\",\"\"\"麺\"\"\"\n"
                                   "\"#00007\",\"=MID(#00003,1,-1)&'2'\"\n"
                                   "\"#00008\",\"=MID(#00003,1,-1)&''\"\n"
                                   "\"#00009\",\"一\"\n,\"二\"\n"
                                   "\"#00010\",\"麺1\"\n"
                                   "\"#00012\",\"=MID(#00003,1,-1)&'1'\"");
  EXPECT_EQ(made.copy, u"");
}

// What a translator leaves as it is must bring back the game's own texts.
TEST_F(LanguageTemplateTest, LoadsAsAPack) {
  const auto made =
      LanguageTemplate::Make(Language::ENGLISH, 100, LanguageTemplate::TakenOver::Together);
  const auto pack = LanguagePack::Load(ToBytes(ToUtf8(made.text)));
  // Covers the formulas and the tags left out of the rows, as both have to be restored on loading.
  for (const auto& [number, record] : pack->GetRecords()) {
    EXPECT_EQ(record.to, record.from) << number;
  }
}

TEST_F(LanguageTemplateTest, TakesOverWhatAnInstalledPackSays) {
  // The numbers are those of the old template beside it. Its text 1 is Lv1, which is number 3
  // today, so translations are matched by file and text and not by number.
  const std::string pack = "@title,日本語\n@language,ja\n@author,Mio\n#1,レベル1\n#2,メン";
  const ByteArray archive = pack::MakeArchive(
      {{u"old/game_ja.csv", ToBytes(pack)},
       {u"old/language_pack_template_ja.txt", ToBytes("1,text,0-0,Lv1\n2,other,0-0,麺1\n")}});
  host_.assets.files["language.dat"] = {archive.begin(), archive.end()};
  const auto made =
      LanguageTemplate::Make(Language::JAPANESE, 100, LanguageTemplate::TakenOver::Apart);
  // Text 7 comes along although the pack lacks it, since its formula rests on text 3.
  EXPECT_NE(made.copy.find(u"\"#00003\",\"レベル1\"\n\"#00007\",\"=MID"), String::npos);
  EXPECT_EQ(made.copy.find(u"#00010"), String::npos)
      << "another file's text may mean another thing";
  // Rows that were taken over stand in the copy only, not among those still to translate.
  EXPECT_EQ(made.text.find(u"#00003\""), String::npos);
  EXPECT_NE(made.text.find(u"\"@author\",\"Mio\""), String::npos);
}

}  // namespace
}  // namespace brothwick
