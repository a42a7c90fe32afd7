/*
 * Makes digests and DES ciphers in the text forms that servers expect. The MD5 functions share
 * GetDigest and differ in their output, Base64 or upper-case hexadecimal digits; Encrypt uses the
 * same digits. The macro must stand before the OpenSSL header to have an effect.
 */
#define OPENSSL_SUPPRESS_DEPRECATED  // DES is old

#include "kit/publisher/DataHelper.h"

#include <algorithm>
#include <openssl/des.h>

#include "runtime/util/Base64.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Hex.h"
#include "runtime/util/MD5.h"

namespace brothwick::DataHelper {
namespace {

constexpr size_t kBlock = sizeof(DES_cblock);

std::vector<uint8_t> GetDigest(std::span<const uint8_t> bytes) {
  // Goes back from hexadecimal digits to the 16 raw bytes, so that Base64 encodes the digest
  // itself and not its digits.
  return *Hex::Decode(ToUtf8(MD5::GetValue(bytes)));
}

}  // namespace

String GetMD5HashFromByteArry(std::span<const uint8_t> bytes) {
  return Base64::Encode(GetDigest(bytes));
}

String GetMD5HashFromString(StringView text) {
  return HexStringFromByteArray(GetDigest(AsBytes(ToUtf8(text))));
}

String HexStringFromByteArray(std::span<const uint8_t> bytes) {
  std::string digits = Hex::Encode(bytes);
  std::ranges::transform(digits, digits.begin(), [](char c) { return std::toupper(c); });
  return FromUtf8(digits);
}

String Encrypt(StringView text, std::string_view key) {
  // The copies below don't check bounds, so a longer key would write past the 8 bytes of each
  // block.
  if (key.size() != kBlock) throw ArgumentException(u"A key of DES has 8 characters");
  DES_cblock bits, chain;
  std::ranges::copy(key, bits);
  std::ranges::copy(key, chain);
  // Changes the key but not the chain: "0" (0x30, two bits set) becomes 0x31 in bits and stays
  // 0x30 in chain. The weak keys are listed with odd parity, so this must precede the test.
  DES_set_odd_parity(&bits);
  if (DES_is_weak_key(&bits)) throw ArgumentException(u"This key of DES hides nothing");
  DES_key_schedule schedule;
  DES_set_key_unchecked(&bits, &schedule);

  std::string bytes = ToUtf8(text);
  // Adds 1 to 8 bytes that each hold their own number: 5 bytes get three of value 3, and 8 bytes
  // get eight of value 8.
  const size_t padding = kBlock - bytes.size() % kBlock;
  bytes.append(padding, static_cast<char>(padding));
  std::vector<uint8_t> cipher(bytes.size());
  DES_ncbc_encrypt(AsBytes(bytes).data(), cipher.data(), static_cast<long>(bytes.size()), &schedule,
                   &chain, DES_ENCRYPT);
  return HexStringFromByteArray(cipher);
}

}  // namespace brothwick::DataHelper
