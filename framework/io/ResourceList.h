#pragma once

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class JarInflater;

// One line of a pack's list: the number under which the game knows a picture, sheet or sound, its
// file, and how it differs from others.
struct ResourceLine {
  int number;
  String file;
  Vector<String> options;

  bool Has(StringView option) const;

  // "12 TAB file.png,option". Throws a FormatException that says what is wrong.
  explicit ResourceLine(StringView line);
};

// A pack without the list has nothing of its kind. Blank lines don't count.
Vector<ResourceLine> ReadResourceList(const JarInflater& archive, StringView list);

}  // namespace brothwick
