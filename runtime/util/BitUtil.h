#pragma once

#include <cstdint>

// Two numbers in one of twice the width, and that one taken apart again.
namespace brothwick::BitUtil {

struct Halves {
  int32_t high, low;
};
constexpr int64_t Join(int32_t high, int32_t low) {
  return static_cast<int64_t>(static_cast<uint64_t>(high) << 32 | static_cast<uint32_t>(low));
}
constexpr Halves Split(int64_t value) {
  return {static_cast<int32_t>(value >> 32), static_cast<int32_t>(value)};
}

}  // namespace brothwick::BitUtil
