#pragma once

#include <type_traits>

#include "runtime/util/BitUtil.h"

// Flags in whole numbers, and smaller numbers in pairs than the program joins.
namespace brothwick::BitUtil {

// Whether any of the bits is set.
template <class T>
constexpr bool Check(T value, std::type_identity_t<T> bits) {
  return (value & bits) != 0;
}
template <class T>
constexpr T On(T value, std::type_identity_t<T> bits) {
  return static_cast<T>(value | bits);
}
template <class T>
constexpr T Off(T value, std::type_identity_t<T> bits) {
  return static_cast<T>(value & ~bits);
}

// The flag with this number; numbers from 32 on begin anew.
constexpr int32_t Bit(int number) { return static_cast<int32_t>(1u << (number & 31)); }

template <class T>
struct SmallHalves {
  T high, low;
};
constexpr int16_t Join(uint8_t high, uint8_t low) { return static_cast<int16_t>(high << 8 | low); }
constexpr int16_t Join(int8_t high, int8_t low) {
  return Join(static_cast<uint8_t>(high), static_cast<uint8_t>(low));
}
constexpr int32_t Join(int16_t high, int16_t low) {
  return static_cast<int32_t>(static_cast<uint32_t>(high) << 16 | static_cast<uint16_t>(low));
}
constexpr SmallHalves<int8_t> Split(int16_t value) {
  return {static_cast<int8_t>(value >> 8), static_cast<int8_t>(value)};
}
constexpr SmallHalves<int16_t> Split(int32_t value) {
  return {static_cast<int16_t>(value >> 16), static_cast<int16_t>(value)};
}

}  // namespace brothwick::BitUtil
