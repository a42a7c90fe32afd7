/*
 * Declares the plugin that a desktop host gives the program for dialogs, texts and facts about the
 * device. It keeps a reference to its host and reads the options through it when asked for the
 * language.
 */
#pragma once

#include "host/NativePlugin.h"

namespace brothwick::host {

class HostBase;

// The desktop in the phone's place.
class DesktopPlugin : public NativePlugin {
 public:
  // Calls nothing on the host, so a host can pass itself while it is still being built.
  explicit DesktopPlugin(HostBase& host) : host_(host) {}

  DialogButton ShowDialog(DialogKind kind, std::string_view title, std::string_view text) override;
  void ShowToast(std::string_view text) override;

  void ShowTextPanel(const TextPanel& panel) override;
  bool IsTextPanelOpen() override;
  std::optional<std::string> TakeText() override;
  std::optional<std::string> AskText(const TextPanel& panel) override;

  void OpenUrl(std::string_view url) override;
  void Vibrate(std::span<const int64_t>) override {}

  std::string GetLanguage() override;
  std::string GetCountry() override;
  std::string GetTimeZone() override;

  std::string GetDeviceModel() override;
  std::string GetReleaseText() override;
  std::string GetPackageName() override { return "brothwick"; }
  int64_t GetFreeMemory() override;
  int64_t GetTotalMemory() override;

  std::optional<std::string> SavePicture(std::string_view name,
                                         std::span<const uint8_t> png) override;

 protected:
  // Not owned: the host must outlive the plugin.
  HostBase& host_;

 private:
  // Empty until the first ShowTextPanel; each later panel replaces the one before.
  std::optional<TextPanel> textPanel_;
};

}  // namespace brothwick::host
