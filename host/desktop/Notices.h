#pragma once

#include <string>

namespace brothwick::host {

// Shows a notice of the desktop, outside the window. False where the desktop has none. Waits for
// the desktop's answer, up to two seconds when that is stuck.
bool ShowDesktopNotice(const std::string& title, const std::string& text);

}  // namespace brothwick::host
