#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "host/NativePlugin.h"
#include "runtime/compat/JThread.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// The phone as the program sees it, from any thread; on a desktop the host stands in for it.
class MivraPlugin {
 public:
  // These wait for the player's answer, and the forms with them. Dialog and MainPanel translate and
  // check texts; use those.
  static host::DialogButton ShowDialog(host::DialogKind kind, StringView title, StringView text);
  static std::optional<String> ShowFepPanel(const host::TextPanel& panel);  // none is "back"

  static void ShowToast(StringView text);                  // a line that goes away by itself
  static void Vibrator(std::span<const int64_t> pattern);  // milliseconds of pause and vibration

  // Reminds the player, after so many milliseconds, by a notice of the desktop. It is forgotten
  // when the program ends before, or when the thread is interrupted that waits for its time.
  static JThread SendNotification(int64_t delay, StringView text);
  // Begins a letter in the player's own program. False when there is none.
  static bool LaunchMailer(StringView subject, StringView text);

  // Keeps a picture for the player. "{date}" in the name becomes the date and time. Gives the path,
  // none when it could not be stored.
  static std::optional<String> SaveToSd(StringView file, std::span<const uint8_t> data);
  // The same beside the saves, for as long as somebody works on it.
  static std::optional<String> SaveToTmpCaptureDirectory(StringView file,
                                                         std::span<const uint8_t> data);

  static host::Battery GetBatteryInfo();
  static String GetModel();
  static String GetPackageName();
};

}  // namespace brothwick
