/*
 * Takes the zone's name from TZ, or else from where the link /etc/localtime points, and believes
 * it only if the system has a file for it. Otherwise the present offset from GMT has to do.
 */
#include "host/desktop/TimeZone.h"

#include <array>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>

namespace brothwick::host {

std::string FindTimeZone() {
  static const std::string kZones = "/usr/share/zoneinfo/";
  const char* const wanted = std::getenv("TZ");
  std::error_code isNoLink;
  std::string zone = wanted ? wanted : std::filesystem::read_symlink("/etc/localtime", isNoLink);
  if (zone.starts_with(":")) zone.erase(0, 1);
  // "/usr/share/zoneinfo/Europe/Paris" becomes "Europe/Paris".
  if (const size_t folder = zone.find("zoneinfo/"); folder != zone.npos) {
    zone.erase(0, folder + std::string("zoneinfo/").size());
  }
  if (std::filesystem::is_regular_file(kZones + zone)) return zone;

  const time_t now = std::time(nullptr);
  tm local{};
  tzset();
  localtime_r(&now, &local);
  // An offset of -12600 seconds gives 210 minutes, printed as "GMT-03:30".
  const long minutes = std::abs(local.tm_gmtoff) / 60;
  std::array<char, 32> text{};
  std::snprintf(text.data(), text.size(), "GMT%c%02ld:%02ld", local.tm_gmtoff < 0 ? '-' : '+',
                minutes / 60, minutes % 60);
  return text.data();
}

}  // namespace brothwick::host
