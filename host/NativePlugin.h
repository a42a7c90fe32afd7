#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace brothwick::host {

enum class DialogKind { Info, Warning, Error, YesNo, YesNoCancel };
enum class DialogButton { Ok = 1, Cancel = 2, Yes = 4, No = 8 };

struct Battery {
  std::optional<int> percent;  // none without a battery
  bool isCharging = false;
};

struct TextPanel {
  std::string label;
  std::string text;
  int inputMode = 0;
  int maxLength = 0;          // 0 is any length
  std::string confirm, back;  // the labels of the two buttons
};

// What the program asks of the phone, or of the desktop that stands in for it. Dialogs and the text
// panel work before the first frame and after a failed one.
class NativePlugin {
 public:
  virtual ~NativePlugin() = default;

  // Blocks until the player has answered; no hook runs meanwhile.
  virtual DialogButton ShowDialog(DialogKind kind, std::string_view title,
                                  std::string_view text) = 0;
  virtual void ShowToast(std::string_view text) = 0;

  // The text panel: shown, then polled until it has an answer. None is "back".
  virtual void ShowTextPanel(const TextPanel& panel) = 0;
  virtual bool IsTextPanelOpen() = 0;
  virtual std::optional<std::string> TakeText() = 0;
  // The same in one call, which blocks.
  virtual std::optional<std::string> AskText(const TextPanel& panel) = 0;

  virtual void OpenUrl(std::string_view url) = 0;  // a page of the web or a letter; else throws
  // A notice of the desktop, also while the window is hidden; false where there are none. Takes up
  // to two seconds, so a thread of its own asks for it.
  virtual bool Notify(std::string_view text) = 0;
  virtual void Vibrate(std::span<const int64_t> pattern) = 0;

  // The language that the device is set to, like "fr", and the one that the host's own buttons
  // speak from now on: "ja" or "en".
  virtual std::string GetLanguage() = 0;
  virtual void SetLanguage(std::string_view language) = 0;
  virtual std::string GetCountry() = 0;   // "FR"; empty: not known
  virtual std::string GetTimeZone() = 0;  // "Asia/Tokyo"

  virtual std::string GetDeviceModel() = 0;
  virtual std::string GetSystem() = 0;     // "Debian GNU/Linux 12 (bookworm)"
  virtual std::string GetProcessor() = 0;  // as it calls itself
  virtual std::string GetPackageName() = 0;
  virtual Battery GetBattery() = 0;
  virtual int64_t GetFreeMemory() = 0;
  virtual int64_t GetTotalMemory() = 0;

  // Keeps a picture where the player finds it and gives its path; none when that fails.
  virtual std::optional<std::string> SavePicture(std::string_view name,
                                                 std::span<const uint8_t> png) = 0;
};

}  // namespace brothwick::host
