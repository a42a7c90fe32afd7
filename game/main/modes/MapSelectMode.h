#pragma once

#include "game/main/modes/MapMode.h"

namespace brothwick {

// The player chooses between the street and the lane.
class MapSelectMode : public MapMode {
 public:
  static constexpr int kNoMap = 2;  // a tap on a region where the company has no shop

  using MapMode::MapMode;

  SoftKeys GetSoftKeys() const override { return {SOFT_NONE, SOFT_MODORU}; }
  void Key() override;
  bool IsMapInView() const override { return false; }
  void Draw(Graphics& g) override;
};

}  // namespace brothwick
