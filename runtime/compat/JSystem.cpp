/*
 * Answers questions about time, memory and the device by passing them on to the host, and ends the
 * process without running destructors or exit handlers.
 */
#include "runtime/compat/JSystem.h"

#include <cstdio>
#include <cstdlib>

#include "host/Clock.h"
#include "host/Host.h"
#include "host/NativePlugin.h"

namespace brothwick {

int64_t JSystem::CurrentTimeMillis() { return host::Host::Get().GetClock().Now(); }

void JSystem::Exit(int status) {
  // _Exit need not write out buffered output, so that happens first.
  std::fflush(nullptr);
  std::_Exit(status);
}

std::optional<String> JSystem::GetProperty(StringView key) {
  if (key != u"Platform" && key != u"microedition.platform") return std::nullopt;
  return FromUtf8(host::Host::Get().GetPlugin().GetDeviceModel());
}

int64_t JRuntime::FreeMemory() { return host::Host::Get().GetPlugin().GetFreeMemory(); }

int64_t JRuntime::TotalMemory() { return host::Host::Get().GetPlugin().GetTotalMemory(); }

}  // namespace brothwick
