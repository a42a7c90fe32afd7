#pragma once

#include <cstdint>

#include "runtime/compat/Text.h"

namespace brothwick::JavaPlugin {

// Milliseconds east of UTC in a time zone such as "Asia/Tokyo", without daylight saving; 0 for a
// zone that nobody knows.
int32_t GetUtcOffset(StringView timeZone);

// What the clocks of a time zone show at an instant, and the instant at which they show it, with
// daylight saving; all in milliseconds since 1970. An hour that the clocks leave out counts on from
// the one before it, and one that they show twice is the second.
int64_t ToLocalTime(StringView timeZone, int64_t utc);
int64_t ToUtc(StringView timeZone, int64_t localTime);

}  // namespace brothwick::JavaPlugin
