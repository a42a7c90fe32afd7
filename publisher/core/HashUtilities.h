#pragma once

#include <cstdint>
#include <initializer_list>
#include <span>
#include <vector>

// What the publisher's login calculates with.
namespace brothwick::HashUtilities {

using Bytes = std::vector<uint8_t>;

Bytes DrawRandom(size_t length);  // that nobody can guess

Bytes Sha256(std::initializer_list<std::span<const uint8_t>> parts);  // of all in a row
Bytes HmacSha1(std::span<const uint8_t> key, std::span<const uint8_t> data);

}  // namespace brothwick::HashUtilities
