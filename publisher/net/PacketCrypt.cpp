/*
 * Derives two RC4 streams from one session key, one for each direction, by keying each with an
 * HMAC-SHA1 under a seed of its own. A cipher keeps its place in the stream between calls, so both
 * ends must process the same bytes in the same order.
 */
#include "publisher/net/PacketCrypt.h"

#include <numeric>

#include "publisher/core/HashUtilities.h"
#include "runtime/compat/Text.h"
#include "runtime/util/Hex.h"

namespace brothwick {
namespace {

ARC4 MakeCipher(std::span<const uint8_t> sessionKey, std::span<const uint8_t> seedKey) {
  std::string digits = Hex::Encode(sessionKey);
  // The HMAC runs over the text of the digits, not over the bytes, and leading zeros go one by
  // one: the bytes 05 20 give 520.
  digits.erase(0, digits.find_first_not_of('0'));
  ARC4 cipher(HashUtilities::HmacSha1(seedKey, AsBytes(digits)));
  // The first 1024 bytes of the stream are thrown away, as the start of RC4 tells something about
  // its key. The other end has to drop as many.
  std::array<uint8_t, 1024> weakStart{};
  cipher.Process(weakStart);
  return cipher;
}

}  // namespace

ARC4::ARC4(std::span<const uint8_t> key) {
  std::iota(state_.begin(), state_.end(), uint8_t{0});
  uint8_t j = 0;
  for (size_t i = 0; i < state_.size(); ++i) {
    j = static_cast<uint8_t>(j + state_[i] + key[i % key.size()]);
    std::swap(state_[i], state_[j]);
  }
}

void ARC4::Process(std::span<uint8_t> bytes) {
  for (uint8_t& byte : bytes) {
    y_ = static_cast<uint8_t>(y_ + state_[++x_]);
    std::swap(state_[x_], state_[y_]);
    byte ^= state_[static_cast<uint8_t>(state_[x_] + state_[y_])];
  }
}

PacketCrypt::PacketCrypt(std::span<const uint8_t> sessionKey, std::span<const uint8_t> seedKeyOut,
                         std::span<const uint8_t> seedKeyIn)
    : out_(MakeCipher(sessionKey, seedKeyOut)), in_(MakeCipher(sessionKey, seedKeyIn)) {}

}  // namespace brothwick
