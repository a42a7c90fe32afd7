#pragma once

#include <cstdint>

#include "runtime/compat/Text.h"

namespace brothwick::JavaPlugin {

// Milliseconds east of UTC in a time zone such as "Asia/Tokyo", without daylight saving; 0 for a
// zone that nobody knows.
int32_t GetUtcOffset(StringView timeZone);

}  // namespace brothwick::JavaPlugin
