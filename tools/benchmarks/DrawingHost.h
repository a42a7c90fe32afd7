#pragma once

#include "tests/TestHost.h"

namespace brothwick {

// A host that draws at once, as with a window.
class DrawingHost : public TestHost {
 public:
  host::ScreenDevice& GetDevice() override { return *device_; }

 private:
  std::unique_ptr<host::ScreenDevice> device_ = host::MakeOffscreenDevice();
};

}  // namespace brothwick
