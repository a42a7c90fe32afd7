#include "framework/io/CRC64.h"

#include <array>

#include "runtime/util/EncodeUtil.h"

namespace brothwick::CRC64 {
namespace {

constexpr int kStep = 8;  // bytes that are taken at once

// What a byte adds to the value, by how many others of the step follow it.
using Tables = std::array<std::array<uint32_t, 256>, kStep>;
constexpr Tables MakeTables() {
  Tables tables{};
  for (uint32_t i = 0; i < 256; i++) {
    uint32_t entry = i;
    for (auto& table : tables) {
      for (int bit = 0; bit < 8; bit++) entry = entry >> 1 ^ (entry & 1 ? 0xEDB88320 : 0);
      table[i] = entry;
    }
  }
  return tables;
}
constexpr Tables kTables = MakeTables();

}  // namespace

uint64_t GetValue(std::span<const uint8_t> data) {
  uint32_t crc = 0xFFFFFFFF;
  for (; data.size() >= kStep; data = data.subspan(kStep)) {
    const uint64_t bytes = ~EncodeUtil::FromBytes<uint64_t>(data, std::endian::little) ^ crc;
    crc = 0;
    for (int i = 0; i < kStep; i++) crc ^= kTables[kStep - 1 - i][bytes >> 8 * i & 0xFF];
  }
  for (const uint8_t byte : data) crc = crc >> 8 ^ kTables[0][(crc ^ ~byte) & 0xFF];
  return ~crc;
}

}  // namespace brothwick::CRC64
