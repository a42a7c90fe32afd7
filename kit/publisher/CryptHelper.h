#pragma once

#include <cstdint>
#include <span>

#include "runtime/compat/Text.h"

namespace brothwick {

// Texts in cipher, as Base64: AES with a key of 16 bytes, in chained blocks that begin with a
// vector of 16 more.
class CryptHelper {
 public:
  CryptHelper(std::span<const uint8_t, 16> key, std::span<const uint8_t, 16> vector)
      : key_(key), vector_(vector) {}

  String AESEncrypt(StringView plainText) const;
  String AESDecrypt(StringView showText) const;  // throws when it isn't that

 private:
  const std::span<const uint8_t, 16> key_, vector_;
};

}  // namespace brothwick
