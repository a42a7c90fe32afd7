#pragma once

#include <optional>

#include "host/DiskFiles.h"
#include "host/Host.h"
#include "host/InputState.h"
#include "host/PictureScreen.h"
#include "host/ScreenDevice.h"
#include "host/Script.h"
#include "host/SettingsFile.h"
#include "host/Typeface.h"

namespace brothwick::host {

// What both hosts have in common: the order of a frame, the player's files, and the script that can
// play in the player's place. A subclass supplies window, clock, threads and sound.
class HostBase : public Host {
 public:
  int Run(Hooks& program) override;
  void Quit() override { quitting_ = true; }

  // The same step by step, for tests and tools.
  void Start(Hooks& program);
  void RunFrame();
  int Stop();

  Files& GetFiles() override { return files_; }
  Input& GetInput() override { return input_; }
  Script& GetScript() override { return script_; }
  Settings& GetSettings() override { return settings_; }
  TypefaceLibrary& GetTypefaces() override { return *typefaces_; }
  ScreenDevice& GetDevice() override = 0;
  PictureScreen& GetScreen() override = 0;

 protected:
  explicit HostBase(const Options& options);

  virtual void TakeInput() = 0;                // hands what the player did to Receive
  virtual void EndFrame(TextureId shown) = 0;  // shows the picture and lets time pass
  virtual bool IsOver() { return quitting_; }

  void Receive(InputEvent event);
  void ReportFocus(bool focused);
  void ReportPause(bool paused);

 private:
  void AddVerbs();
  void AdvanceScript();
  void FitPicture();

  DiskFiles files_;
  SettingsFile settings_;
  InputState input_;
  Script script_;
  std::unique_ptr<TypefaceLibrary> typefaces_ = OpenSystemTypefaces();

  Hooks* program_ = nullptr;
  TextureId picture_ = 0;  // the screen
  int pictureWidth_ = 0, pictureHeight_ = 0;
  int64_t nextStep_ = 0;  // when the next fixed step is due
  bool quitting_ = false;
  std::optional<ScriptError> failure_;
};

}  // namespace brothwick::host
