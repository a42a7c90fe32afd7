#pragma once

#include <string>

namespace brothwick::host {

// The time zone of the player's desktop, such as "Europe/Paris". One without a name is told by what
// its clocks show now: "GMT+05:30".
std::string FindTimeZone();

}  // namespace brothwick::host
