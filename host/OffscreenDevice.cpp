#include <SDL.h>

#include "host/GlWindow.h"
#include "host/ScreenDevice.h"

namespace brothwick::host {
namespace {

// Loading the driver takes longer than drawing many a picture, so it stays for the next device.
void KeepDriver() {
  static const bool isKept =
      SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && SDL_GL_LoadLibrary(nullptr) == 0;
  static_cast<void>(isKept);
}

}  // namespace

std::unique_ptr<ScreenDevice> MakeOffscreenDevice() {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  KeepDriver();
  return MakeGlDevice(std::make_shared<GlWindow>("", 1, 1, SDL_WINDOW_HIDDEN));
}

}  // namespace brothwick::host
