/*
 * Checks the byte layout of strings, booleans and blocks by writing to memory and reading back.
 * Strings and blocks start with a length in four bytes, highest first, which the reader must hold
 * against what the stream really contains.
 */
#include <gtest/gtest.h>

#include "framework/io/StreamUtil.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

TEST(StreamUtil, TellsAbsentTextsFromEmptyOnes) {
  ByteArrayOutputStream out;
  StreamUtil::WriteString(out, std::nullopt);
  StreamUtil::WriteString(out, u"");
  StreamUtil::WriteString(out, u"あ");
  // Length -1 marks the absent text and 0 the empty one; the last has length 3 because UTF-8 needs
  // three bytes for its single character.
  EXPECT_EQ(out.ToByteArray(),
            (ByteArray{0xFF, 0xFF, 0xFF, 0xFF, 0, 0, 0, 0, 0, 0, 0, 3, 0xE3, 0x81, 0x82}));

  ByteArrayInputStream in(out.ToByteArray());
  EXPECT_EQ(StreamUtil::ReadOptionalString(in), std::nullopt);
  EXPECT_EQ(StreamUtil::ReadOptionalString(in), u"");
  EXPECT_EQ(StreamUtil::ReadString(in), u"あ");
}

TEST(StreamUtil, OnlyOneIsTrue) {
  ByteArrayInputStream in(ByteArray{0, 1, 2});
  EXPECT_FALSE(StreamUtil::ReadBoolean(in));
  EXPECT_TRUE(StreamUtil::ReadBoolean(in));
  EXPECT_FALSE(StreamUtil::ReadBoolean(in));
}

// A length that is too long or negative must end in an exception, not in a huge allocation or a
// short block.
TEST(StreamUtil, LengthsAreNotTrusted) {
  const ByteArray cases[] = {
      {0, 0, 0, 5, 1, 2},              // two of five bytes
      {0x7F, 0xFF, 0xFF, 0xFF, 1, 2},  // two of two thousand million
      {0xFF, 0xFF, 0xFF, 0xFE, 1, 2},  // -2
  };
  for (const ByteArray& bytes : cases) {
    ByteArrayInputStream in(bytes.Span());
    EXPECT_THROW(StreamUtil::ReadBlock(in), IOException);
  }
}

TEST(StreamUtil, SaysHowMuchWasMissing) {
  ByteArrayInputStream in(ByteArray{0, 0, 0, 5, 1, 2});
  try {
    StreamUtil::ReadBlock(in);
    // Reached only if ReadBlock returns, which would otherwise pass unnoticed.
    FAIL();
  } catch (const EOFException& error) {
    EXPECT_EQ(error.Message(), u"request[5] read[2]");
  }
}

}  // namespace
}  // namespace brothwick
