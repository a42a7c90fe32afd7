#include "runtime/compat/JavaPlugin.h"

#include <memory>
#include <unicode/timezone.h>

namespace brothwick {

int32_t JavaPlugin::GetUtcOffset(StringView timeZone) {
  const icu::UnicodeString id(timeZone.data(), static_cast<int32_t>(timeZone.size()));
  return std::unique_ptr<icu::TimeZone>(icu::TimeZone::createTimeZone(id))->getRawOffset();
}

}  // namespace brothwick
