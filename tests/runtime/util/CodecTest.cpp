/*
 * Checks Base64 in both directions against fixed pairs, along with the malformed input it refuses,
 * and MD5 against two known digests.
 */
#include <gtest/gtest.h>

#include "runtime/util/Base64.h"
#include "runtime/util/MD5.h"

namespace brothwick {
namespace {

std::span<const uint8_t> Bytes(std::string_view text) { return AsBytes(text); }

TEST(Base64, EncodesEveryLength) {
  const struct {
    std::string_view bytes;
    StringView text;
  } cases[] = {{"", u""},        {"f", u"Zg=="},          {"fo", u"Zm8="},
               {"foo", u"Zm9v"}, {"foobar", u"Zm9vYmFy"}, {"\xFB\xFF", u"+/8="}};
  for (const auto& [bytes, text] : cases) {
    EXPECT_EQ(Base64::Encode(Bytes(bytes)), text);
    EXPECT_EQ(Base64::Decode(text), ByteArray(Bytes(bytes)));
  }
  // Blanks and line ends are passed over, inside the text as well as around it, so this decodes as
  // Zm9v does.
  EXPECT_EQ(Base64::Decode(u" Zm\r\n9v "), ByteArray(Bytes("foo")));
}

TEST(Base64, RefusesAnythingElse) {
  // Refused are an incomplete group of four, a foreign sign, too much padding, and anything after
  // the padding.
  for (const StringView text :
       {u"Zm9", u"Zm9*", u"Z===", u"====", u"Zg=v", u"Zg==Zg==", u"Zm9v="}) {
    EXPECT_EQ(Base64::Decode(text), std::nullopt) << ToUtf8(text);
  }
}

TEST(MD5, WritesLowerCaseDigits) {
  EXPECT_EQ(MD5::GetValue({}), u"d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(MD5::GetValue(Bytes("abc")), u"900150983cd24fb0d6963f7d28e17f72");
}

}  // namespace
}  // namespace brothwick
