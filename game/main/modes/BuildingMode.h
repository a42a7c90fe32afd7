#pragma once

#include "game/main/modes/BuildState.h"

namespace brothwick {

namespace data {
class ChipModel;
}

// Puts up a building: one after the other, as long as there is money.
class BuildingMode : public BuildState {
 public:
  BuildingMode(GameForm& form, data::ChipModel& model);

  SoftKeys GetSoftKeys() const override;

  // Shared with whoever moves one.
  static int Turn(const data::ChipModel& model, int angle);  // to the next picture that there is
  static void DrawModel(Graphics& g, const ShopMap& map, const data::ChipModel& model, Point cell,
                        int angle);  // with the cells that it would reach

 protected:
  bool IsAllowed(const ShopChip& chip) const override;
  void Select(ShopChip& chip) override;
  void LeftKey() override { angle_ = Turn(model_, angle_); }
  void BackToMenu() override { OpenMenu(&model_); }
  void DrawPlan(Graphics& g, Point cell) const override;
  std::optional<int> GetRemaining() const override;
  Guide GetGuide() const override;

 private:
  data::ChipModel& model_;
  int angle_ = 1;
};

}  // namespace brothwick
