#pragma once

#include <istream>
#include <string>

#include "runtime/compat/Vector.h"

namespace brothwick::pack {

// Reads a language pack (see content/README.md), which the game takes as it is. Throws a
// SourceError where the game could not use it, or would leave something out.
ByteArray CheckLanguage(const std::string& file, std::istream& text);

}  // namespace brothwick::pack
