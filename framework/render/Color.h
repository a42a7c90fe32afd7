#pragma once

#include <cstdint>

namespace brothwick {

// From ARGB to the order of bytes on the graphics card, and back.
constexpr uint32_t SwapRedAndBlue(uint32_t color) {
  return (color & 0xFF00FF00) | (color >> 16 & 0xFF) | (color & 0xFF) << 16;
}

}  // namespace brothwick
