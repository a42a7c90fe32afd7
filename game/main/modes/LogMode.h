#pragma once

#include "game/main/modes/MapMode.h"

namespace brothwick {

// The game goes on under the log page of the running month. What the player chooses there he is
// shown on the map.
class LogMode : public MapMode {
 public:
  explicit LogMode(GameForm& form);

  SoftKeys GetSoftKeys() const override { return {SOFT_NONE, SOFT_MODORU}; }
  void Key() override;
  bool IsTimeRunning() const override { return true; }
  bool IsMapTouchable() const override { return false; }
  Ptr<SubForm> GetWindow() const override { return page_.get(); }
  void Draw(Graphics& g) override;

 private:
  const Ref<SubForm> page_;
};

}  // namespace brothwick
