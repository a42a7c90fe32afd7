/*
 * Hashes the bytes in one call to OpenSSL and returns the digest as hexadecimal text; if the
 * library refuses, an exception is thrown instead.
 */
#include "runtime/util/MD5.h"

#include <openssl/evp.h>

#include "runtime/util/Exception.h"
#include "runtime/util/Hex.h"

namespace brothwick {

String MD5::GetValue(std::span<const uint8_t> bytes) {
  unsigned char digest[EVP_MAX_MD_SIZE];
  unsigned size = 0;
  if (!EVP_Digest(bytes.data(), bytes.size(), digest, &size, EVP_md5(), nullptr)) {
    throw NotSupportedException(u"The system cannot make MD5 digests");
  }
  return FromUtf8(Hex::Encode({digest, size}));
}

}  // namespace brothwick
