#pragma once

#include "game/drawing/LibFlags.h"

namespace brothwick::data {

// Rows that the player has to find before they are of any use.
struct Findable {
  bool IsFound() const { return find_ == Lib::YES; }
  bool IsNew() const { return IsFound() && new_ == Lib::YES; }

  Lib::Flag find_ = Lib::NO;
  Lib::Flag new_ = Lib::YES;  // marked as new until the player has seen it
};

}  // namespace brothwick::data
