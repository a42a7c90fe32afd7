#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"
#include "runtime/util/Exception.h"

namespace brothwick {

// The device as programs ask for it: its clock, its name, and the way out.
class JSystem {
 public:
  static int64_t CurrentTimeMillis();  // since 1970-01-01 UTC; the player can turn this clock

  // Copies within one array as if by way of another. Copies nothing when a range is wrong.
  template <class From, class To>
  static void Arraycopy(const Array<From>& from, int fromIndex, Array<To>& to, int toIndex,
                        int length) {
    CheckRange(fromIndex, length, from.Length());
    CheckRange(toIndex, length, to.Length());
    const From* first = from.begin() + fromIndex;
    To* target = to.begin() + toIndex;
    if (static_cast<const void*>(first) < target) {
      std::copy_backward(first, first + length, target + length);
    } else {
      std::copy(first, first + length, target);
    }
  }

  // Ends the process at once. Threads may still be at work, so nothing is taken apart under them.
  [[noreturn]] static void Exit(int status);

  static std::optional<String> GetProperty(StringView key);  // "Platform": the device's model

 private:
  static void CheckRange(int index, int length, int size);
};

// Memory in bytes.
class JRuntime {
 public:
  static int64_t FreeMemory();
  static int64_t TotalMemory();
};

}  // namespace brothwick
