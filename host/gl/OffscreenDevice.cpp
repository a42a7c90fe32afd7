/*
 * Makes a device on a hidden window; the hint must precede the start of SDL's video.
 */
#include <SDL.h>

#include "host/gl/GlWindow.h"
#include "host/gl/ScreenDevice.h"

namespace brothwick::host {

std::unique_ptr<ScreenDevice> MakeOffscreenDevice() {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  return MakeGlDevice(std::make_shared<GlWindow>("", 1, 1, SDL_WINDOW_HIDDEN));
}

}  // namespace brothwick::host
