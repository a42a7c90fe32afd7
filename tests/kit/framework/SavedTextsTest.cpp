/*
 * Checks the table that translates stored texts, through the file it is read from and written to.
 * Each line holds a text, a tab and its translation, with line breaks and tabs spelled as \n and
 * \t. WriteTable has to run before SavedTexts is created, and new texts are appended to the same
 * file.
 */
#include <gtest/gtest.h>

#include "framework/io/Storage.h"
#include "kit/framework/SavedTexts.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

constexpr StringView kFile = u"translate_table.txt";

void WriteTable(const std::string& lines) {
  Storage::Write(MEDIA_DATAFOLDER, kFile, ByteArray(AsBytes(lines)));
}

TEST(SavedTexts, TranslatesWhatTheTableHas) {
  const TestHost host;
  EXPECT_EQ(SavedTexts().ReadTranslate(u"塩"), u"塩") << "there is no table yet";

  WriteTable("塩\\nラーメン\tSalt\\n\\tramen\n塩\tSalt\n7\tseven\nGPA.7\torder\nno tab\n塩\tSalty");
  SavedTexts texts;
  const std::pair<StringView, StringView> cases[] = {
      {u"塩\r\nラーメン", u"Salt\n\tramen"},
      {u"塩\b", u"Salty"},  // the last line counts
      {u"7", u"7"},
      {u"GPA.7", u"GPA.7"},
      {u"no tab", u"no tab"},
      {u"", u""},
  };
  for (const auto& [stored, shown] : cases) EXPECT_EQ(texts.ReadTranslate(stored), shown);
  texts.TranslateEnable = false;
  EXPECT_EQ(texts.ReadTranslate(u"塩"), u"塩");
}

TEST(SavedTexts, CollectsWhatIsNew) {
  const TestHost host;
  WriteTable("塩\tSalt");
  SavedTexts texts;
  // The first is known, the second is itself a translation, and the last two are a number and an
  // address. That leaves the one new text, which is added once.
  for (const StringView text : {u"塩", u"Salt", u"味噌\n", u"味噌\n", u"12", u"https://a"}) {
    texts.WriteTranslate(text);
  }
  // A text this long is not collected either.
  texts.WriteTranslate(String(128, u'a'));
  EXPECT_EQ(FromUtf8(Storage::Read(MEDIA_DATAFOLDER, kFile)->Span()),
            u"塩\tSalt\n味噌\\n\t味噌\\n");
  // Until someone translates it, a new text stands for itself, and its escaped line break is
  // turned back on reading.
  EXPECT_EQ(SavedTexts().ReadTranslate(u"味噌\n"), u"味噌\n");
}

TEST(SavedTexts, ReadsWhatATranslatorsProgramWrote) {
  const TestHost host;
  // These first bytes aren't UTF-8, yet they have to be read as 塩.
  WriteTable("\x89\x96\tSalt\r\n7\tseven\r\n");
  SavedTexts texts;
  EXPECT_EQ(texts.ReadTranslate(u"塩"), u"Salt");
  texts.WriteTranslate(u"味噌");
  // Writing puts the whole table into UTF-8 with plain line breaks, and keeps the line for 7
  // although it isn't used for translating.
  EXPECT_EQ(FromUtf8(Storage::Read(MEDIA_DATAFOLDER, kFile)->Span()),
            u"塩\tSalt\n7\tseven\n味噌\t味噌");
}

}  // namespace
}  // namespace brothwick
