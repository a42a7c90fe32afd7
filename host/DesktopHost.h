#pragma once

#include "host/Audio.h"
#include "host/Clock.h"
#include "host/DesktopPlugin.h"
#include "host/FreeThreads.h"
#include "host/HostBase.h"
#include "host/WebRequest.h"

struct SDL_Window;
union SDL_Event;

namespace brothwick::host {

// The clock of the computer, and the pace of the frames.
class DesktopClock : public Clock {
 public:
  int64_t Now() override;
  int64_t Elapsed() override;
  void SetTargetFrameRate(int framesPerSecond) override { framesPerSecond_ = framesPerSecond; }

  void EndFrame();  // waits until the next frame is due

 private:
  int framesPerSecond_ = 60;
  int64_t nextFrame_ = 0;  // in microseconds
};

// A host with a window, a sound card and a player in front of it.
class DesktopHost : public HostBase {
 public:
  explicit DesktopHost(const Options& options);
  ~DesktopHost() override;

  Audio& GetAudio() override { return *audio_; }
  Clock& GetClock() override { return clock_; }
  ScreenDevice& GetDevice() override { return *device_; }
  NativePlugin& GetPlugin() override { return plugin_; }
  PictureScreen& GetScreen() override { return screen_; }
  Threads& GetThreads() override { return threads_; }
  WebClient& GetWeb() override { return *web_; }

  void OpenPage(const std::string& url) override;

 private:
  bool HasPlayer() const override { return true; }
  void TakeInput() override;
  void EndFrame() override;

  void Take(const SDL_Event& event);
  void TakeWindowEvent(int event);
  void ToggleFullscreen();

  FreeThreads threads_;
  DesktopClock clock_;
  PictureScreen screen_;
  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
  std::unique_ptr<ScreenDevice> device_;
  std::unique_ptr<Audio> audio_;
  std::unique_ptr<WebClient> web_;
  DesktopPlugin plugin_;
};

}  // namespace brothwick::host
