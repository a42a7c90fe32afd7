/*
 * Builds small archives with the pack tool and reads them back through JarInflater. The first test
 * fixes the bytes themselves, so the writer and the reader can't drift together unnoticed. The
 * others cover the lookup of names and the refusal of compressed entries.
 */
#include <gtest/gtest.h>

#include "framework/io/JarInflater.h"
#include "framework/text/Language.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"
#include "tools/pack/Archive.h"

namespace brothwick {
namespace {

const ByteArray kHi = {'h', 'i'};

class JarInflaterTest : public testing::Test {
  TestHost host_;  // knows the player's language
};

TEST_F(JarInflaterTest, KeepsTheFormOfTheFile) {
  const ByteArray file = {0, 0, 0, 0, 0,   0,   0,   6,   0,   0, 0, 1,  //
                          0, 0, 0, 5, 'a', '.', 't', 'x', 't',           // the name
                          0, 0, 0, 0, 0,   0,   0,   2,   0,             // offset, size, flags
                          0, 0, 0, 2, 'h', 'i'};
  EXPECT_EQ(pack::MakeArchive({{u"a.txt", kHi}}), file);
  EXPECT_EQ(JarInflater(file).GetData(u"a.txt"), kHi);
  // Twelve zero bytes are a header whose last four give a count of no files.
  EXPECT_EQ(JarInflater(ByteArray(12)).GetFiles(), Vector<String>());
}

TEST_F(JarInflaterTest, FindsNamesInAnyCaseAndInTheLanguageOfThePlayer) {
  const String variant = String(Language::GetFolder()) + u"/Sign.PNG";
  const JarInflater archive(pack::MakeArchive(
      {{u"Sign.PNG", {1}}, {variant, {2}}, {u"lines.txt", {'a', '\r', '\n', 'b', '\n'}}}));
  // Both entries match; the one in the language folder wins.
  EXPECT_EQ(archive.GetData(u"sign.png"), ByteArray{2});
  EXPECT_EQ(archive.GetLines(u"LINES.TXT"), (Vector<String>{u"a\r", u"b", u""}));
  EXPECT_FALSE(archive.Exist(u"sign"));
  EXPECT_FALSE(archive.GetData(u"../sign.png"));
}

TEST_F(JarInflaterTest, RefusesCompressedEntries) {
  ByteArray compressed = pack::MakeArchive({{u"a", kHi}});
  // The flags of the only entry: 12 bytes of header, 4 + 1 for the name, 4 for the offset and 4
  // for the size come before it.
  compressed[25] = 1;
  EXPECT_THROW(JarInflater{compressed}, IllegalFileException);
}

}  // namespace
}  // namespace brothwick
