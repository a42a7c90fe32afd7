#pragma once

#include "game/main/modes/BuildState.h"

namespace brothwick {

class StoreInfo;

// Pulls down buildings, branches and floors. For a branch it asks first; of a floor it takes all
// between two corners.
class RemovalMode : public BuildState {
 public:
  using BuildState::BuildState;

  void Key() override;

 protected:
  bool IsAllowed(const ShopChip& chip) const override;
  void Select(ShopChip& chip) override;
  void DrawPlan(Graphics& g, Point cell) const override;
  void DrawCursor(Graphics& g, Point cell) const override;
  Guide GetGuide() const override;

 private:
  void DestructBuilding(const ShopChip& chip);
  void DestructStore();
  void ShowChange();  // in fame, of all that stood near

  std::optional<Point> start_;  // of the floor
  Ptr<StoreInfo> doomed_;       // while the player is asked
};

}  // namespace brothwick
