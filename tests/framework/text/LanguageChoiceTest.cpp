/*
 * Follows the choice of a language from the device, the player's settings and the packs in an
 * archive. The fixture builds its archives in memory and serves them as assets. Language::Init
 * plays the start of the game and SetLanguagePack the player's choice, so calling one after the
 * other shows what is remembered. A last test covers how LanguageConfig reads its rules.
 */
#include <filesystem>
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "framework/text/LanguageConfig.h"
#include "host/Settings.h"
#include "runtime/config/Config.h"
#include "tests/AssetHost.h"
#include "tools/pack/Archive.h"

namespace brothwick {
namespace {

ByteArray ToBytes(std::string_view text) { return ByteArray(AsBytes(text)); }

std::string ToText(const ByteArray& bytes) { return {bytes.begin(), bytes.end()}; }

// A game that ships with French in two files, on a device that speaks Japanese.
class LanguageChoice : public testing::Test {
 protected:
  LanguageChoice() {
    // The language is static; -1 clears what an earlier test has left, so that Init has to find
    // one.
    Config::LANGUAGE = -1;
    const std::string head = "@title,Français\n@language,fr-FR\n@appli,25\n";
    // Both French files translate #1, which shows whose text wins. The one in the folder "old"
    // must not become a choice. The table in xls.dat mixes line ends and has an empty line, which
    // the reader has to bear.
    host_.assets.files = {
        {"language.dat", ToText(pack::MakeArchive({{u"config.inf", {}},
                                                   {u"fr(cpy).csv", ToBytes(head + "#1,Soupe")},
                                                   {u"fr.csv", ToBytes(head + "#1,Nouilles")},
                                                   {u"old/fr.csv", ToBytes(head)}}))},
        {"language_pack_template_en.txt", "1,menu,0-0,Ramen"},
        {"xls.dat", ToText(pack::MakeArchive(
                        {{u"english.lproj/text.txt", ToBytes("丼\tBowl\r\n\n器\tDish\n")}}))}};
  }

  AssetHost host_;
};

TEST_F(LanguageChoice, FollowsTheDeviceAndThenThePlayer) {
  Language::Init();
  EXPECT_EQ(Language::GetLanguagePackFile(), Language::kJapanese);
  EXPECT_EQ(Language::TranslateText(u"丼"), u"丼");

  ASSERT_TRUE(Language::SetLanguagePack(Language::kEnglish, Language::Save::Yes));
  EXPECT_EQ(Language::Get(), Language::ENGLISH);
  EXPECT_EQ(Language::TranslateText(u"丼"), u"Bowl");
  Language::Init();  // the next start
  EXPECT_EQ(Language::GetLanguagePackFile(), Language::kEnglish);

  // Nothing can be stored where a folder is in the way; the player is heard all the same.
  std::filesystem::create_directory(host_.GetOptions().dataFolder + "/.settings.tmp");
  ASSERT_TRUE(Language::SetLanguagePack(Language::kJapanese, Language::Save::Yes));
  EXPECT_EQ(Language::Get(), Language::JAPANESE);

  // On a device that speaks another language now, it is asked again.
  host_.GetSettings().SetText("_language_pack_locale", "fr-FR");
  Language::Init();
  // The player's choice belongs to the locale stored with it. As that differs from the device's
  // now, the choice no longer counts and the device's own language is taken.
  EXPECT_EQ(Language::GetLanguagePackFile(), Language::kJapanese);
}

TEST_F(LanguageChoice, LoadsAPackFromTheArchive) {
  Language::Init();
  const auto& choices = Language::GetSystemLanguagePackFiles();
  // Japanese, English and French: the two French files make one choice, and the old one makes
  // none.
  ASSERT_EQ(choices.Size(), 3);
  EXPECT_EQ(choices[0].file, Language::kJapanese) << "the device's own comes first";
  EXPECT_EQ(choices[2].file, u"fr.csv,fr(cpy).csv");
  ASSERT_TRUE(Language::SetLanguagePack(choices[2].file, Language::Save::Yes));
  EXPECT_EQ(Language::GetLanguageCode(), u"fr-FR");
  // The template has Ramen as text 1 at 0-0 of menu. The answer is from fr.csv and not Soupe from
  // fr(cpy).csv.
  EXPECT_EQ(ToText(Language::ConvertLanguagePack(u"menu.txt", ToBytes("Ramen"))), "Nouilles");
}

TEST_F(LanguageChoice, KeepsTheLanguageWhenAPackIsBroken) {
  Language::Init();
  // A pack that can't be loaded changes neither the language in use nor the stored name.
  EXPECT_FALSE(Language::SetLanguagePack(u"gone.csv", Language::Save::Yes));
  EXPECT_EQ(Language::Get(), Language::JAPANESE);
  EXPECT_EQ(host_.GetSettings().GetText("_language_pack"), "*Japanese");

  // A pack of the player's own that is gone makes no fuss at the start.
  host_.GetSettings().SetText("_language_pack", "https://example.org/fr.csv");
  Language::Init();
  EXPECT_EQ(Language::Get(), Language::JAPANESE);
  EXPECT_FALSE(host_.HasQuit()) << "a dialog without an answer ends the run";

  // Without the archive the stored name leads nowhere, and Init falls back to the device's
  // language.
  host_.assets.files.erase("language.dat");
  host_.GetSettings().SetText("_language_pack", "fr.csv");
  Language::Init();
  EXPECT_EQ(Language::Get(), Language::JAPANESE);
}

TEST(LanguageConfig, ReadsWhatThisBuildMayDo) {
  const TestHost host;
  Config::LANGUAGE = -1;
  LanguageConfig config;
  config.SetEnabled(true);
  EXPECT_EQ(config.GetLanguageSettings(u"ko-KR").flags, 3) << "without a file everything is free";

  // Names of sections and codes are matched without regard to capitals, and blanks and carriage
  // returns around values are dropped. The line "nonsense" raises no error in the section marked
  // ja.
  config.Load(
      ToBytes("[config]\nversion=1\n; a remark\n"
              "[Global Settings: ja]\nnonsense\n[Global Settings]\nflag=create\n"
              "[language settings mu]\ncode=ja\npriority=2\ncode=en\npriority = 2\r\n"
              "code=!zh-tw\nflag=switch\ncode=ko\n"));
  // Equal priorities keep the order of the file: ja, listed first, gets 204 and en 203. A code
  // without a priority gets 0. A code without a region also serves its regions, as ja does for
  // ja-JP.
  EXPECT_EQ(config.GetLanguageSettings(u"ja-JP").priority, 204);
  EXPECT_EQ(config.GetLanguageSettings(u"en-GB").priority, 203);
  EXPECT_EQ(config.GetLanguageSettings(u"ko").priority, 0);
  EXPECT_EQ(config.GetLanguageSettings(u"zh-TW").flags, 5);
  // It has no flag of its own, so the one from the global settings applies.
  EXPECT_EQ(config.GetLanguageSettings(u"en").flags, LanguageConfig::Create);

  // A priority before any code, a key without a value and an unknown flag each make Load throw.
  for (const char* const wrong : {"[language settings]\npriority=1", "[language settings]\ncode",
                                  "[global settings]\nflag=switch|everything"}) {
    EXPECT_THROW(config.Load(ToBytes(wrong)), FormatException) << wrong;
  }
}

}  // namespace
}  // namespace brothwick
