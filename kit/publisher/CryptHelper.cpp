/*
 * Enciphers texts as UTF-8 through AES-128 in CBC mode and wraps the result in Base64; deciphering
 * goes the other way. Both directions share Process. The helper keeps views of the key and vector,
 * so their bytes must outlive it.
 */
#include "kit/publisher/CryptHelper.h"

#include <memory>
#include <openssl/evp.h>
#include <vector>

#include "runtime/util/Base64.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

// The values 0 and 1 are what EVP_CipherInit_ex expects for deciphering and enciphering, so the
// order matters.
enum Direction { kDecipher, kEncipher };

std::vector<uint8_t> Process(std::span<const uint8_t> bytes, Direction direction,
                             std::span<const uint8_t> key, std::span<const uint8_t> vector) {
  const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                               EVP_CIPHER_CTX_free);
  // Padding adds up to one block of 16 bytes, which is also the key's size: 20 bytes become 32,
  // and 16 become 32 as well.
  std::vector<uint8_t> result(bytes.size() + key.size());
  int length = 0, rest = 0;
  if (!cipher ||
      !EVP_CipherInit_ex(cipher.get(), EVP_aes_128_cbc(), nullptr, key.data(), vector.data(),
                         direction) ||
      !EVP_CipherUpdate(cipher.get(), result.data(), &length, bytes.data(),
                        static_cast<int>(bytes.size())) ||
      !EVP_CipherFinal_ex(cipher.get(), result.data() + length, &rest)) {
    throw FormatException(u"A text in cipher can't be read");
  }
  // Only now is the real length known: deciphering those 32 bytes gives 20 again.
  result.resize(static_cast<size_t>(length + rest));
  return result;
}

}  // namespace

String CryptHelper::AESEncrypt(StringView plainText) const {
  return Base64::Encode(Process(AsBytes(ToUtf8(plainText)), kEncipher, key_, vector_));
}

String CryptHelper::AESDecrypt(StringView showText) const {
  const std::optional<ByteArray> bytes = Base64::Decode(showText);
  if (!bytes) throw FormatException(u"A text in cipher can't be read");
  String text = FromUtf8(Process(bytes->Span(), kDecipher, key_, vector_));
  // Drops zero characters anywhere in the text, not just at its end.
  std::erase(text, u'\0');
  return text;
}

}  // namespace brothwick
