#pragma once

#include <array>

#include "game/data/BaseData.h"
#include "game/data/RamenFormula.h"
#include "game/data/RamenParams.h"

namespace brothwick::data {

// What a soup parameter and the noodles make of each other when they meet in a bowl. A row belongs
// to the soup parameter of its place.
class RamenCalc : public BaseData {
 public:
  // What of the noodles the soup meets.
  enum NoodlesType : int { NOODLES_FLAVOR, NOODLES_TEXTURE, NOODLES_WATER, NOODLES_FORM };

  void DataLoad(StringArrayStream& columns) override;

  struct Gain {
    RamenParam param;
    int amount;
  };
  // A little more or less each time. Parameters that gain nothing are left out.
  Vector<Gain> GetParam(NoodlesType type, const SoupParams& soup,
                        const NoodlesParams& noodles) const;
  int GetSum(RamenParam param, NoodlesType type, const SoupParams& soup,
             const NoodlesParams& noodles) const;

 private:
  // The form is thickness and shape, with formulas of their own.
  std::array<Vector<RamenFormula>, NOODLES_FORM + 2> calc_;
};

}  // namespace brothwick::data
