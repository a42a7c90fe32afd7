#include "host/SilentHost.h"

#include "host/BlindDevice.h"

namespace brothwick::host {
namespace {

constexpr int64_t kFirstMoment = 1735689600000;  // 2025-01-01 00:00 UTC
constexpr int64_t kFrameTime = 50;

}  // namespace

int64_t SilentClock::Now() { return kFirstMoment + Elapsed(); }

SilentHost::SilentHost(const Options& options)
    : HostBase(options),
      device_(std::make_unique<BlindDevice>()),
      audio_(MakeSilence()),
      web_(OpenWebClient()) {}

void SilentHost::EndFrame(TextureId) { threads_.Sleep(kFrameTime); }

bool SilentHost::IsOver() { return HostBase::IsOver() || GetScript().IsOver(); }

}  // namespace brothwick::host
