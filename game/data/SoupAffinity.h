#pragma once

#include "game/data/BaseData.h"

namespace brothwick::data {

class SoupMaterial;

// Two kinds of soup materials that go well together: the second one in the pot gives more.
class SoupAffinity : public BaseData {
 public:
  void DataLoad(StringArrayStream& columns) override;

  bool CheckAffinity(const SoupMaterial& m1, const SoupMaterial& m2) const;

  String name_;
  int64_t addRatio_ = 0;     // a FixFloat
  Array<Array<int>> types_;  // of each of the two, the type and the kind within it, -1 for any
};

}  // namespace brothwick::data
