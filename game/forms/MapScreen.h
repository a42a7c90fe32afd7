#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class StoreInfo;

namespace data {
class ChipModel;
class StoreData;
}  // namespace data

// The map of the game in play, for the windows above it. What they start there begins when they
// have closed.
class MapScreen {
 public:
  static MapScreen& GetInstance();  // throws while no game is played

  virtual void ShowMap(int map) = 0;  // a ShopMap::Mode

  // For scenes on the map, which rests meanwhile: what its middle shows, and how close, in per
  // cent.
  virtual int GetScale() const = 0;
  virtual void LookAt(Point place, int scale) = 0;
  virtual Point ToWindow(Point place) const = 0;  // where a place on the map is seen
  virtual void MoveEffects() = 0;                 // by a frame: dust and numbers over it

  virtual void BuildMode(data::ChipModel& model) = 0;
  virtual void StoreBuildMode(data::StoreData& kind) = 0;
  virtual void AddWaitFloorMode(StoreInfo& branch) = 0;
  virtual void DestructMode() = 0;
  virtual void ReplaceMode() = 0;

 protected:
  MapScreen();
  ~MapScreen();
};

}  // namespace brothwick
