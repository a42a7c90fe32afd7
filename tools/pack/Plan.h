#pragma once

#include <istream>
#include <string>

#include "runtime/compat/Vector.h"

namespace brothwick::pack {

// Turn drawn plans (see content/README.md), of the street and of the inside of a shop, into the
// files that the game reads: a cell a line. They throw a SourceError where a plan is wrong.
ByteArray MakeMap(const std::string& file, std::istream& text);
ByteArray MakeLayout(const std::string& file, std::istream& text);

}  // namespace brothwick::pack
