#pragma once

#include "game/main/modes/BuildState.h"

namespace brothwick {

namespace data {
class StoreData;
}

// Opens a branch. Once it has found its place, its queue has to be laid out: see QueueMode.
class BranchMode : public BuildState {
 public:
  BranchMode(GameForm& form, data::StoreData& kind);

  SoftKeys GetSoftKeys() const override { return {SOFT_ROTATE, SOFT_TOJIRU}; }

 protected:
  bool IsAllowed(const ShopChip& chip) const override;
  void Select(ShopChip& chip) override;
  void LeftKey() override { isTurned_ = !isTurned_; }
  void BackToMenu() override { OpenMenu(&kind_); }
  void DrawPlan(Graphics& g, Point cell) const override;
  Guide GetGuide() const override;

 private:
  data::StoreData& kind_;
  bool isTurned_ = false;
};

}  // namespace brothwick
