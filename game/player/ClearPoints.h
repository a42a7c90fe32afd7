#pragma once

#include <array>
#include <cstdint>

namespace brothwick {

class Player;

// What a company has achieved by the end of its years, and how much of the final result each
// achievement is worth.
struct ClearPoints {
  enum Achievement : int { GRADE, RALLIES, REGULARS, GUESTS, CLERKS, SHOPS, ACHIEVEMENT_END };

  static ClearPoints Of(const Player& player);

  int64_t GetPoints(Achievement achievement) const;
  int64_t GetTotal() const;

  std::array<int, ACHIEVEMENT_END> values{};
};

}  // namespace brothwick
