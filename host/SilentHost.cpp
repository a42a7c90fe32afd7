/*
 * Runs the program with a blind device and silent audio, on a clock that counts from a fixed
 * moment; pages are only printed.
 */
#include "host/SilentHost.h"

#include <iostream>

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

// Sleeping through threads_ gives the other threads their turn between frames.
void SilentHost::EndFrame() { threads_.Sleep(kFrameTime); }

void SilentHost::OpenPage(const std::string& url) { std::cout << "page: " << url << std::endl; }

}  // namespace brothwick::host
