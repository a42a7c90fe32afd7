#pragma once

#include <istream>
#include <string>
#include <vector>

#include "runtime/compat/Vector.h"

namespace brothwick::pack {

// Turns the text of a data table (see content/README.md) into the file that the game reads: a row a
// line, its columns behind tabs. Throws a SourceError where the text is wrong.
ByteArray MakeTable(const std::string& file, std::istream& text);

// The first lines of all rows.
std::vector<std::string> ReadRowNames(std::istream& text);

}  // namespace brothwick::pack
