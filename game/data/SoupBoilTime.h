#pragma once

#include "game/data/BaseData.h"

namespace brothwick::data {

// How a soup material goes on boiling: the share that it gives again for each material that is
// added after it, the first one at once.
class SoupBoilTime : public BaseData {
 public:
  void DataLoad(StringArrayStream& columns) override;

  Vector<float> time_;
};

}  // namespace brothwick::data
