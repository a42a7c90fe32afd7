#pragma once

#include "game/map/VisitLine.h"
#include "game/map/ZSortList.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class ShopChip;

namespace data {
class BuildCombo;
class ChipModel;
}  // namespace data

// A building on a map: an entrance, or something that guests visit or look at. It covers a
// rectangle of cells and belongs to the last of them, the one with the largest row and column.
class ShopBuild final : public MapFigure {
 public:
  ShopBuild() = default;  // to be loaded
  enum class Stage { Scaffolding, Finished };
  ShopBuild(int modelID, Stage stage) : modelID_(modelID), build_(stage == Stage::Finished) {}

  data::ChipModel& GetModel() const;
  // The cells that one covers which belongs to that cell and faces there.
  static Rect GetArea(const data::ChipModel& model, Point cell, int angle);
  // Those that it pleases from there, its own one included; some may lie beside the map.
  static Vector<Point> GetReach(const data::ChipModel& model, Point cell);
  bool IsEntrance() const;
  int GetBuildFrame() const;                      // the picture of the scaffolding
  int GetPointGetRatio() const;                   // how near the next soul point is, per cent
  bool AddPointCount();                           // a visit; true when it brings a soul point
  void UpdateParam();                             // its popularity, from the buildings around it
  void Draw(Graphics& g, int x, int y) override;  // with its visitor

  // Who is shown inside.
  struct Visitor {
    int customer = -1;  // a row of Customer
    int seb = -1, frame = -1;
  };

  Ptr<ShopChip> parentChip_;
  Rect area_;          // cells
  int modelID_ = -1;   // a row of ChipModel
  bool build_ = true;  // finished
  int buildTime_ = 0;  // ticks so far
  int pointGetCount_ = 0;
  Visitor visitor_;
  VisitLine line_;

  bool noRoad_ = false;  // nobody can reach it
  int popular_ = 0;
  Vector<Ptr<ShopBuild>> effect_;  // those whose reach covers it
  Vector<Ptr<const data::BuildCombo>> combo_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(modelID_, build_, buildTime_, pointGetCount_);
  }
};

}  // namespace brothwick
