#pragma once

#include <istream>
#include <string>

#include "runtime/compat/Vector.h"

namespace brothwick::pack {

// Turns a translator's file, in the PO form that translation programs read and write, into the
// game's own: a text a line, its translation behind a tab. Texts without one are left out. Throws a
// SourceError where the file is wrong.
ByteArray MakeTranslations(const std::string& file, std::istream& text);

}  // namespace brothwick::pack
