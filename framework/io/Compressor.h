#pragma once

#include <span>

#include "runtime/compat/Vector.h"

// Packs data by giving frequent bytes short codes. A packed block holds the number of its bits, the
// tree of codes and the codes; bits count from the lowest of each byte. No data packs to no data.
namespace brothwick::Compressor {

ByteArray Compress(std::span<const uint8_t> data);

// Throws an IOException for anything that Compress did not make.
ByteArray Expand(std::span<const uint8_t> packed);

}  // namespace brothwick::Compressor
