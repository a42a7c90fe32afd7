/*
 * Declares the desktop's substitute for a phone's native plugin, along with the facts it reports.
 * A host fills in DeviceFacts and hands it over once; most getters then read from that copy, and
 * the two functions in it are called anew for each question. Whatever has to appear in front of
 * the player goes through HostBase.
 */
#pragma once

#include <functional>
#include <memory>

#include "host/NativePlugin.h"

namespace brothwick::host {

// Declared but not included, since references and shared pointers need no more here.
class HostBase;
class Panel;

// What a device says of itself.
struct DeviceFacts {
  std::string model;
  std::string system, processor;
  std::string language = "ja";
  std::string country = "JP";  // empty: not known
  std::string timeZone = "Asia/Tokyo";
  // Both readers have a default, so they can be called without a check by a host that sets
  // neither.
  std::function<Battery()> readBattery = [] { return Battery(); };
  std::function<int64_t()> readFreeMemory = [] { return int64_t{1} << 30; };
};

// Stands in for the phone on both hosts. Its dialogs and its text panel are drawn by the host.
class HostPlugin : public NativePlugin {
 public:
  HostPlugin(HostBase& host, DeviceFacts facts);

  DialogButton ShowDialog(DialogKind kind, std::string_view title, std::string_view text) override;
  void ShowToast(std::string_view text) override;

  // Does not wait: the program asks IsTextPanelOpen and then fetches the result with TakeText.
  // AskText does all of it in one call.
  void ShowTextPanel(const TextPanel& panel) override;
  bool IsTextPanelOpen() override;
  std::optional<std::string> TakeText() override;
  std::optional<std::string> AskText(const TextPanel& panel) override;

  void OpenUrl(std::string_view url) override;
  bool Notify(std::string_view text) override;
  void Vibrate(std::span<const int64_t>) override {}

  std::string GetLanguage() override { return facts_.language; }
  // Changes the labels of dialog buttons, not what GetLanguage answers.
  void SetLanguage(std::string_view language) override { buttonLanguage_ = language; }
  std::string GetCountry() override { return facts_.country; }
  std::string GetTimeZone() override { return facts_.timeZone; }

  std::string GetDeviceModel() override { return facts_.model; }
  std::string GetSystem() override { return facts_.system; }
  std::string GetProcessor() override { return facts_.processor; }
  std::string GetPackageName() override { return "brothwick"; }
  Battery GetBattery() override { return facts_.readBattery(); }
  int64_t GetFreeMemory() override { return facts_.readFreeMemory(); }
  int64_t GetTotalMemory() override;

  std::optional<std::string> SavePicture(std::string_view name,
                                         std::span<const uint8_t> png) override;

 private:
  std::shared_ptr<Panel> MakeTextPanel(const TextPanel& panel);

  HostBase& host_;
  DeviceFacts facts_;
  // Must stay below facts_, from which it is initialised.
  std::string buttonLanguage_ = facts_.language;
  std::shared_ptr<Panel> textPanel_;
};

}  // namespace brothwick::host
