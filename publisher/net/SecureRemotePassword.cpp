/*
 * Works out the client's numbers with SHA-256: x from salt and password, the scrambler from both
 * public numbers, then the session key, and from that the proof. Answer has to succeed before the
 * key, the proof or IsServerProof mean anything.
 */
#include "publisher/net/SecureRemotePassword.h"

#include "publisher/core/HashUtilities.h"
#include "runtime/compat/Text.h"
#include "runtime/util/Hex.h"

namespace brothwick {
namespace {

constexpr size_t kLength = 32;

}  // namespace

const BigNumber SecureRemotePassword::kModulus(
    *Hex::Decode("552f588d68c4279aeaeb6e9d121837762364a93fedfa3d6bed4d00523f9c0da8"));
const BigNumber SecureRemotePassword::kGenerator(7), SecureRemotePassword::kMultiplier(3);

BigNumber SecureRemotePassword::Hash(std::initializer_list<std::span<const uint8_t>> parts) {
  return BigNumber(HashUtilities::Sha256(parts));
}

SecureRemotePassword::SecureRemotePassword(std::string password, BigNumber secret)
    : password_(std::move(password)), secret_(std::move(secret)) {}

BigNumber SecureRemotePassword::DrawSecret() {
  Bytes bytes = HashUtilities::DrawRandom(kLength);
  if (bytes[0] == 0) bytes[0] = 1;
  return BigNumber(bytes);
}

bool SecureRemotePassword::Answer(std::span<const uint8_t> salt, std::span<const uint8_t> publicB) {
  // Both limits are checked before any arithmetic; shorter values are fine, as a number may need
  // fewer bytes.
  if (salt.size() > kLength || publicB.size() > kLength) return false;
  const BigNumber b(publicB);
  const BigNumber scrambler = Hash({publicA_, b.ToBytes()});
  if ((b % kModulus).IsZero() || scrambler.IsZero()) return false;  // the key would be known
  const BigNumber x = Hash({BigNumber(salt).ToBytes(), AsBytes(password_)});
  // The server's number is 3v plus a power of the generator, with v = 7^x; taking 3v away leaves
  // that power. The difference may fall below zero, so ToPower has to cope with a negative base.
  const BigNumber base = b - kMultiplier * kGenerator.ToPower(x, kModulus);
  sessionKey_ = base.ToPower(secret_ + scrambler * x, kModulus).ToBytes();
  proof_ = Hash({publicA_, b.ToBytes(), sessionKey_}).ToBytes();
  return true;
}

bool SecureRemotePassword::IsServerProof(std::span<const uint8_t> proof) const {
  // The hash takes in the client's own proof and key, which ties the server's proof to this one
  // login.
  return proof.size() <= kLength && BigNumber(proof) == Hash({publicA_, proof_, sessionKey_});
}

}  // namespace brothwick
