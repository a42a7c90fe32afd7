#pragma once

#include <functional>
#include <gtest/gtest.h>
#include <random>

#include "runtime/compat/Vector.h"

namespace brothwick {

// Hands a reader of outside bytes many damaged copies of good ones: cut short, with bytes changed,
// with lengths and counts blown up. It may refuse them or make sense of them, but never crash, hang
// or ask for absurd amounts of memory.
inline void ReadDamaged(const ByteArray& good, const std::function<void(ByteArray)>& read) {
  const auto tryToRead = [&](ByteArray damaged) {
    try {
      read(std::move(damaged));
    } catch (const std::bad_alloc&) {
      ADD_FAILURE() << "memory was taken on a stranger's word";
    } catch (const std::exception&) {
    }
  };
  for (int length = 0; length < good.Length(); ++length) {
    tryToRead(ByteArray(good.Span(0, length)));
  }
  std::mt19937 random(1);
  for (int round = 0; round < 3000; ++round) {
    ByteArray damaged = good;
    for (int changes = 1 + random() % 4; changes > 0; --changes) {
      const int place = static_cast<int>(random() % damaged.Length());
      const uint8_t extremes[] = {0x00, 0x01, 0x7F, 0x80, 0xFF};
      damaged[place] = random() % 2 ? extremes[random() % 5] : static_cast<uint8_t>(random());
    }
    tryToRead(std::move(damaged));
  }
}

}  // namespace brothwick
