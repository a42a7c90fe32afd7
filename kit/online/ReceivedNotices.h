#pragma once

#include <optional>
#include <span>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// What others have sent to the player while the game was closed, the oldest first. It outlives the
// program, line by line.
class ReceivedNotices {
 public:
  ReceivedNotices();

  int GetValuesNum() const { return values_.Size(); }
  std::optional<String> GetValue(int index) const;

  void UpdateValues(std::span<const String> arrived);
  void RemoveValues(std::span<const int> indices);  // those that there are
  void ClearValues();

 private:
  void SaveValues() const;

  Vector<String> values_;
};

}  // namespace brothwick
