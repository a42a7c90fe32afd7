/*
 * Gathers facts about the device from the plugin, the screen and the graphics device and writes
 * them to the log, a line each. The whole table is filled before the first line goes out, so a
 * getter that throws leaves none of them logged.
 */
#include "publisher/core/GameSystemInfo.h"

#include <thread>

#include "host/Device.h"
#include "host/Host.h"
#include "host/NativePlugin.h"
#include "host/Screen.h"
#include "runtime/util/Log.h"

namespace brothwick::GameSystemInfo {

void CollectSystemInfo() {
  host::Host& host = host::Host::Get();
  host::NativePlugin& plugin = host.GetPlugin();
  host::Screen& screen = host.GetScreen();
  const struct {
    const char* label;
    std::string value;
  } facts[] = {
      {"Device", plugin.GetDeviceModel()},
      {"System", plugin.GetSystem()},
      {"Processor", plugin.GetProcessor()},
      {"Graphics", host.GetDevice().GetCard()},
      {"Language", plugin.GetLanguage() + " " + plugin.GetCountry()},
      {"Time zone", plugin.GetTimeZone()},
      {"Memory", std::to_string(plugin.GetTotalMemory() >> 20) + " MB"},
      {"Processors", std::to_string(std::thread::hardware_concurrency())},
      {"Screen", std::to_string(screen.GetWidth()) + " x " + std::to_string(screen.GetHeight())},
      {"Largest picture", std::to_string(host.GetDevice().GetMaxTextureSize())},
  };
  // The inner brackets make a std::string first; label + ": " alone would add two pointers and not
  // compile.
  for (const auto& [label, value] : facts) Log::Info(FromUtf8(label + (": " + value)));
}

}  // namespace brothwick::GameSystemInfo
