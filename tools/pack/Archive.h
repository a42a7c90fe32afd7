#pragma once

#include <map>

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick::pack {

using Entries = std::map<String, ByteArray>;

// Puts files together in the form that JarInflater reads.
ByteArray MakeArchive(const Entries& entries);

}  // namespace brothwick::pack
