/*
 * Follows texts through the whole translation path: ListTexts draws up the lists, LanguageTemplate
 * makes a pack to fill in, and LanguagePack puts the result back into the game's file. A second
 * test checks that the numbers of the lists hold when the file grows.
 */
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "framework/text/LanguagePack.h"
#include "framework/text/LanguageTemplate.h"
#include "runtime/config/Config.h"
#include "tests/AssetHost.h"
#include "tools/pack/TextList.h"

namespace brothwick::pack {
namespace {

// From the game's sources to a language pack and back into the game.
TEST(TextListTest, LetsPacksReachEveryText) {
  AssetHost host;
  Config::LANGUAGE = Language::ENGLISH;
  const std::string texts = "味噌<co=ff0000>味</co>\tMiso, red\n塩\tSalt\n";
  const TextLists lists = ListTexts({{u"English.lproj/text.txt", ByteArray(AsBytes(texts))}});
  host.assets.files = {{"language_pack_template_ja.txt", lists.japanese},
                       {"language_pack_template_en.txt", lists.english}};

  std::string pack = ToUtf8(
      LanguageTemplate::Make(Language::ENGLISH, 100, LanguageTemplate::TakenOver::Together).text);
  const auto translate = [&pack](const std::string& from, const std::string& to) {
    // A text that isn't in the pack makes find return npos, and replace then throws, so a missing
    // text ends the test here.
    pack.replace(pack.find(from), from.size(), to);
  };
  translate("Miso, red", "Miso, rouge");
  translate("\"Confirm\"", "\"Confirmer\"");
  translate("Delete<br><0>?", "Effacer<br><0>?");

  const auto loaded = LanguagePack::Load(ByteArray(AsBytes(pack)));
  const ByteArray converted = loaded->Convert(u"text.txt", ByteArray(AsBytes(texts)));
  // Only the translated cell changes. The Japanese keeps its markup, and Salt, left as it was in
  // the pack, stays.
  EXPECT_EQ(FromUtf8(converted.Span()), u"味噌<co=ff0000>味</co>\tMiso, rouge\n塩\tSalt\n");
  // The same Japanese word is looked up in two lists: translating the label leaves the system text
  // alone.
  EXPECT_EQ(*loaded->GetSoftLabels().Find(u"決定"), u"Confirmer");
  EXPECT_EQ(*loaded->GetSystemTexts().Find(u"決定"), u"OK");
  EXPECT_EQ(*loaded->GetSystemTexts().Find(u"<0>さん\nを削除しますか?"), u"Effacer<br><0>?");
}

TEST(TextListTest, NumbersStayWhenTextsAreAdded) {
  const auto list = [](const char* texts) {
    return ListTexts({{u"English.lproj/text.txt", ByteArray(AsBytes(texts))}}).english;
  };
  const std::string before = list("塩\tSalt\n"), after = list("味噌\tMiso\n塩\tSalt\n");
  const std::string number = before.substr(0, before.find(','));
  // Salt has moved to 1-1 behind the new first line, yet its number is the old one. The line break
  // in front makes the whole number match, not just its last digits.
  EXPECT_NE(after.find("\n" + number + ",text,1-1,Salt"), std::string::npos);
}

}  // namespace
}  // namespace brothwick::pack
