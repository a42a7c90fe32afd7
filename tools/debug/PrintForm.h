#pragma once

#include "game/forms/MyFormBase.h"

namespace brothwick {

// How fast the game runs and what it needs for that, over everything else, but never over what can
// be pressed.
class PrintForm : public MyFormBase {
 public:
  PrintForm() : MyFormBase(FORMID_PRINT) {}

  bool Init() override { return true; }  // nobody presses its keys
  void Draw(Graphics& g) override;
  bool CheckMainWindow() override { return false; }
};

}  // namespace brothwick
