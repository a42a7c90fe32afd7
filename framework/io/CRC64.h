#pragma once

#include <cstdint>
#include <span>

namespace brothwick::CRC64 {

// The check value of records and messages. It takes 64 bits where it is stored and uses 32: it is
// the usual CRC-32 of the bytes with every bit turned over.
uint64_t GetValue(std::span<const uint8_t> data);

}  // namespace brothwick::CRC64
