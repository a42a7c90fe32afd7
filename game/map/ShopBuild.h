#pragma once

#include "game/map/VisitLine.h"
#include "runtime/math/Rect.h"

namespace brothwick {

class ShopChip;
class ShopMap;

namespace data {
class BuildCombo;
class ChipModel;
}  // namespace data

// A building on a map: an entrance, or something that guests visit or look at. It covers a
// rectangle of cells and belongs to the last of them, the one with the largest row and column.
class ShopBuild {
 public:
  ShopBuild() = default;  // to be loaded
  ShopBuild(int modelID, bool isBuilt) : modelID_(modelID), build_(isBuilt) {}

  data::ChipModel& GetModel() const;
  static Size GetArea(const data::ChipModel& model, int angle);  // in cells, if it faces there
  int GetBuildFrame() const;                                     // the picture of the scaffolding
  int GetPointGetRatio() const;  // how many visits it still takes to the next soul point, per cent
  bool AddPointCount();          // a visit; true when it brings a soul point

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

  int popular_ = 0;
  Vector<Ptr<ShopBuild>> effect_;  // those whose reach covers it
  Vector<Ptr<const data::BuildCombo>> combo_;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(modelID_, build_, buildTime_, pointGetCount_);
  }
};

}  // namespace brothwick
