#pragma once

#include <array>
#include <optional>

#include "game/data/BaseData.h"
#include "game/data/Get.h"

namespace brothwick::data {

// A box that a beaten rival leaves behind. The rarer its look, the better what is in it.
class Casket : public BaseData {
 public:
  void DataLoad(StringArrayStream& columns) override;

  struct Prize {
    int look;
    Get content;
  };
  std::optional<Prize> Lottery() const;

 private:
  enum Script : int { SCR_POINT, SCR_MEDAL, SCR_ITEM, SCR_TOPPING };

  Array<int> ratio_;                       // a chance for each look
  std::array<Array<Array<int>>, 3> gets_;  // of each look: chance, kind and three numbers
};

}  // namespace brothwick::data
