#pragma once

#include "framework/app/FormManagerBase.h"

namespace brothwick {

// The game's stack of forms, updated 20 times a second.
class FormManager : public FormManagerBase {
 public:
  static constexpr int kFramesPerSecond = 20;

  FormManager() { SetTargetFps(kFramesPerSecond); }
};

}  // namespace brothwick
