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

constexpr int32_t Join(int16_t high, int16_t low) {
  return static_cast<int32_t>(static_cast<uint32_t>(high) << 16 | static_cast<uint16_t>(low));
}
constexpr int64_t Join(int32_t high, int32_t low) {
  return static_cast<int64_t>(static_cast<uint64_t>(high) << 32 | static_cast<uint32_t>(low));
}

template <class T>
struct Halves {
  T high, low;
};
constexpr Halves<int16_t> Split(int32_t value) {
  return {static_cast<int16_t>(value >> 16), static_cast<int16_t>(value)};
}
constexpr Halves<int32_t> Split(int64_t value) {
  return {static_cast<int32_t>(value >> 32), static_cast<int32_t>(value)};
}

}  // namespace brothwick::BitUtil
