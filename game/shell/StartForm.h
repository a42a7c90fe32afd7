#pragma once

#include "game/shell/MyFormBase.h"

namespace brothwick {

// The curtain at the door: the name of the game, and the way out again.
class StartForm : public MyFormBase {
 public:
  StartForm() : MyFormBase(FORMID_BOOT) {}

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;
};

}  // namespace brothwick
