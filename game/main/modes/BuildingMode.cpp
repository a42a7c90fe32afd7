/*
 * Places copies of one model on the shop map, turned to whichever side it has a picture for. The
 * constructor brings the cursor to a cell where the model may stand; from then on BuildState calls
 * the overrides to test a cell, build there and draw the plan. All of them read the same model and
 * angle, so the plan shows what a select would build.
 */
#include "game/main/modes/BuildingMode.h"

#include "game/data/ChipModel.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/player/Constructing.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {

using data::ChipModel;

BuildingMode::BuildingMode(GameForm& form, data::ChipModel& model)
    : BuildState(form), model_(model) {
  model_.new_ = Lib::NO;
  // Can't move to the base constructor, where IsAllowed is still pure virtual.
  BeginWhere([this](const ShopChip& chip) { return BuildingMode::IsAllowed(chip); });
}

MapMode::SoftKeys BuildingMode::GetSoftKeys() const {
  return {model_.IsRotate() ? SOFT_ROTATE : SOFT_NONE, SOFT_TOJIRU};
}

int BuildingMode::Turn(const ChipModel& model, int angle) {
  // Tries the other three quarter turns in order. With pictures for 1 and 3 only, 1 skips 2 and
  // gives 3, and 3 skips 0 and gives 1. A model with one picture keeps its angle.
  for (int turns = 1; turns < 4; turns++) {
    const int next = (angle + turns) % 4;
    if (model.GetSebID(next) != -1) return next;
  }
  return angle;
}

bool BuildingMode::IsAllowed(const ShopChip& chip) const {
  return Constructing::CanStand(GetMap(), model_, chip.cell_, angle_);
}

void BuildingMode::Select(ShopChip& chip) {
  // Stock counts only for models with noNumLimit_ set, and is asked after the price, so one
  // refusal gives one message.
  if (!CanPay(model_.buildCost_) || (model_.noNumLimit_ && !IsInStock(model_))) return;
  PlaySe(RESSND_SE_SECCHI);
  Constructing::Build(GetMap(), model_, chip.cell_, angle_);
  UpdateMap();
}

// An entrance has few places to stand, and anything else a reach.
void BuildingMode::DrawModel(Graphics& g, const ShopMap& map, const ChipModel& model, Point cell,
                             int angle) {
  const bool isEntrance = model.type_ == ChipModel::TYPE_ENTRANCE;
  for (const Point place :
       isEntrance ? map.GetEntranceBuildPos(angle) : ShopBuild::GetReach(model, cell)) {
    if (map.GetMapChip(place)) MarkCell(g, place);
  }
  const Point corner = MapBase::GetCellPos(cell);
  model.Draw(g, corner.X, corner.Y, angle);
}

void BuildingMode::DrawPlan(Graphics& g, Point cell) const {
  if (IsPlanShown()) DrawModel(g, GetMap(), model_, cell, angle_);
}

std::optional<int> BuildingMode::GetRemaining() const {
  return model_.noNumLimit_ ? std::optional(model_.GetNum()) : std::nullopt;
}

BuildState::Guide BuildingMode::GetGuide() const { return {model_.name_, model_.buildCost_}; }

}  // namespace brothwick
