#pragma once

#include "tests/TestHost.h"

namespace brothwick {

// A host that draws at once, as with a window. A frame has ended when its picture is there, not
// when the driver's threads have got their orders.
class DrawingHost : public TestHost {
 public:
  host::ScreenDevice& GetDevice() override { return *device_; }
  void RunFrame() {
    TestHost::RunFrame();
    device_->ReadTexture(0, {0, 0, 1, 1});
  }

 private:
  std::unique_ptr<host::ScreenDevice> device_ = host::MakeOffscreenDevice();
};

}  // namespace brothwick
