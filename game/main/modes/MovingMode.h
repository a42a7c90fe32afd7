#pragma once

#include "game/main/modes/BuildState.h"

namespace brothwick {

// Moves a building: the first select takes it up, the second one puts it down. Until then it stays
// where it is.
class MovingMode : public BuildState {
 public:
  using BuildState::BuildState;

  SoftKeys GetSoftKeys() const override;

 protected:
  bool IsAllowed(const ShopChip& chip) const override;
  void Select(ShopChip& chip) override;
  void LeftKey() override;
  void BackToMenu() override { OpenMenu(BuildTool::Move); }
  void DrawPlan(Graphics& g, Point cell) const override;
  void DrawCursor(Graphics& g, Point cell) const override;
  Guide GetGuide() const override;

 private:
  struct Carried {
    Point from;
    int model;
    int angle;
  };
  std::optional<Carried> carried_;
};

}  // namespace brothwick
