/*
 * Converts between bytes and Base64 text through a 24-bit group, which is three bytes on one side
 * and four digits of six bits on the other.
 */
#include "runtime/util/Base64.h"

#include <vector>

namespace brothwick::Base64 {
namespace {

constexpr StringView kAlphabet =
    u"ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
constexpr StringView kWhite = u" \t\r\n";

}  // namespace

String Encode(std::span<const uint8_t> bytes) {
  String text;
  for (size_t i = 0; i < bytes.size(); i += 3) {
    const size_t count = std::min<size_t>(3, bytes.size() - i);
    uint32_t group = 0;
    for (size_t k = 0; k < 3; ++k) group = group << 8 | (k < count ? bytes[i + k] : 0);
    for (size_t k = 0; k < 4; ++k) {
      // A group of count bytes fills count + 1 digits and '=' takes the rest: the single byte 0x4D
      // gives "TQ==".
      text += k <= count ? kAlphabet[group >> (18 - 6 * k) & 0x3F] : u'=';
    }
  }
  return text;
}

std::optional<ByteArray> Decode(StringView text) {
  std::vector<uint8_t> bytes;
  uint32_t group = 0;
  int digits = 0, padding = 0;
  for (const char16_t unit : text) {
    if (kWhite.find(unit) != StringView::npos) continue;
    const size_t value = kAlphabet.find(unit);
    // '=' may stand only third or fourth in a group. Elsewhere it fails below, as kAlphabet lacks
    // it, and so does any digit after padding.
    if (unit == u'=' && digits % 4 >= 2) {
      ++padding;
    } else if (value == StringView::npos || padding > 0) {
      return std::nullopt;
    }
    group = group << 6 | (unit == u'=' ? 0 : static_cast<uint32_t>(value));
    if (++digits % 4 != 0) continue;
    for (int k = 0; k < 3 - padding; ++k) {
      // The cast drops what earlier groups left in the higher bits, so group is never cleared.
      bytes.push_back(static_cast<uint8_t>(group >> (16 - 8 * k)));
    }
  }
  if (digits % 4 != 0) return std::nullopt;
  return ByteArray(std::move(bytes));
}

}  // namespace brothwick::Base64
