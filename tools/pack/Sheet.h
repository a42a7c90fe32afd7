#pragma once

#include <istream>
#include <string>

#include "runtime/compat/Vector.h"

namespace brothwick::pack {

// Turns the text of a sprite sheet (see content/README.md) into the file that the game reads.
// Throws a SourceError where the text is wrong.
ByteArray MakeSheet(const std::string& file, std::istream& text);

}  // namespace brothwick::pack
