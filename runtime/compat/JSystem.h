#pragma once

#include <cstdint>
#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

// The device as programs ask for it: its clock, its name, and the way out.
class JSystem {
 public:
  static int64_t CurrentTimeMillis();  // since 1970-01-01 UTC; the player can turn this clock

  // Ends the process at once. Threads may still be at work, so nothing is taken apart under them.
  [[noreturn]] static void Exit(int status);

  // For other editions: nothing in the program calls these.
  static std::optional<String> GetProperty(StringView key);  // "Platform": the device's model
};

// Memory in bytes.
class JRuntime {
 public:
  static int64_t FreeMemory();

  // For other editions: nothing in the program calls these.
  static int64_t TotalMemory();
};

}  // namespace brothwick
