/*
 * Writes bytes as hexadecimal digits, high half first, and reads such pairs back in either case.
 */
#include "runtime/util/Hex.h"

#include <charconv>

namespace brothwick::Hex {

std::string Encode(std::span<const uint8_t> bytes) {
  std::string digits;
  for (const uint8_t byte : bytes) {
    digits += "0123456789abcdef"[byte >> 4];
    digits += "0123456789abcdef"[byte & 15];
  }
  return digits;
}

std::optional<std::vector<uint8_t>> Decode(std::string_view digits) {
  std::vector<uint8_t> bytes(digits.size() / 2);
  for (size_t i = 0; i < bytes.size(); ++i) {
    const char* const digit = digits.data() + 2 * i;
    // Parsing stops at the first character that is no digit, so "4g" ends one short and is
    // refused. An odd digit at the end is caught after the loop.
    if (std::from_chars(digit, digit + 2, bytes[i], 16).ptr != digit + 2) return {};
  }
  if (digits.size() % 2) return {};
  return bytes;
}

}  // namespace brothwick::Hex
