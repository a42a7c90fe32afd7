#pragma once

#include <cstdint>
#include <span>

// The cipher of records, packs and some messages: every byte is changed by one of the key's, which
// repeats. Doing it twice gives the bytes back.
namespace brothwick::Encrypter {

// The key of records and packs. Until it is set, they stay as they are.
void SetEncryptionKey(std::span<const uint8_t> key);

void Encode(std::span<uint8_t> data);
void Encode(std::span<uint8_t> data, std::span<const uint8_t> key);
inline void Decode(std::span<uint8_t> data) { Encode(data); }
inline void Decode(std::span<uint8_t> data, std::span<const uint8_t> key) { Encode(data, key); }

}  // namespace brothwick::Encrypter
