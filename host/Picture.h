#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace brothwick::host {

// A picture as it comes out of a file, or goes into one.
struct Picture {
  int width = 0, height = 0;
  std::vector<uint8_t> rgba;  // top row first
};

// Reads a PNG or JPEG file; none when it is neither, damaged or larger than any of ours.
std::optional<Picture> DecodePicture(std::span<const uint8_t> file);

std::vector<uint8_t> EncodePng(const Picture& picture);

}  // namespace brothwick::host
