/*
 * Lets time pass by frames instead of by a real clock, and prints pages and notices to standard
 * output. EndFrame sleeps on the turn clock, which also gives the other threads their turns.
 */
#include "host/silent/SilentHost.h"

#include <iostream>

namespace brothwick::host {
namespace {

constexpr int64_t kFirstMoment = 1735689600000;  // 2025-01-01 00:00 UTC
// In milliseconds, so twenty frames make a second.
constexpr int64_t kFrameTime = 50;

}  // namespace

int64_t SilentClock::Now() { return kFirstMoment + Elapsed(); }

SilentHost::SilentHost(const Options& options) : HostBase(options) {
  GetScript().AddVerb("window", "WIDTH HEIGHT", [this](const Script::Words& words) {
    FitScreen(Script::ToNumber(words[0]), Script::ToNumber(words[1]));
  });
}

void SilentHost::EndFrame() { threads_.Sleep(kFrameTime); }

void SilentHost::OpenPage(const std::string& url) { std::cout << "page: " << url << std::endl; }

bool SilentHost::Notify(const std::string& text) {
  std::cout << "notice: " << text << std::endl;
  return true;
}

}  // namespace brothwick::host
