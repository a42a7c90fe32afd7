/*
 * Declares the host that owns the window, the sound, the web client, the threads and the clock,
 * and lends them out by reference. TakeInput and EndFrame are its share of the frame, and the
 * other private methods divide their work.
 */
#pragma once

#include "host/Audio.h"
#include "host/WebRequest.h"
#include "host/base/HostBase.h"
#include "host/base/HostPlugin.h"
#include "host/desktop/DesktopClock.h"
#include "host/desktop/FreeThreads.h"
#include "host/gl/GlWindow.h"

// References in the signatures below need no more than the names.
union SDL_Event;
struct SDL_KeyboardEvent;

namespace brothwick::host {

// A host with a window, a sound card and a player in front of it.
class DesktopHost : public HostBase {
 public:
  explicit DesktopHost(const Options& options);

  Audio& GetAudio() override { return *audio_; }
  Clock& GetClock() override { return clock_; }
  ScreenDevice& GetDevice() override { return *device_; }
  NativePlugin& GetPlugin() override { return plugin_; }
  PictureScreen& GetScreen() override { return screen_; }
  Threads& GetThreads() override { return threads_; }
  WebClient& GetWeb() override { return *web_; }

  void OpenPage(const std::string& url) override;
  bool Notify(const std::string& text) override;

 private:
  bool HasPlayer() const override { return true; }
  void TakeInput() override;
  void EndFrame() override;

  void Take(const SDL_Event& event);
  void TakeKey(const SDL_KeyboardEvent& event);
  void TakeWindowEvent(int event);
  void TakePointer(InputEvent event, int x, int y);
  void ShowIcon();
  void MeasureWindow();
  void SwitchTextInput();
  void ToggleFullscreen();

  // The order counts: members are built downwards and destroyed upwards, so device_, made from
  // window_, comes after it.
  FreeThreads threads_;
  DesktopClock clock_;
  PictureScreen screen_;
  std::shared_ptr<GlWindow> window_;
  std::unique_ptr<ScreenDevice> device_;
  std::unique_ptr<Audio> audio_ = OpenSoundCard();
  std::unique_ptr<WebClient> web_ = OpenWebClient(Patience::Moment);
  HostPlugin plugin_;
  // Stays 1 until MeasureWindow has found a window with a size.
  float pixelsPerPoint_ = 1;  // the pointer is measured in points
};

}  // namespace brothwick::host
