#pragma once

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
