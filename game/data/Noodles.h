#pragma once

#include "game/data/BaseData.h"
#include "game/data/NoodlesParams.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

// The pictures of noodles in a bowl. Only the first row is used.
class Noodles : public BaseData {
 public:
  void DataLoad(StringArrayStream& columns) override;

  static void Draw(Graphics& g, int x, int y, const NoodlesParams& noodles);

  Array<Array<int>> imgs_;  // of each shape, one for each thickness
};

}  // namespace brothwick::data
