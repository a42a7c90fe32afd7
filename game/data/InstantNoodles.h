#pragma once

#include "game/data/InstantGoods.h"
#include "game/data/NoodlesParams.h"

namespace brothwick::data {

// Ready-made noodles. They also know how long any noodles boil.
class InstantNoodles : public InstantGoods {
 public:
  void DataLoad(StringArrayStream& columns) override;

  NoodlesParams GetParams() const;
  int GetWaterRatio() const { return WATER_RATIO_LIST.at(waterRatioIndex_).ratio; }
  String GetBoilTime() const { return GetBoilTime(waterRatioIndex_, thickType_); }

  static String GetBoilTime(int waterRatioIndex, int thickType);  // in words
  // How far it is from there to the next longer word, per cent.
  static int GetBoilTimeRatio(int waterRatioIndex, int thickType);

  void DrawIcon(Graphics& g, float x, float y) const override { DrawPacket(g, x, y, 0); }

  int flavor_ = 0, texture_ = 0;
  int waterRatioIndex_ = 0;
  int thickType_ = 0, shapeType_ = 0;
};

}  // namespace brothwick::data
