#pragma once

#include "game/data/BaseData.h"
#include "game/data/NoodlesParams.h"

namespace brothwick::data {

// How well one property of noodles suits each soup base. All rows together rate noodles and soup
// from 0 to 3.
class Compati : public BaseData {
 public:
  enum MainType : int { MAIN_TYPE_THICK, MAIN_TYPE_SHAPE, MAIN_TYPE_WATER, MAIN_TYPE_END };
  enum WaterClass : int { WATER_WET, WATER_NORMAL, WATER_DRY };

  void DataLoad(StringArrayStream& columns) override;

  static int GetCompati(const NoodlesParams& noodles, int soupType);

  MainType mainType_{};
  int subType_ = 0;  // a ThickType, ShapeType or WaterClass
  Array<int> rate_;  // a mark for each soup base
};

}  // namespace brothwick::data
