#include "host/silent/SilentHost.h"

#include <iostream>

namespace brothwick::host {
namespace {

constexpr int64_t kFirstMoment = 1735689600000;  // 2025-01-01 00:00 UTC
constexpr int64_t kFrameTime = 50;

}  // namespace

int64_t SilentClock::Now() { return kFirstMoment + Elapsed(); }

void SilentHost::EndFrame() { threads_.Sleep(kFrameTime); }

void SilentHost::OpenPage(const std::string& url) { std::cout << "page: " << url << std::endl; }

}  // namespace brothwick::host
