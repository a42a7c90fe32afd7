#include "framework/io/Encrypter.h"

#include <vector>

#include "runtime/util/Exception.h"

namespace brothwick::Encrypter {
namespace {

std::vector<uint8_t> recordKey{0};  // changes nothing

}  // namespace

void SetEncryptionKey(std::span<const uint8_t> key) { recordKey.assign(key.begin(), key.end()); }

void Encode(std::span<uint8_t> data) { Encode(data, recordKey); }

void Encode(std::span<uint8_t> data, std::span<const uint8_t> key) {
  if (key.empty()) throw ArgumentException(u"A cipher needs a key");
  for (size_t i = 0; i < data.size(); i++) data[i] ^= key[i % key.size()];
}

}  // namespace brothwick::Encrypter
