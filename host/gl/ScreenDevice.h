#pragma once

#include <memory>

#include "host/Device.h"

namespace brothwick::host {

class GlWindow;

// A device as the hosts see it: besides drawing, they say where the screen's picture is kept and
// when the window shows it.
class ScreenDevice : public Device {
 public:
  // What target 0 and ReadTexture(0) mean from now on: one of this device's own textures.
  virtual void SetScreen(TextureId picture) = 0;
  virtual TextureId GetTarget() = 0;
  // Stretches a texture over the whole window. The host swaps the buffers afterwards.
  virtual void Show(TextureId picture) = 0;
  // The card has forgotten everything and there is a new context: draws as if nothing had happened.
  virtual void Restore() = 0;
};

// Draws in the window's OpenGL context, and renews it when a crash of the card's driver takes it
// away.
std::unique_ptr<ScreenDevice> MakeGlDevice(std::shared_ptr<GlWindow> window);

// The same without a window or a display. Throws where there is no OpenGL at all.
std::unique_ptr<ScreenDevice> MakeOffscreenDevice();

}  // namespace brothwick::host
