/*
 * Wraps OpenSSL's random source, SHA-256 and HMAC-SHA1. Each function returns its bytes by value
 * and turns a failure into a NotSupportedException through Check.
 */
#include "publisher/core/HashUtilities.h"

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

// The parts are joined before hashing, so their borders leave no trace: {1, 2}, {3} gives the same
// digest as {1}, {2, 3}.
Bytes Sha256(std::initializer_list<std::span<const uint8_t>> parts) {
  Bytes all;
  for (const auto part : parts) all.insert(all.end(), part.begin(), part.end());
  Bytes digest(32);
  Check(EVP_Digest(all.data(), all.size(), digest.data(), nullptr, EVP_sha256(), nullptr));
  return digest;
}

Bytes HmacSha1(std::span<const uint8_t> key, std::span<const uint8_t> data) {
  Bytes digest(20);
  // HMAC returns a null pointer on failure, which Check takes as false.
  Check(HMAC(EVP_sha1(), key.data(), static_cast<int>(key.size()), data.data(), data.size(),
             digest.data(), nullptr));
  return digest;
}

}  // namespace brothwick::HashUtilities
