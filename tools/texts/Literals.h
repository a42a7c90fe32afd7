#pragma once

#include <string>
#include <vector>

#include "runtime/compat/Text.h"

namespace brothwick::texts {

struct Literal {
  int line;
  String text;
};

// The wide texts of a C++ source. Neighbours belong together, as the compiler sees them; comments
// and what only developers read in the log are left out.
std::vector<Literal> FindLiterals(const std::string& source);

}  // namespace brothwick::texts
