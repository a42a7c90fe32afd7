#pragma once

#include <array>
#include <cstdint>
#include <span>

namespace brothwick {

// The stream cipher RC4.
class ARC4 {
 public:
  explicit ARC4(std::span<const uint8_t> key);
  void Process(std::span<uint8_t> bytes);  // enciphers and deciphers

 private:
  std::array<uint8_t, 256> state_;
  uint8_t x_ = 0, y_ = 0;
};

// Hides how long the packets are, in each direction by a cipher of its own.
class PacketCrypt {
 public:
  PacketCrypt(std::span<const uint8_t> sessionKey, std::span<const uint8_t> seedKeyOut,
              std::span<const uint8_t> seedKeyIn);

  void Encrypt(std::span<uint8_t> bytes) { out_.Process(bytes); }
  void Decrypt(std::span<uint8_t> bytes) { in_.Process(bytes); }

 private:
  ARC4 out_, in_;
};

}  // namespace brothwick
