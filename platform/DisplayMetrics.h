#pragma once

#include "host/Host.h"
#include "host/Screen.h"

namespace brothwick {

// The screen as a phone describes its own. A desktop tells its size, and has the density of the
// phones for which the game was drawn.
struct DisplayMetrics {
  static constexpr float Density = 1.6f, ScaledDensity = 1.6f, XDPI = 1.6f, YDPI = 1.6f;
  static constexpr int DensityDPI = 240;

  static int GetWidthPixels() { return host::Host::Get().GetScreen().GetWidth(); }
  static int GetHeightPixels() { return host::Host::Get().GetScreen().GetHeight(); }
};

}  // namespace brothwick
