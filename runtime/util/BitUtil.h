#pragma once

#include <cstdint>
#include <type_traits>

// Flags in whole numbers, and two numbers in one of twice the width.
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

// Two numbers in one of twice the width, and that one taken apart again.
template <class T>
struct Halves {
  T high, low;
};
constexpr int16_t Join(uint8_t high, uint8_t low) { return static_cast<int16_t>(high << 8 | low); }
constexpr int16_t Join(int8_t high, int8_t low) {
  return Join(static_cast<uint8_t>(high), static_cast<uint8_t>(low));
}
constexpr int32_t Join(int16_t high, int16_t low) {
  return static_cast<int32_t>(static_cast<uint32_t>(high) << 16 | static_cast<uint16_t>(low));
}
constexpr int64_t Join(int32_t high, int32_t low) {
  return static_cast<int64_t>(static_cast<uint64_t>(high) << 32 | static_cast<uint32_t>(low));
}
constexpr Halves<int8_t> Split(int16_t value) {
  return {static_cast<int8_t>(value >> 8), static_cast<int8_t>(value)};
}
constexpr Halves<int16_t> Split(int32_t value) {
  return {static_cast<int16_t>(value >> 16), static_cast<int16_t>(value)};
}
constexpr Halves<int32_t> Split(int64_t value) {
  return {static_cast<int32_t>(value >> 32), static_cast<int32_t>(value)};
}

}  // namespace brothwick::BitUtil
