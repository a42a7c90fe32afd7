#pragma once

#include "publisher/net/Wire.h"

namespace brothwick::sg {

constexpr int32_t kSuccess = 10000;

// What every answer begins with.
struct Answer {
  int32_t errorCode = 0;

  template <class Wire>
  void Fields(Wire& wire) {
    wire.Always(1, errorCode);
  }
};

// A message without fields.
struct Nothing {
  template <class Wire>
  void Fields(Wire&) {}
};

}  // namespace brothwick::sg
