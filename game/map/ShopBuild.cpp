/*
 * Works out what a building covers, whom it reaches and how popular it is, mostly from its row in
 * the model table. UpdateParam reads the list of buildings that affect this one, so that list must
 * be filled beforehand. Visits are counted towards soul points, and drawing takes its picture from
 * the current visitor.
 */
#include "game/map/ShopBuild.h"

#include "framework/io/ResourceManager.h"
#include "game/data/BuildCombo.h"
#include "game/data/ChipModel.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/MapLayers.h"

namespace brothwick {

using data::ChipModel;

ChipModel& ShopBuild::GetModel() const {
  return *DataTables::GetInstance().chipModelList_[modelID_];
}

Rect ShopBuild::GetArea(const ChipModel& model, Point cell, int angle) {
  // Even angles swap the sides. Sizes W 1 and H 2 at angle 0 give 2 columns and 1 row, so cell (5,
  // 5) covers (4, 5) and (5, 5).
  const bool isTurned = angle % 2 == 0;
  const int width = isTurned ? model.sizeH_ : model.sizeW_;
  const int height = isTurned ? model.sizeW_ : model.sizeH_;
  return {cell.X - width + 1, cell.Y - height + 1, width, height};
}

// An odd range is a disc, an even one a square.
Vector<Point> ShopBuild::GetReach(const ChipModel& model, Point cell) {
  const int range = model.GetParam(ChipModel::PARAM_EFFECT_AREA), half = range / 2;
  Vector<Point> cells;
  for (int y = -range; y <= range; y++) {
    for (int x = -range; x <= range; x++) {
      // Range 3 takes cells up to distance 2, 13 in all; range 2 takes a square of 3 by 3.
      const bool isInReach = range % 2 == 1 ? x * x + y * y <= (half + 1) * (half + 1)
                                            : std::max(std::abs(x), std::abs(y)) <= half;
      if (isInReach) cells.AddElement(cell + Point{x, y});
    }
  }
  return cells;
}

bool ShopBuild::IsEntrance() const { return GetModel().type_ == ChipModel::TYPE_ENTRANCE; }

int ShopBuild::GetBuildFrame() const {
  // One picture for every 20 per cent; the cap keeps 100 per cent on the last one, number 4.
  return std::min(Lib::GetRatio(buildTime_, GetModel().buildTime_) / 20, 4);
}

int ShopBuild::GetPointGetRatio() const {
  const int interval = GetModel().GetParam(ChipModel::PARAM_EFFECT_POINT_GET_INTERVAL);
  // Interval 0 needs 25 visits for a point, interval 1 needs 50. Adding 1 also keeps the divisor
  // from being zero.
  return Lib::GetRatio(pointGetCount_, (interval + 1) * 25);
}

bool ShopBuild::AddPointCount() {
  pointGetCount_++;
  if (GetPointGetRatio() < 100) return false;
  pointGetCount_ = 0;
  return true;
}

void ShopBuild::UpdateParam() {
  popular_ = GetModel().GetParam(ChipModel::PRAME_EFFECT_THIS_POPULAR);
  combo_.RemoveAllElements();
  for (const Ptr<ShopBuild>& other : effect_) {
    popular_ += other->GetModel().GetParam(ChipModel::PARAM_EFFECT_POPULAR);
    for (const auto& combo : DataTables::GetInstance().buildComboList_) {
      if (!combo->Combo(GetModel(), other->GetModel())) continue;
      combo->find_ = Lib::YES;
      // A combination counts once for this building, even if several neighbours form it, while
      // each neighbour's own effect above is added every time.
      if (combo_.Contains(combo.get())) continue;
      combo_.AddElement(combo.get());
      popular_ += combo->popular_;
    }
  }
  // Comes last, so the combinations are still recorded and marked as found for a building without
  // a road.
  if (noRoad_) popular_ = 0;
}

void ShopBuild::Draw(Graphics& g, int x, int y) {
  constexpr int kHeadMark = -300;
  const ResourceManager& pack = GetModel().GetResource();
  const Seb& sheet = pack.GetSeb(visitor_.seb);
  x += MapLayers::GetFlipShift(sheet);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    const auto sprite = sheet.GetSprite(visitor_.frame, layer);
    if (!sprite) continue;
    // This marker is replaced by the visitor's head, so the visitor must be a valid row when the
    // sheet has one. Other negative ids draw nothing.
    if (sprite->texId == kHeadMark) {
      const auto& customers = DataTables::GetInstance().customerList_;
      customers[visitor_.customer]->DrawHead(g, x + sprite->x, y + sprite->y);
    } else if (sprite->texId >= 0) {
      Seb::Draw(g, x, y, pack.img, *sprite);
    }
  }
}

}  // namespace brothwick
