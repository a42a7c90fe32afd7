#include <gtest/gtest.h>

#include "runtime/util/Base64.h"
#include "runtime/util/BitUtil.h"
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
  EXPECT_EQ(Base64::Decode(u" Zm\r\n9v "), ByteArray(Bytes("foo")));
}

TEST(Base64, RefusesAnythingElse) {
  for (const StringView text :
       {u"Zm9", u"Zm9*", u"Z===", u"====", u"Zg=v", u"Zg==Zg==", u"Zm9v="}) {
    EXPECT_EQ(Base64::Decode(text), std::nullopt) << ToUtf8(text);
  }
}

TEST(MD5, WritesLowerCaseDigits) {
  EXPECT_EQ(MD5::GetValue({}), u"d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(MD5::GetValue(Bytes("abc")), u"900150983cd24fb0d6963f7d28e17f72");
}

TEST(BitUtil, JoinsAndSplits) {
  EXPECT_EQ(BitUtil::Join(uint8_t{128}, uint8_t{1}), -32767);
  EXPECT_EQ(BitUtil::Join(int8_t{-1}, int8_t{-1}), -1);
  EXPECT_EQ(BitUtil::Join(int16_t{1}, int16_t{-1}), 131071);
  EXPECT_EQ(BitUtil::Join(1, -1), 8589934591);
  const auto [high, low] = BitUtil::Split(int64_t{-2});
  EXPECT_EQ(high, -1);
  EXPECT_EQ(low, -2);
  EXPECT_EQ(BitUtil::Split(int16_t{-2}).high, -1);
  EXPECT_EQ(BitUtil::Split(int16_t{-2}).low, -2);
  EXPECT_EQ(BitUtil::Split(-65536).high, -1);
  EXPECT_EQ(BitUtil::Split(-65536).low, 0);
}

TEST(BitUtil, SetsFlags) {
  EXPECT_TRUE(BitUtil::Check(6, 2));
  EXPECT_FALSE(BitUtil::Check(6, 9));
  EXPECT_EQ(BitUtil::On(int64_t{1} << 40, 1), (int64_t{1} << 40) + 1);
  EXPECT_EQ(BitUtil::Off(7, 2), 5);
  EXPECT_EQ(BitUtil::Bit(33), 2);
}

}  // namespace
}  // namespace brothwick
