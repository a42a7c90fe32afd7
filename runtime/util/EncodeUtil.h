#pragma once

#include <algorithm>
#include <bit>
#include <cstdint>
#include <cstring>
#include <span>

#include "runtime/util/Exception.h"

namespace brothwick::EncodeUtil {

// Numbers as bytes and back, in either byte order. Floats go as their IEEE 754 bit patterns.

template <class T>
void ToBytes(T value, std::span<uint8_t, sizeof(T)> bytes, std::endian order) {
  std::memcpy(bytes.data(), &value, sizeof(T));
  if (order != std::endian::native) std::reverse(bytes.begin(), bytes.end());
}

// Reads the first bytes; fewer than the number needs throw.
template <class T>
T FromBytes(std::span<const uint8_t> bytes, std::endian order) {
  if (bytes.size() < sizeof(T)) ThrowIndex(sizeof(T) - 1, bytes.size());
  uint8_t copy[sizeof(T)];
  std::copy_n(bytes.begin(), sizeof(T), copy);
  if (order != std::endian::native) std::reverse(std::begin(copy), std::end(copy));
  return std::bit_cast<T>(copy);
}

}  // namespace brothwick::EncodeUtil
