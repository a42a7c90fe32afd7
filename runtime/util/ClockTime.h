#pragma once

#include <cstdint>

namespace brothwick {

// The clock for everything that is tied to real time: medals, bought goods, backups. Milliseconds
// since 1970-01-01 UTC as the server last told them, carried on by a clock that the player cannot
// turn. Until the server has spoken it follows the device's clock. Any thread may ask.
class ClockTime {
 public:
  static void SetTime(int64_t time);
  static int64_t GetTime();
};

}  // namespace brothwick
