#include "publisher/core/HashUtilities.h"

#include <charconv>
#include <openssl/evp.h>
#include <openssl/hmac.h>
#include <openssl/rand.h>

#include "runtime/util/Exception.h"

namespace brothwick::HashUtilities {
namespace {

void Check(bool isDone) {
  if (!isDone) throw NotSupportedException(u"The system can't do what a login needs");
}

}  // namespace

Bytes DrawRandom(size_t length) {
  Bytes bytes(length);
  Check(RAND_bytes(bytes.data(), static_cast<int>(length)) == 1);
  return bytes;
}

Bytes Sha256(std::initializer_list<std::span<const uint8_t>> parts) {
  Bytes all;
  for (const auto part : parts) all.insert(all.end(), part.begin(), part.end());
  Bytes digest(32);
  Check(EVP_Digest(all.data(), all.size(), digest.data(), nullptr, EVP_sha256(), nullptr));
  return digest;
}

Bytes HmacSha1(std::span<const uint8_t> key, std::span<const uint8_t> data) {
  Bytes digest(20);
  Check(HMAC(EVP_sha1(), key.data(), static_cast<int>(key.size()), data.data(), data.size(),
             digest.data(), nullptr));
  return digest;
}

std::string ToHex(std::span<const uint8_t> bytes) {
  std::string digits;
  for (const uint8_t byte : bytes) {
    digits += "0123456789abcdef"[byte >> 4];
    digits += "0123456789abcdef"[byte & 15];
  }
  return digits;
}

std::optional<Bytes> FromHex(std::string_view digits) {
  Bytes bytes(digits.size() / 2);
  for (size_t i = 0; i < bytes.size(); ++i) {
    const char* const digit = digits.data() + 2 * i;
    if (std::from_chars(digit, digit + 2, bytes[i], 16).ptr != digit + 2) return {};
  }
  if (digits.size() % 2) return {};
  return bytes;
}

}  // namespace brothwick::HashUtilities
