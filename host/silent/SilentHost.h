#pragma once

#include "host/Audio.h"
#include "host/Clock.h"
#include "host/WebRequest.h"
#include "host/base/HostBase.h"
#include "host/base/HostPlugin.h"
#include "host/silent/DeferredDevice.h"
#include "host/silent/TurnThreads.h"

namespace brothwick::host {

// Starts at a fixed date and moves only with the main thread.
class SilentClock : public Clock {
 public:
  explicit SilentClock(TurnThreads& threads) : threads_(threads) {}

  int64_t Now() override;
  int64_t Elapsed() override { return threads_.Elapsed(); }
  void SetTargetFrameRate(int) override {}

 private:
  TurnThreads& threads_;
};

// A host for tests, plays and tools: no window, no sound, input from the script alone, and every
// run like the last.
class SilentHost : public HostBase {
 public:
  explicit SilentHost(const Options& options);

  Audio& GetAudio() override { return *audio_; }
  Clock& GetClock() override { return clock_; }
  ScreenDevice& GetDevice() override { return device_; }
  NativePlugin& GetPlugin() override { return plugin_; }
  PictureScreen& GetScreen() override { return screen_; }
  Threads& GetThreads() override { return threads_; }
  WebClient& GetWeb() override { return *web_; }

  void OpenPage(const std::string& url) override;
  bool Notify(const std::string& text) override;

 private:
  bool HasPlayer() const override { return false; }
  void TakeInput() override {}
  void EndFrame() override;

  TurnThreads threads_;
  SilentClock clock_{threads_};
  PictureScreen screen_;
  DeferredDevice device_;
  std::unique_ptr<Audio> audio_ = MakeSilence();
  std::unique_ptr<WebClient> web_ = OpenWebClient(Patience::UntilAnswer);
  HostPlugin plugin_{*this, {.model = "Silent"}};
};

}  // namespace brothwick::host
