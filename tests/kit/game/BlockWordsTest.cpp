/*
 * Checks that ConvBlockWord puts one asterisk for each masked character in the Japanese edition
 * and leaves the text alone in the English one.
 */
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "kit/game/BlockWords.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

TEST(BlockWordsTest, MasksThemInAJapaneseEdition) {
  const struct {
    int edition;
    StringView text, masked;
  } cases[] = {
      {Language::JAPANESE, u"えっちな店", u"***な店"},        {Language::JAPANESE, u"ｴｯﾁ", u"***"},
      {Language::JAPANESE, u"SEX in Essex", u"*** in Essex"}, {Language::JAPANESE, u"", u""},
      {Language::ENGLISH, u"えっちな店", u"えっちな店"},
  };
  for (const auto& [edition, text, masked] : cases) {
    Config::LANGUAGE = edition;
    EXPECT_EQ(ConvBlockWord(text), masked) << ToUtf8(text);
  }
}

}  // namespace
}  // namespace brothwick
