#pragma once

#include "game/shell/MyFormBase.h"

namespace brothwick {

// The game itself. It shows the company, the date and the money, and saves.
class GameForm : public MyFormBase {
 public:
  GameForm() : MyFormBase(FORMID_GAME) {}

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;
};

}  // namespace brothwick
