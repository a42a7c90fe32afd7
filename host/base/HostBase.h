#pragma once

#include <deque>
#include <optional>
#include <variant>

#include "host/Host.h"
#include "host/Script.h"
#include "host/Typeface.h"
#include "host/base/DiskFiles.h"
#include "host/base/InputState.h"
#include "host/base/PictureScreen.h"
#include "host/base/SettingsFile.h"
#include "host/gl/ScreenDevice.h"
#include "host/panel/Overlay.h"

namespace brothwick::host {

// What both hosts have in common: the order of a frame, the player's files, the panels over the
// picture, and the script that can play in the player's place. A subclass supplies window, clock,
// threads and sound.
class HostBase : public Host {
 public:
  int Run(Hooks& program) override;
  void Quit() override { quitting_ = true; }
  bool IsSessionOver() const override { return isSessionOver_; }

  // The same step by step, for tests and tools.
  void Start(Hooks& program);
  void RunFrame();
  int Stop();

  // Shows a panel, which takes all input until it has its answer.
  void Open(const std::shared_ptr<Panel>& panel);
  // The same, and holds the program up meanwhile: no hook runs. When the host is to quit, the
  // panel's last button is the answer.
  int Ask(const std::shared_ptr<Panel>& panel);
  void ShowNotice(std::string text);

  Picture TakePicture();  // what a player would see now
  virtual void OpenPage(const std::string& url) = 0;
  virtual bool Notify(const std::string& text) = 0;

  Files& GetFiles() override { return files_; }
  Input& GetInput() override { return input_; }
  Script& GetScript() override { return script_; }
  Settings& GetSettings() override { return settings_; }
  TypefaceLibrary& GetTypefaces() override { return *typefaces_; }
  ScreenDevice& GetDevice() override = 0;
  PictureScreen& GetScreen() override = 0;

 protected:
  explicit HostBase(const Options& options);

  virtual bool HasPlayer() const = 0;  // who could answer when the script is over
  virtual void TakeInput() = 0;        // hands what the player did to Receive
  virtual void EndFrame() = 0;         // shows the picture and lets time pass

  void Receive(InputEvent event);
  void CloseWindow();  // as the player does
  void EndSession();   // as the system does
  // Makes the screen as large as the window, or as the device can draw: then it is stretched.
  void FitScreen(int windowWidth, int windowHeight);
  void SetFocused(bool focused) { focused_ = focused; }
  void SetPaused(bool paused) { paused_ = paused; }
  Panel* GetOpenPanel() { return overlay_.GetTop(); }
  TextureId LayPicture();  // everything there is to see, in a texture

 private:
  using Reply = std::variant<int, std::string>;  // a button, or a text for the field

  int TurnAway();
  bool IsDeserted() const { return !HasPlayer() && script_.IsOver(); }  // nobody will do anything
  void AddVerbs();
  void AddKeyVerbs();
  void AddPointerVerbs();
  void AdvanceScript(const Panel* waiting);
  void Abandon(const ScriptError& error);
  void GiveReply(Reply reply);
  static void Answer(Panel& panel, const Reply& reply);
  void ReportChanges();
  void FitPicture();

  DiskFiles files_;
  const bool isAlone_ = files_.LockDataFolder();
  SettingsFile settings_;
  InputState input_;
  Script script_;
  std::deque<Reply> replies_;  // given before anybody asked
  std::unique_ptr<TypefaceLibrary> typefaces_ = OpenSystemTypefaces();
  Overlay overlay_{*typefaces_};

  Hooks* program_ = nullptr;
  TextureId picture_ = 0;  // the screen
  int pictureWidth_ = 0, pictureHeight_ = 0;
  int64_t nextStep_ = 0;  // when the next fixed step is due
  bool focused_ = true, reportedFocus_ = false;
  bool paused_ = false, reportedPause_ = false;
  bool isClosing_ = false;
  bool quitting_ = false;
  bool isSessionOver_ = false;
  std::optional<ScriptError> failure_;
};

}  // namespace brothwick::host
