/*
 * Checks that texts encrypted with AES come back unchanged and that damaged input is refused with
 * an exception.
 */
#include <gtest/gtest.h>
#include <numeric>

#include "kit/publisher/CryptHelper.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

TEST(CryptHelperTest, HidesTextsAndReadsThemBack) {
  const std::string key = "0123456789abcdef";
  std::array<uint8_t, 16> vector;
  // A fixed vector makes the encrypted text repeatable, so it can be compared literally.
  std::iota(vector.begin(), vector.end(), uint8_t{0});
  const CryptHelper crypt(AsBytes(key).first<16>(), vector);
  EXPECT_EQ(crypt.AESEncrypt(u"ramen"), u"P6zFIPtwwnHMCuK91MgrGw==");
  // Even an empty text is padded to a block of 16 bytes, which makes 24 characters of Base64.
  EXPECT_EQ(crypt.AESEncrypt(u"").size(), 24u);
  for (const StringView text : {u"", u"拉麺 for sixteen and more"}) {
    EXPECT_EQ(crypt.AESDecrypt(crypt.AESEncrypt(text)), text);
  }
  // AAAA is valid Base64 but just 3 bytes, no whole block. The last text differs from the one
  // above in one letter.
  for (const StringView text : {u"", u"ramen", u"AAAA", u"P6zFIPtwwnHMCuK91MgrGv=="}) {
    EXPECT_THROW(crypt.AESDecrypt(text), FormatException) << ToUtf8(text);
  }
}

}  // namespace
}  // namespace brothwick
