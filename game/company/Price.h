#pragma once

#include <cstdint>

namespace brothwick {

// What something takes from the company.
struct Price {
  int64_t money = 0, points = 0;  // soul points
};

}  // namespace brothwick
