#pragma once

#include "game/main/modes/BuildState.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

namespace data {
class ChipModel;
}

// Lays a floor: the first select sets one corner, the second one the other.
class FloorMode : public BuildState {
 public:
  FloorMode(GameForm& form, data::ChipModel& model);

  MapPointer::Grip TouchDown(Point place) override;
  bool Tap(Point place) override;

  // All cells between two corners on which a floor can lie.
  static Vector<Point> GetBuildRoadList(const ShopMap& map, Point corner, Point other);

 protected:
  bool IsAllowed(const ShopChip& chip) const override;
  void Select(ShopChip& chip) override;
  void BackToMenu() override { OpenMenu(&model_); }
  Point GetGripCell() const override;
  void DrawPlan(Graphics& g, Point cell) const override;
  Guide GetGuide() const override;

 private:
  Vector<Point> GetCells() const;
  int64_t GetBuildRoadPrice() const;

  data::ChipModel& model_;
  std::optional<Point> start_;
  bool isStartTouched_ = false;  // by the finger that is still down
};

}  // namespace brothwick
