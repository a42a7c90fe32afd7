/*
 * Sends a notice to the desktop over the user's D-Bus and tells whether it was accepted. The
 * connection is opened for this one call, and the pointer that owns it flushes and closes it on
 * the way out.
 */
#include "host/desktop/Notices.h"

#include <memory>
#include <systemd/sd-bus.h>

namespace brothwick::host {
namespace {

constexpr uint64_t kLongestWait = 2'000'000;  // microseconds

// The text of a notice is mark-up.
std::string Escape(const std::string& text) {
  std::string escaped;
  for (const char c : text) {
    if (c == '<')
      escaped += "&lt;";
    else if (c == '>')
      escaped += "&gt;";
    else if (c == '&')
      escaped += "&amp;";
    else
      escaped += c;
  }
  return escaped;
}

}  // namespace

bool ShowDesktopNotice(const std::string& title, const std::string& text) {
  sd_bus* opened = nullptr;
  if (sd_bus_open_user(&opened) < 0) return false;
  const std::unique_ptr<sd_bus, decltype(&sd_bus_flush_close_unref)> bus(opened,
                                                                         sd_bus_flush_close_unref);
  sd_bus_set_method_call_timeout(bus.get(), kLongestWait);
  // The signature gives the types of what follows it. The two zeros before -1 are the lengths of
  // the lists of actions and hints, so no elements follow them.
  return sd_bus_call_method(bus.get(), "org.freedesktop.Notifications",
                            "/org/freedesktop/Notifications", "org.freedesktop.Notifications",
                            "Notify", nullptr, nullptr, "susssasa{sv}i", "Brothwick", 0, "",
                            title.c_str(), Escape(text).c_str(), 0, 0, -1) >= 0;
}

}  // namespace brothwick::host
