#pragma once

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// One line of a pack's list: the number under which the game knows a picture, sheet or sound, its
// file, and how it differs from others.
struct ResourceLine {
  int number;
  String file;
  Vector<String> options;
  Size standardSize;  // that the game counts in, for a finer picture; else 0

  bool Has(StringView option) const;

  // "12 TAB file.png,option,240x320". Throws a FormatException that says what is wrong.
  explicit ResourceLine(StringView line);
};

}  // namespace brothwick
