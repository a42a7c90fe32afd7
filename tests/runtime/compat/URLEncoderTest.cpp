/*
 * Checks that only - _ . * stay as they are, so letters and digits are escaped too, and that
 * decoding reverses this.
 */
#include <gtest/gtest.h>

#include "runtime/compat/URLEncoder.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

TEST(URLEncoder, KeepsOnlyFourCharacters) {
  EXPECT_EQ(URLEncoder::Encode(u"A-Z_0.9* あ+"), u"%41-%5A_%30.%39*+%E3%81%82%2B");
}

TEST(URLDecoder, GivesBackWhatWasEncoded) {
  for (const StringView text : {u"", u"a b+c%", u"らーめん🍜", u"100 % = \"x\"&y\n"}) {
    EXPECT_EQ(URLDecoder::Decode(URLEncoder::Encode(text)), text);
  }
  EXPECT_EQ(URLDecoder::Decode(u"%e3%81%82+x"), u"あ x");
}

TEST(URLDecoder, RefusesBrokenSequences) {
  // The first two end within an escape; the last has a digit that is not hexadecimal.
  EXPECT_THROW(URLDecoder::Decode(u"a%"), ArgumentOutOfRangeException);
  EXPECT_THROW(URLDecoder::Decode(u"a%4"), ArgumentOutOfRangeException);
  EXPECT_THROW(URLDecoder::Decode(u"%G1"), FormatException);
}

}  // namespace
}  // namespace brothwick
