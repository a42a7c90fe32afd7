#include "runtime/compat/JavaPlugin.h"

#include <memory>
#include <unicode/timezone.h>

namespace brothwick {
namespace {

std::unique_ptr<icu::TimeZone> Open(StringView timeZone) {
  const icu::UnicodeString id(timeZone.data(), static_cast<int32_t>(timeZone.size()));
  return std::unique_ptr<icu::TimeZone>(icu::TimeZone::createTimeZone(id));
}

// Milliseconds that the clocks are ahead of UTC at a time, which they show or UTC does.
int64_t GetLead(StringView timeZone, int64_t time, bool isLocal) {
  int32_t standard = 0, saving = 0;
  UErrorCode error = U_ZERO_ERROR;
  Open(timeZone)->getOffset(static_cast<UDate>(time), isLocal, standard, saving, error);
  return int64_t{standard} + saving;
}

}  // namespace

int32_t JavaPlugin::GetUtcOffset(StringView timeZone) { return Open(timeZone)->getRawOffset(); }

int64_t JavaPlugin::ToLocalTime(StringView timeZone, int64_t utc) {
  return utc + GetLead(timeZone, utc, false);
}

int64_t JavaPlugin::ToUtc(StringView timeZone, int64_t localTime) {
  return localTime - GetLead(timeZone, localTime, true);
}

}  // namespace brothwick
