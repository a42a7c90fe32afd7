/*
 * Runs small .po texts through MakeTranslations and checks the tab-separated pairs that come out,
 * or the place and wording of the error.
 */
#include <gtest/gtest.h>
#include <sstream>

#include "tools/draw/Line.h"
#include "tools/pack/Translations.h"

namespace brothwick::pack {
namespace {

std::string Make(const std::string& source) {
  std::istringstream text(source);
  const ByteArray table = MakeTranslations("en.po", text);
  return {table.begin(), table.end()};
}

TEST(TranslationsTest, KeepsWhatIsTranslated) {
  // The header with its empty msgid, the untranslated 水 and the fuzzy 油 are left out, and 湯 shows
  // that "fuzzy" ends with its entry. Strings over several lines are joined, even after a \r\n.
  // Line breaks stay written as \n and a tab becomes ¥t, because real ones separate the rows and
  // cells.
  EXPECT_EQ(Make("msgid \"\"\nmsgstr \"Language: en\\n\"\n"
                 "\n# for signs\nmsgid \"餃子\"\nmsgstr \"Dumplings\"\n"
                 "msgid \"これ以上\\n\"\n\"置けません\"\r\nmsgstr \"\"\n\"No "
                 "more\\n\"\n\"room\\t\\\"here\\\"\"\n"
                 "\nmsgid \"水\"\nmsgstr \"\"\n"
                 "\n#, fuzzy\nmsgid \"油\"\nmsgstr \"Water\"\n"
                 "\nmsgid \"湯\"\nmsgstr \"Hot water\"\n"),
            "餃子\tDumplings\n"
            "これ以上\\n置けません\tNo more\\nroom¥t\"here\"\n"
            "湯\tHot water\n");
}

TEST(TranslationsTest, SaysWhereAFileIsWrong) {
  const std::pair<const char*, const char*> cases[] = {
      {"msgid \"a\nmsgstr \"b\"", "en.po:1:9: a closing quote is expected"},
      {"msgid \"a\" b\"", "en.po:1:10: the end of the line is expected"},
      {"\n\"a\"", "en.po:2:1: msgid, msgstr or a text in quotes is expected"},
      {"msgid \"a\\x\"", "en.po:1:10: n, t, a quote or a backslash is expected"},
      {"msgid \"a\"\nmsgstr \"b\"\n\nmsgid \"a\"\nmsgstr \"c\"",
       "en.po:5:1: it is translated above"},
  };
  for (const auto& [source, message] : cases) {
    try {
      Make(source);
      ADD_FAILURE() << "accepted: " << source;
    } catch (const draw::SourceError& error) {
      EXPECT_STREQ(error.what(), message);
    }
  }
}

}  // namespace
}  // namespace brothwick::pack
