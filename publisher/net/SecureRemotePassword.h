#pragma once

#include <optional>
#include <string>

#include "publisher/net/BigNumber.h"

namespace brothwick {

// The client's half of a login by SRP-6: both sides prove that they know the password, and neither
// says it. Both work with the modulus below although it is no prime, so the proof tells who the
// player is and keeps no secret from a listener: that is up to the line. One object serves one
// login.
class SecureRemotePassword {
 public:
  using Bytes = std::vector<uint8_t>;

  static const BigNumber kModulus, kGenerator, kMultiplier;
  static BigNumber Hash(std::initializer_list<std::span<const uint8_t>> parts);

  explicit SecureRemotePassword(std::string password, BigNumber secret = DrawSecret());
  static BigNumber DrawSecret();  // of 32 bytes

  // The server's salt and its public number. False when no honest server would send them.
  bool Answer(std::span<const uint8_t> salt, std::span<const uint8_t> publicB);

  // What proves that the password is known, and whether the server has proved it, too.
  Bytes GetPublicA() const { return publicA_; }
  Bytes GetProof() const { return proof_; }
  bool IsServerProof(std::span<const uint8_t> proof) const;
  Bytes GetSessionKey() const { return sessionKey_; }  // nobody else ever gets to know it

 private:
  const std::string password_;
  const BigNumber secret_;
  const Bytes publicA_ = kGenerator.ToPower(secret_, kModulus).ToBytes();
  Bytes sessionKey_, proof_;
};

}  // namespace brothwick
