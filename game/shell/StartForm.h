#pragma once

#include "framework/io/ResourceManager.h"
#include "game/shell/MyFormBase.h"

namespace brothwick {

// The street on a fine day, the name of the game above it, and the way out.
class StartForm : public MyFormBase {
 public:
  StartForm() : MyFormBase(FORMID_BOOT) {}

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;

 private:
  void DrawLogo(Graphics& g, float x) const;

  ResourceManager pictures_;
};

}  // namespace brothwick
