/*
 * Changes bytes in place by XOR with a repeating key, either the one kept here or one the caller
 * gives.
 */
#include "framework/io/Encrypter.h"

#include <algorithm>
#include <vector>

#include "runtime/util/Exception.h"

namespace brothwick::Encrypter {
namespace {

std::vector<uint8_t> recordKey{0};  // changes nothing

}  // namespace

void SetEncryptionKey(std::span<const uint8_t> key) { recordKey.assign(key.begin(), key.end()); }

void Encode(std::span<uint8_t> data) { Encode(data, recordKey); }

void Encode(std::span<uint8_t> data, std::span<const uint8_t> key) {
  // With an empty key the loop below would advance by 0 and never end.
  if (key.empty()) throw ArgumentException(u"A cipher needs a key");
  // Goes a key's length at a time, the last round perhaps shorter: 7 bytes under a 3-byte key take
  // rounds of 3, 3 and 1.
  for (; !data.empty(); data = data.subspan(std::min(key.size(), data.size()))) {
    for (size_t i = 0; i < std::min(key.size(), data.size()); i++) data[i] ^= key[i];
  }
}

}  // namespace brothwick::Encrypter
