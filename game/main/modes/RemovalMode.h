#pragma once

#include "game/main/modes/BuildState.h"

namespace brothwick {

class StoreInfo;

// Pulls down buildings, branches and floors. For a branch it asks first; of a floor it takes all
// between two corners. A cell that has just been cleared rests for a moment, so that a double tap
// doesn't take the floor as well.
class RemovalMode : public BuildState {
 public:
  using BuildState::BuildState;

  void Key() override;

 protected:
  bool IsAllowed(const ShopChip& chip) const override;
  void Select(ShopChip& chip) override;
  void BackToMenu() override { OpenMenu(BuildTool::Remove); }
  void DrawPlan(Graphics& g, Point cell) const override;
  void DrawCursor(Graphics& g, Point cell) const override;
  Guide GetGuide() const override;

 private:
  void DestructBuilding(const ShopChip& chip);
  void DestructStore();
  void ShowChange(Point cell);  // in fame, of all that stood near what is gone

  std::optional<Point> start_;  // of the floor
  Ptr<StoreInfo> doomed_;       // while the player is asked
  struct Cleared {
    Point cell;
    int until;  // the frame from which it can be chosen again
  };
  std::optional<Cleared> cleared_;
};

}  // namespace brothwick
