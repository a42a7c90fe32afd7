#pragma once

#include "game/main/modes/MapMode.h"

namespace brothwick {

// The game goes on under the log page of the running month. What the player chooses there he is
// shown on the map.
class LogMode : public MapMode {
 public:
  // Where the player was in it: it opens there again, so that he can go from shop to shop.
  struct Place {
    int tab = 0, row = 0;
  };
  LogMode(GameForm& form, Place place);

  SoftKeys GetSoftKeys() const override { return {SOFT_NONE, SOFT_MODORU}; }
  void Key() override;
  bool IsTimeRunning() const override { return true; }
  bool IsMapInView() const override { return false; }
  Ptr<SubForm> GetWindow() const override { return page_.get(); }
  void Draw(Graphics& g) override;

 private:
  const Ref<SubForm> page_;
};

}  // namespace brothwick
