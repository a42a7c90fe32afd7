#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "runtime/compat/Text.h"

namespace brothwick {

// The phone as the program sees it, from any thread; on a desktop the host stands in for it.
class MivraPlugin {
 public:
  static void ShowToast(StringView text);                  // a line that goes away by itself
  static void Vibrator(std::span<const int64_t> pattern);  // milliseconds of pause and vibration

  // Keeps a picture for the player. "{date}" in the name becomes the date and time; a name without
  // a dot is an extension, and the date its name. Gives the path, none when it could not be stored.
  static std::optional<String> SaveToSd(StringView file, std::span<const uint8_t> data);

  // Percent by which a layout of this size is enlarged to fill the window.
  static float GetScaleRatio(int width, int height);
  static void Fullscreen(bool enable);
  static bool IsFullscreen();

  static String GetModel();
  static String GetPackageName();
  static String GetReleaseNumber();  // "5.0"
};

}  // namespace brothwick
